#include "online/cloud/CloudSave_Controller.h"

#include "online/cloud/CloudSave_UserSession.h"

namespace game {

void CloudSave_Controller::TrySendChangedLocalSave(bool ignoreLastTime) {
  if (CloudSave_UserSession::IsLoggedIn() && (ignoreLastTime || !wasSentBefore)) hasChangesToSend = true;
}

void CloudSave_Controller::TrySendDeletedSave() {
  TrySendChangedLocalSave(true);
}

}  // namespace game
