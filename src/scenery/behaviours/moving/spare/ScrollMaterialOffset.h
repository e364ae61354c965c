// Lets the pictures of a background follow the finger that drags over the screen.
#pragma once

#include <vector>

#include "graphics/Renderer.h"
#include "scene/Behaviour.h"

namespace game {

class ScrollMaterialOffset : public engine::Behaviour {
  BEHAVIOUR(ScrollMaterialOffset, Behaviour)

 public:
  void OnCreate() override;
  void OnLateFrame() override;

  std::vector<engine::Ref<engine::Renderer>> renderers;
  bool instantiate = true;  // others with the same materials stand still
  float speed = 1;          // pictures a pixel

 private:
  std::vector<engine::MaterialPtr> materials;
};

}  // namespace game
