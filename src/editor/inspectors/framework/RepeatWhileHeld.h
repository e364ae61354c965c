// Lets a button that is held down click again and again, faster and faster.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class RepeatWhileHeld : public engine::Behaviour {
  BEHAVIOUR(RepeatWhileHeld, Behaviour)

 public:
  void Down();
  void Up() { SetEnabled(false); }
  void OnCreate() override { SetEnabled(false); }
  void OnDisable() override { SetEnabled(false); }
  void OnFrame() override;

 private:
  double nextClick = 0, pause = 0;  // real seconds
};

}  // namespace game
