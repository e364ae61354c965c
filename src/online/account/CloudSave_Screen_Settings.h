// The account's newsletter, and the ways to its password and to its end.
#pragma once

#include "online/account/CloudSave_Screen.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {

class CloudSave_Screen_Settings : public CloudSave_Screen {
  BEHAVIOUR(CloudSave_Screen_Settings, CloudSave_Screen)

 public:
  void OnSwitchNewsletter(bool isSigned);
  void OnClickChangePassword();
  void OnClickResetPassword();
  void OnClickDeleteAccount();
  void OnClickBack();

  Ref<CloudSave_Checkbox> newsletterToggle;

 private:
  void OnActivated() override;
};

}  // namespace game
