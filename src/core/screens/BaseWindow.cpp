/*
 * OnDisable takes back what OnEnable did by reading the same two switches, so they must not change
 * while the window is open, or the camera's lock count loses its balance.
 */
#include "core/screens/BaseWindow.h"

#include "core/screens/BaseMenu.h"
#include "core/touch/BaseCamera.h"

namespace game {

BEHAVIOUR_TABLE(BaseWindow) {
  table.Fields<&BaseWindow::lockCamera, &BaseWindow::raisesView>();
}

void BaseWindow::OnEnable() {
  if (lockCamera) BaseCamera::IncreaseCameraLock();
  if (raisesView) BaseCamera::RaiseView(true);
  BaseMenu::IncreaseOpenedBaseWindows();
}

void BaseWindow::OnDisable() {
  if (lockCamera) BaseCamera::DecreaseCameraLock();
  if (raisesView) BaseCamera::RaiseView(false);
  BaseMenu::DecreaseOpenedBaseWindows();
}

}  // namespace game
