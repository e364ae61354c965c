// Pictures of planets and moons for maps and lists. Each is drawn once by the shader of the planets in the sky, and is
// only a texture from then on.
#pragma once

#include <string>

#include "graphics/Material.h"

namespace game {

class PlanetPictures {
 public:
  // The body reaches to the edge of a circle of this radius in a picture that is 2 wide: the rest is its air.
  static constexpr float kRadius = 1 / 1.144f;

  // By the name of its icon: "earth". None for what has no such picture.
  static engine::MaterialPtr Get(const std::string& body);

  // The looks of a planet, for whoever draws it himself; none for an unknown name.
  static engine::MaterialPtr Look(const std::string& body);
};

}  // namespace game
