// Planets and moons as they look in space and on maps. The ground and the clouds of each are worked out once and kept
// in pictures; only the sunlight on them changes.
#pragma once

#include <string>
#include <string_view>

#include "graphics/Material.h"
#include "graphics/Mesh.h"

namespace game {

class PlanetPictures {
 public:
  // The body reaches to the edge of a circle of this radius in a picture that is 2 wide: the rest is its air.
  static constexpr float kRadius = 1 / 1.144f;
  static constexpr int kPixels = 1024;  // of a planet that fills the screen

  // For maps and lists, by the name of its icon: "earth". None for what has no such picture.
  static engine::MaterialPtr Get(const std::string& body);

  // For the sky, by its path: "Planets/planet_space_earth". It belongs on a `Square`, and "_SunDir" on it points toward
  // the sun. None for an unknown one.
  static engine::MaterialPtr InSpace(std::string_view path, int pixels = kPixels);

  // A planet of `InSpace` under a sun that stands still, `toSun` in the square's own axes: its light is baked as well,
  // so that half a screen of it costs no more than a plain picture.
  static engine::MaterialPtr Lit(const engine::Material& planet, engine::Vec3 toSun);

  // Shows a planet of radius 1, with room for its air.
  static const engine::MeshPtr& Square();
};

}  // namespace game
