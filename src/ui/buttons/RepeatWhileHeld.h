// Lets a button that is held down, by a finger or the pad, click again and again, faster and faster. It ends when
// something else comes to lie over the button.
#pragma once

#include "ui/common/Common.h"

namespace game {

class RepeatWhileHeld : public Behaviour {
  BEHAVIOUR(RepeatWhileHeld, Behaviour)

 public:
  void Down();
  void Up() { SetEnabled(false); }
  void Stop();  // though it is held, until the next press
  void Click();
  void OnCreate() override { SetEnabled(false); }
  void OnFrame() override;

 private:
  bool IsHeld() const;
  bool IsHeldByPad() const;

  double nextClick = 0, pause = 0;  // real seconds
  bool needsNewPress = false;       // of the pad
};

}  // namespace game
