// All that a player can do with a pad. Stored key bindings and screens know these by number: a new one goes to the end.
#pragma once

#include "base/EnumNames.h"

namespace game {

NAMED_ENUM(eAction, none, FlyHorizontal, FlyVertical, Accelerate, Aim, ShootPlasma, ShootGun, ShootIon, LaunchRocket,
           SwitchBackCannons, AutoDock, PlanesList, NextPlane, Pause, Menu, Map, PowerSetup, UI_Selection_AxisX,
           UI_Selection_AxisY, UI_Selection_Up, UI_Selection_Down, UI_Selection_Left, UI_Selection_Right, UI_Action_OK,
           UI_Action_Cancel, UI_Action_Context1, UI_Action_Context2, UI_Action_Context3, UI_Action_Context4,
           UI_Action_Prev, UI_Action_Next, UI_BaseCamera_AxisX, UI_BaseCamera_AxisY, UI_BaseCamera_Zoom, PowerShield,
           PowerWeapons, PowerEngine, ShootGunOrIon, ControlsHelp)

// The others are the flight's.
constexpr bool IsScreenAction(eAction action) {
  return action >= eAction::UI_Selection_AxisX && action <= eAction::UI_BaseCamera_Zoom;
}

// What a screen is there for, as a jump: it spends, sells or changes. Its other buttons go on, open, page and close.
constexpr bool IsDeed(eAction action) {
  return action == eAction::UI_Action_Context1;
}

constexpr bool IsAxisAction(eAction action) {
  using enum eAction;
  return action == FlyHorizontal || action == FlyVertical || action == UI_Selection_AxisX ||
         action == UI_Selection_AxisY || action == UI_BaseCamera_AxisX || action == UI_BaseCamera_AxisY;
}

constexpr bool IsPowerAction(eAction action) {
  return action == eAction::PowerSetup || (action >= eAction::PowerShield && action <= eAction::PowerEngine);
}

}  // namespace game
