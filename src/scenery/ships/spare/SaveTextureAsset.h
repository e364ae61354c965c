// Names the camera whose picture a design tool exports. The game does nothing with it.
#pragma once

#include "graphics/Camera.h"
#include "scene/Behaviour.h"

namespace game {

class SaveTextureAsset : public engine::Behaviour {
  BEHAVIOUR(SaveTextureAsset, Behaviour)

 public:
  engine::Ref<engine::Camera> cam;
};

}  // namespace game
