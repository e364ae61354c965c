// How a button feels: it shrinks and sounds when pressed, and can be disabled.
#pragma once

#include "ui/common/BoolRef.h"
#include "ui/common/Common.h"

namespace game {

class MUI_click_Effect : public Behaviour {
  BEHAVIOUR(MUI_click_Effect, Behaviour)

 public:
  bool IsEnabled() const { return !disabled; }
  bool IsDisabled() const { return disabled; }
  void Enable();
  void Disable();  // its colliders are off and it looks disabled
  void SetEnabled(bool enabled) { enabled ? Enable() : Disable(); }
  void SetDisabled(bool disabled) { disabled ? Disable() : Enable(); }
  void IsDown(BoolRef& isDown) { isDown.val = down; }

  void OnCreate() override;
  void Down();
  void Up();
  void Click();

  Vec3 offset2{0};
  Vec3 scaleMul{0.95f, 0.95f, 1};
  MaterialPtr material;          // while pressed
  MaterialPtr materialDisabled;  // while disabled; none: all of the button turns faint
  int SoundNumDown = 0;          // negative: none
  int SoundNumUp = -1;
  int SoundNumClick = -1;

 private:
  void ShowInstead(const MaterialPtr& look);
  void SetColliders(bool on);

  Vec3 orgPos{0}, orgScale{1};
  MaterialPtr orgMaterial;
  bool down = false;
  bool disabled = false;
  Ref<Renderer> r;
};

}  // namespace game
