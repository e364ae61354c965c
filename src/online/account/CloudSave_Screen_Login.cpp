/*
 * Logs the player in, through the form or automatically, or leads to registration by way of the
 * terms of use. OnActivated fills the form from the stored login, then starts the automatic login
 * or shows the fields. OnLogin starts the request or hands over to Register, whose input comes
 * back through OnBackFromTermsOfUse. OnRequestEnded begins the session, stores the login and
 * settles what becomes of the local save. The members form and mode carry the input through all
 * these steps.
 */
#include "online/account/CloudSave_Screen_Login.h"

#include "base/Text.h"
#include "device/SystemKeyboard.h"
#include "graphics/Text3D.h"
#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_GameInterface.h"
#include "online/cloud/CloudSave_ServerCoroutine_Login.h"
#include "online/cloud/CloudSave_StoreLogin.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/services/CloudSave_Utils.h"
#include "ui/common/Show.h"
#include "ui/elements/RadioGroup.h"

namespace game {

using Adapter = CloudSave_GameInterface;
using Remembered = CloudSave_StoreLogin;
using Session = CloudSave_UserSession;

BEHAVIOUR_TABLE(CloudSave_Screen_Login) {}

void CloudSave_Screen_Login::OnActivated() {
  Controller().EndBackgroundRequests();
  passwords.Clear();
  form = {Remembered::GetString(Remembered::prefsKeyEmail), Remembered::GetString(Remembered::prefsKeyPassword)};
  // Has to precede clearUser below, since it reads the session that is about to be cleared.
  if (isAutoLogin() && form.password.empty() && Session::IsLoggedIn()) form.password = Session::logged_password;
  Session::clearUser();
  // Without a stored address the screen opens for registration; an automatic login never
  // registers.
  mode = isAutoLogin() || !form.email.empty() ? Mode::Login : Mode::Register;
  if (isAutoLogin()) return OnLogin(false);

  emailField->SetText(form.email);
  passwordField->SetText(form.password);
  ShowMode();
  if (!engine::SystemKeyboard::IsOnScreen()) emailField->SetKeyboardInputActive(true);
}

void CloudSave_Screen_Login::SwitchTo(Mode next) {
  // A running request keeps its mode, because OnRequestEnded decides by it. ShowMode follows in
  // either case and sets the tabs back to the mode that holds.
  if (!IsBusy()) mode = next;
  ShowMode();
}

void CloudSave_Screen_Login::ShowMode() {
  if (isAutoLogin()) return;
  const bool registers = mode == Mode::Register;
  modeTabs->SetActiveItem(registers ? 1 : 0);
  Show(registerRows, registers);
  Write(loginButtonText, TranslateText(registers ? "tCloudButtonRegister" : "tCloudButtonLogin"));
}

void CloudSave_Screen_Login::OnClickBack() {
  Controller().On_LoginScreen_Back();
}

void CloudSave_Screen_Login::OnClickShowInfo() {
  Controller().On_LoginScreen_ShowInfo();
}

void CloudSave_Screen_Login::OnClickResetPassword() {
  if (!IsBusy()) Controller().On_LoginScreen_ResetPassword();
}

bool CloudSave_Screen_Login::ReadForm() {
  // Keyboards of phones set a blank behind what they complete.
  form = {std::string(engine::Trim(emailField->GetText())), passwordField->GetText(),
          newsletterToggle && newsletterToggle->isChecked()};
  return CheckEmail(form.email) && CheckPasswordLength(form.password) &&
         Demand(mode == Mode::Login || repeatPasswordField->GetText() == form.password,
                "tCloudEnterRepeatPasswordDiffersMessage");
}

void CloudSave_Screen_Login::OnLogin(bool confirmDeleteSaveOnRegister) {
  // An automatic login skips the fields and uses the form as OnActivated filled it.
  if (IsBusy() || (!isAutoLogin() && !ReadForm())) return;
  if (mode == Mode::Register) return Register(confirmDeleteSaveOnRegister);
  StartRequest<CloudSave_ServerCoroutine_Login>(false, form.email, form.password, form.newsletter,
                                                Adapter::instance->ExportGameSaves());
}

void CloudSave_Screen_Login::Register(bool confirmDeleteSaveOnRegister) {
  // A local save that belongs to a cloud account needs the player's consent first. The answer puts
  // the kept copy of the form back, and a yes calls OnLogin again with true, which passes this
  // question.
  if (!confirmDeleteSaveOnRegister && Adapter::instance->GetSaveCloudUserId() != 0) {
    const auto onAnswer = [this, kept = form](bool deletes) {
      OnBackFromTermsOfUse(kept);
      if (deletes) OnLogin(true);
    };
    return Controller().ShowMessageScreen(TranslateText("tCloudMessageDeleteLocalSaveOnRegister"), true, this,
                                          {this, onAnswer});
  }
  Controller().ShowTermsOfUseScreen(form.email, form.password, form.newsletter);
}

void CloudSave_Screen_Login::OnBackFromTermsOfUse(const Form& filled) {
  form = filled;
  SwitchTo(Mode::Register);
  emailField->SetText(form.email);
  passwordField->SetText(form.password);
  repeatPasswordField->SetText(form.password);
  if (newsletterToggle) newsletterToggle->SetChecked(form.newsletter);
}

void CloudSave_Screen_Login::OnBackFromTermsOfUseLogin(const Form& filled, CloudSave_ServerCoroutine& request) {
  // Form and mode must be restored first: OnRequestEnded stores the one and decides by the other
  // whether the local save is deleted.
  OnBackFromTermsOfUse(filled);
  OnRequestEnded(request);
}

void CloudSave_Screen_Login::OnRequestEnded(CloudSave_ServerCoroutine& request) {
  if (!request.GetResult()) {
    if (!isAutoLogin()) return;
    if (request.GetErrorCode() == CloudSave_Utils::kUnknownAccount) Adapter::instance->ForgetSaveCloudUserId();
    return Controller().On_LoginScreen_FailedAutoLogin();
  }
  const auto& login = static_cast<const CloudSave_ServerCoroutine_Login&>(request);
  // Comes before TakeLoadedSaves, which compares the owner of the local save with the account of
  // the session.
  login.BeginSession();
  // The player has agreed to this before the terms of use. Only now is there an account to start over with.
  if (mode == Mode::Register && Adapter::instance->GetSaveCloudUserId() != 0)
    Adapter::instance->DeleteLocalSaveOnRegister();
  // An automatic login writes nothing, so a password taken from the session alone does not get
  // into the stored login.
  if (!isAutoLogin()) {
    Remembered::SetString(Remembered::prefsKeyEmail, form.email);
    Remembered::SetString(Remembered::prefsKeyPassword, form.password);
    Remembered::Save();
  }
  if (login.GetLoadSaveResult()) return TakeLoadedSaves(login);
  Controller().On_LoginScreen_LoggedIn();
}

void CloudSave_Screen_Login::TakeLoadedSaves(const CloudSave_ServerCoroutine_Login& login) {
  const uint32_t owner = Adapter::instance->GetSaveCloudUserId();
  // True for a local save of account 7 when account 9 logs in and its cloud is empty. A save
  // without an owner, one of account 9 itself, or a cloud that holds saves gives false, and the
  // login goes on without a question.
  const bool wouldTakeOthersGame =
      owner != 0 && owner != Session::logged_account_id && login.GetLoadedSaves().GetSavesCount() == 0;
  Controller().OnReceivedCloudSave(this, login.GetLoadedSaves(), !wouldTakeOthersGame);
  if (!wouldTakeOthersGame) return Controller().On_LoginScreen_LoggedIn();

  // Until the answer is yes, no later start may log in by itself and upload that game.
  Remembered::DeleteKey(Remembered::prefsKeyPassword);
  Remembered::Save();
  Controller().ShowMessageScreen(TranslateText("tCloudMessageDeleteLocalSaveOnRegister"), true, nullptr,
                                 {this, &CloudSave_Screen_Login::DeleteSaveOnLoginToEmptyCallback});
}

void CloudSave_Screen_Login::DeleteSaveOnLoginToEmptyCallback(bool answer) {
  // A no ends the new session and leaves the local save alone. The stored password stays deleted,
  // so it has to be typed again.
  if (!answer) {
    Session::clearUser();
    return Controller().OnSelectScreen_ShowLogin(false);
  }
  Adapter::instance->DeleteLocalSaveOnRegister();
  Remembered::SetString(Remembered::prefsKeyPassword, form.password);
  Controller().On_LoginScreen_LoggedIn();
}

}  // namespace game
