// The portrait material of the screen that showed a portrait last.
#pragma once

#include "graphics/Material.h"

namespace game {

class DialogCharacterMaterial {
 public:
  static inline engine::MaterialPtr material;
};

}  // namespace game
