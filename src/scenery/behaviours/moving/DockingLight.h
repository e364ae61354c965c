// One of a row of lights along z, through which a dark spot runs toward the hangar.
#pragma once

#include "graphics/Renderer.h"
#include "scene/Behaviour.h"

namespace game {

class DockingLight : public engine::Behaviour {
  BEHAVIOUR(DockingLight, Behaviour)

 public:
  void OnStart() override;
  void OnFrame() override;

 private:
  float offset = 0;  // seconds
  engine::Ref<engine::Renderer> renderer;
};

}  // namespace game
