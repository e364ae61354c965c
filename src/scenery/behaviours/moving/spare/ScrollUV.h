// Lets the picture of its object flow.
#pragma once

#include "graphics/Material.h"
#include "scene/Behaviour.h"

namespace game {

class ScrollUV : public engine::Behaviour {
  BEHAVIOUR(ScrollUV, Behaviour)

 public:
  void OnStart() override;
  void OnFrame() override;

  engine::Vec2 speed{0};  // pictures a second

 private:
  engine::MaterialPtr material;
  engine::Vec2 offset{0};
};

}  // namespace game
