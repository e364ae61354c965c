/*
 * Checks a new player name locally before sending it to the server, and ties the newsletter box to
 * the session. OnChangePlayerName trims the text, asks WhyRefused for a reason against it and
 * starts a request, which requestPlayerName holds until OnNameAnswer or OnNameError clears it.
 * While it is held, another press does nothing. Refusals and answers alike are told through
 * ShowPlayerNameMessage.
 */
#include "core/screens/settings/PlayerNameSettings.h"

#include "base/Text.h"
#include "base/Utf8.h"
#include "core/services/InARow.h"
#include "core/services/Trl.h"
#include "core/services/WordFilter.h"
#include "graphics/Text3D.h"
#include "logic/screens/CampaignList.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "ui/common/Show.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/fields/MUI_InputText.h"

namespace game {

using Session = CloudSave_UserSession;

BEHAVIOUR_TABLE(PlayerNameSettings) {}

std::string PlayerNameSettings::CheckValidNameLetters(std::string_view name) {
  constexpr std::string_view kSigns = " !@#$%^&*|_-=<>,.\"'?`~/\\";
  std::string refused;
  while (!name.empty()) {
    const std::string_view rest = name;
    const char32_t letter = engine::TakeCharacter(name);
    // The test for ASCII must come first: isalnum is undefined for values that do not fit an
    // unsigned char.
    const bool isAllowed = letter < 128 && (std::isalnum(int(letter)) || kSigns.find(char(letter)) != kSigns.npos);
    // TakeCharacter has cut the letter off the front of name, so the difference in size is the
    // letter's length in bytes: "é" in UTF-8 gives 2, and both bytes are copied.
    if (!isAllowed) refused += rest.substr(0, rest.size() - name.size());
  }
  return refused;
}

bool PlayerNameSettings::FilterBadWordPlayerName(std::string_view name) {
  return WordFilter::IsClean(name);
}

void PlayerNameSettings::OnCreate() {
  // The colour the text was built with serves as the normal one, since an error message paints
  // over it.
  if (playerNameChangeStatus) playerNameChangeNormalColor = playerNameChangeStatus->GetColor();
}

void PlayerNameSettings::OnEnable() {
  if (newsletterCheckbox) {
    newsletterCheckbox->Object().SetActive(true);
    newsletterCheckbox->SetChecked(Session::newsletter_agree);
  }
  Show(newsletterDisabled, false);
  Show(newsletterInfo, Session::IsLoggedIn());
  Show(playerNameInfoDisabledSocial, !CampaignList::showSocial);
  Show(playerNameInfoEnabledSocial, CampaignList::showSocial);
  ShowPlayerNameMessage("", false);
  if (inputPlayerName) inputPlayerName->SetText(Session::IsLoggedIn() ? Session::logged_player_name : "");
}

void PlayerNameSettings::CancelRequestPlayerName() {
  Cancel(requestPlayerName);
}

void PlayerNameSettings::OnChangePlayerName() {
  if (requestPlayerName || !inputPlayerName) return;
  if (!Session::IsLoggedIn()) return ShowPlayerNameMessage(Trl::Get("tCommunitySetPlayerNameNotLogged"), true);
  const std::string name(engine::Trim(inputPlayerName->GetText()));
  inputPlayerName->SetText(name);
  // Saving the name already in use is neither an error nor worth a request, so it ends without a
  // message.
  if (!name.empty() && name == Session::logged_player_name) return;
  if (const std::string problem = WhyRefused(name); !problem.empty()) return ShowPlayerNameMessage(problem, true);
  requestPlayerName = ServerWWW::ChangePlayerName(name, {this, &PlayerNameSettings::OnNameAnswer},
                                                  {this, &PlayerNameSettings::OnNameError});
}

// The letters are checked first, so once the length is measured only ASCII is left and bytes equal
// characters. "Ann" with 3 is too short, 4 to 15 pass, and an empty name also counts as too short.
// The word filter comes last.
std::string PlayerNameSettings::WhyRefused(const std::string& name) {
  const std::string letters = CheckValidNameLetters(name);
  if (!letters.empty()) return InARow(Trl::Get("tCommunityInvalidCharacterInPlayerNameMessage"), letters);
  if (int(name.size()) < kLeastLength)
    return Trl::GetFormat("tCommunityTooShortPlayerNameMessageFormat", std::to_string(kLeastLength));
  if (int(name.size()) > kMostLength)
    return Trl::GetFormat("tCommunityTooLongPlayerNameMessageFormat", std::to_string(kMostLength));
  return FilterBadWordPlayerName(name) ? "" : Trl::Get("tCommunityInaapropriatePlayerNameMessage");
}

void PlayerNameSettings::OnNameAnswer(bool isChanged) {
  // Cleared on an answer as on an error, or OnChangePlayerName would turn away the next try.
  requestPlayerName = nullptr;
  ShowPlayerNameMessage(Trl::Get(isChanged ? "tCommunityPlayerNameChangedOk" : "tCommunityPlayerNameAlreadyUsed"),
                        !isChanged);
}

void PlayerNameSettings::OnNameError(ServerWWWErrorCode code) {
  requestPlayerName = nullptr;
  engine::Log::Info("CallbackChangePlayerNameError: " + engine::NameOf(code));
  if (code == ServerWWWErrorCode::CloudSaveNotLoggedIn)
    return ShowPlayerNameMessage(Trl::Get("tCommunityPlayerNameChangedFailedNotLoggedIn"), true);
  ShowPlayerNameMessage(Trl::Get("tCommunityPlayerNameChangedFailed") + " (" + engine::NameOf(code) + ")", true);
}

void PlayerNameSettings::ShowPlayerNameMessage(const std::string& msg, bool error) {
  if (!playerNameChangeStatus) return;
  playerNameChangeStatus->text = msg;
  playerNameChangeStatus->SetColor(error ? playerNameChangeErrorColor : playerNameChangeNormalColor);
  playerNameChangeStatus->Object().Send(UiMessage::TextChanged);
}

void PlayerNameSettings::OnChangedSignToNewsletterCheckbox(bool signedUp) {
  // The newsletter setting belongs to an account. Without a login the tick is taken back and the
  // box gives way to a notice, until OnEnable brings the box back.
  if (Session::IsLoggedIn()) {
    Session::newsletter_agree = signedUp;
    ServerWWW::SetNewsletterSetting(signedUp);
    return;
  }
  newsletterCheckbox->SetChecked(false);
  newsletterCheckbox->Object().SetActive(false);
  Show(newsletterDisabled, true);
}

}  // namespace game
