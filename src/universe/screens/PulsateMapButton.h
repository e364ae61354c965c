// Lets the button of the star map flash while a fleet waits there and nothing is left to fight. After the
// fight it also shows the pad's button for the map, which is the only way on.
#pragma once

#include "ui/common/Common.h"

namespace game {

class PulsateMapButton : public Behaviour {
  BEHAVIOUR(PulsateMapButton, Behaviour)

 public:
  static bool CanPulsate();
  void OnCreate() override;
  void OnFrame() override;

  float timeOn = 0.2f;
  float timeOff = 0.6f;
  Ref<SceneObject> padSign;

 private:
  Ref<Renderer> _renderer;
  double time = 0;
};

}  // namespace game
