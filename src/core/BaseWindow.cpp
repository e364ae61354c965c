/*
 * Counts itself as an open window while enabled, and locks the camera if asked; `lockCamera` must
 * not change in between, or the lock count goes wrong.
 */
#include "core/BaseWindow.h"

#include "core/BaseCamera.h"
#include "core/BaseMenu.h"

namespace game {

BEHAVIOUR_TABLE(BaseWindow) {
  table.Fields<&BaseWindow::lockCamera>();
}

void BaseWindow::OnEnable() {
  if (lockCamera) BaseCamera::IncreaseCameraLock();
  BaseMenu::IncreaseOpenedBaseWindows();
}

void BaseWindow::OnDisable() {
  if (lockCamera) BaseCamera::DecreaseCameraLock();
  BaseMenu::DecreaseOpenedBaseWindows();
}

}  // namespace game
