/*
 * Keeps the choice as one setting and shows it on two cards, so exactly one is checked.
 */
#include "core/screens/WindowChooseSteering.h"

#include "core/services/MUI_data.h"
#include "data/Store.h"
#include "device/Tilt.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {

BEHAVIOUR_TABLE(WindowChooseSteering) {}

namespace {

constexpr const char* kWasAsked = "SteeringWasChosen";

}  // namespace

bool WindowChooseSteering::IsWanted() {
  // Asked only where the device has a tilt sensor, and until Confirm has been called once.
  return engine::Tilt::IsThere() && engine::Store::Plain().GetInt(kWasAsked) == 0;
}

void WindowChooseSteering::Confirm() {
  engine::Store::Plain().SetInt(kWasAsked, 1);
  engine::Store::Flush();
}

void WindowChooseSteering::Choose(bool virtualJoystick) {
  MUI_data::Set(int(eCheck::useVirtualJoystick), virtualJoystick);
  // Saved at once, so the choice stays even without Confirm.
  MUI_data::Save();
  Print();
}

void WindowChooseSteering::Print() {
  const bool stick = MUI_data::Get(eCheck::useVirtualJoystick);
  checkboxVJ->SetChecked(stick);
  checkboxAcc->SetChecked(!stick);
  vjOn->SetActive(stick);
  vjOff->SetActive(!stick);
  accOn->SetActive(!stick);
  accOff->SetActive(stick);
}

}  // namespace game
