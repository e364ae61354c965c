// Asks once, before the first game on a phone: steer with an on-screen stick, or by tilting the phone? Where nothing
// can be tilted there is no choice, and no question.
#pragma once

#include "ui/common/Common.h"

namespace game {

class CloudSave_Checkbox;

class WindowChooseSteering : public Behaviour {
  BEHAVIOUR(WindowChooseSteering, Behaviour)

 public:
  static bool IsWanted();
  void Confirm();
  void Print();
  void OnClickAccelerometer() { Choose(false); }
  void OnClickVirtualJoystick() { Choose(true); }
  void OnStart() override { Print(); }

  Ref<CloudSave_Checkbox> checkboxAcc, checkboxVJ;
  Ref<SceneObject> accOn, accOff, vjOn, vjOff;  // seen while that choice is made, or not

 private:
  void Choose(bool virtualJoystick);
};

}  // namespace game
