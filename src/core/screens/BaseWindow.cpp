#include "core/screens/BaseWindow.h"

#include "core/screens/BaseMenu.h"
#include "core/touch/BaseCamera.h"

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
