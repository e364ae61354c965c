// Pictures of ships for lists and shops, each drawn once from its model: seen from the front, a little from above, on a
// clear ground.
#pragma once

#include <string>

#include "graphics/Texture.h"

namespace game {

class ShipPictures {
 public:
  static constexpr int kWidth = 512, kHeight = 288;

  // By the name of the model; none when there is no such one, or while the scene is still being built.
  static engine::TexturePtr Get(const std::string& model);
};

}  // namespace game
