// Logs in, or takes the form for a new account on to the terms of use. A second one, without any controls, logs in by
// itself with the remembered account.
#pragma once

#include "online/account/CloudSave_Screen.h"
#include "online/account/PasswordFields.h"

namespace game {

class CloudSave_ServerCoroutine_Login;
namespace UI {
class RadioGroup;
}

class CloudSave_Screen_Login : public CloudSave_Screen {
  BEHAVIOUR(CloudSave_Screen_Login, CloudSave_Screen)

 public:
  enum class Mode { Register, Login };
  struct Form {
    std::string email, password;
    bool newsletter = false;
  };

  void OnClickLogin() { OnLogin(false); }
  void OnClickSwitchRegister() { SwitchTo(Mode::Register); }
  void OnClickSwitchLogin() { SwitchTo(Mode::Login); }
  void OnSwitchShowPassword(bool on) { passwords.ShowInClear(on); }
  void OnClickBack();
  void OnClickShowInfo();
  void OnClickResetPassword();

  void OnBackFromTermsOfUse(const Form& filled);
  void OnBackFromTermsOfUseLogin(const Form& filled, CloudSave_ServerCoroutine& request);

  Ref<UI::RadioGroup> modeTabs;  // log in, sign up
  Ref<Text3D> loginButtonText;   // none on the screen that logs in by itself
  Ref<MUI_InputText> emailField, passwordField, repeatPasswordField;
  PasswordFields passwords;
  Ref<CloudSave_Checkbox> newsletterToggle;
  Ref<SceneObject> registerRows;  // the second password and the newsletter

 private:
  void OnActivated() override;
  void OnRequestEnded(CloudSave_ServerCoroutine& request) override;
  bool isAutoLogin() const { return !loginButtonText; }
  void SwitchTo(Mode next);
  void ShowMode();
  bool ReadForm();
  void OnLogin(bool confirmDeleteSaveOnRegister);
  void Register(bool confirmDeleteSaveOnRegister);
  void TakeLoadedSaves(const CloudSave_ServerCoroutine_Login& login);
  void DeleteSaveOnLoginToEmptyCallback(bool answer);

  Mode mode = Mode::Register;
  Form form;
};

}  // namespace game
