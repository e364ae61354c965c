// The portrait material of the screen that showed a portrait last.
#pragma once

#include "graphics/Material.h"

namespace game {

class DialogCharacterMaterial {
 public:
  static engine::MaterialPtr Create(float size = 1);  // of its frame's corners, compared with a window's

  static inline engine::MaterialPtr material;
};

}  // namespace game
