// The terms of use. Agreeing makes the account; the login screen then tells how that went.
#pragma once

#include "online/account/CloudSave_Screen_Login.h"

namespace game {

class CloudSave_Screen_TermsOfUse : public CloudSave_Screen {
  BEHAVIOUR(CloudSave_Screen_TermsOfUse, CloudSave_Screen)

 public:
  void Init(CloudSave_Screen_Login::Form filled) { form = std::move(filled); }
  void OnClickYes();
  void OnClickNo();

 private:
  void OnInfoMessage(const std::string& first, const std::string& second, bool warning) override;
  void OnRequestEnded(CloudSave_ServerCoroutine& request) override;

  CloudSave_Screen_Login::Form form;
  std::string infoMsg1, infoMsg2;
  bool infoMsgWarning = false;
};

}  // namespace game
