/*
 * Shows the docking button while no enemy is alive and docking is permitted, and passes a request
 * to dock on to the scene loading button. The check runs 4 seconds after creation and then every
 * 1.37 seconds, so the button can lag behind the real state.
 */
#include "universe/docking/DockToBase_Button.h"

#include "mission/control/Mission.h"
#include "scene/Time.h"
#include "universe/docking/DockingPermission.h"

namespace game {
namespace {

constexpr double kFirstLook = 4, kLookEvery = 1.37;  // seconds

}  // namespace

BEHAVIOUR_TABLE(DockToBase_Button) {
  table.Fields<&DockToBase_Button::button, &DockToBase_Button::loadSceneButton>();
  table.Operation<&DockToBase_Button::DockToBase>("DockToBase");
}

void DockToBase_Button::OnCreate() {
  if (button) button->SetActive(false);
  time = engine::Time::Now() + kFirstLook;
  instance = this;
}

void DockToBase_Button::OnFrame() {
  if (engine::Time::Now() < time) return;
  time = engine::Time::Now() + kLookEvery;
  if (button) button->SetActive(!Mission::IsAnyEnemyAlive() && DockingPermission::CanDock());
}

void DockToBase_Button::DockNow() {
  if (instance) instance->Object().Send("DockToBase");
}
// Reads the button's state from the last check instead of checking again.
bool DockToBase_Button::CanDock() {
  return instance && instance->button && instance->button->IsActive();
}

void DockToBase_Button::DockToBase() {
  // The flag is not set back in this class, so only the first request gets through.
  if (loading) return;
  loading = true;
  if (loadSceneButton) loadSceneButton->Send("Click");
}

}  // namespace game
