// Lets the texture of its object run sideways.
#pragma once

#include "ui/common/Common.h"

namespace game {

class AutoScrollMaterialOffset : public Behaviour {
  BEHAVIOUR(AutoScrollMaterialOffset, Behaviour)

 public:
  void OnCreate() override;
  void OnLateFrame() override;

  float speedX = 1;  // widths of the texture in a second

 private:
  Ref<Renderer> renderer;
  Vec2 offset{0};
};

}  // namespace game
