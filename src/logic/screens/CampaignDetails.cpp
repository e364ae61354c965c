/*
 * Shows one campaign, whose id arrives with Show, and carries out what the player does with it.
 * ShowButtons and ShowTexts derive everything on the screen from the id and the player's saved
 * state, so each action that changes this state ends with a Repaint or leaves the window. Deleting
 * a save and removing a campaign first wait for the answer to a question.
 */
#include "logic/screens/CampaignDetails.h"

#include "core/services/InARow.h"
#include "core/services/Labelled.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/CampaignLocalization.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "online/screens/WindowCommunityRate.h"
#include "online/screens/WindowLeaderboard.h"
#include "state/player/Player.h"
#include "state/saves/ChosenCampaign.h"
#include "state/saves/GameOwner.h"
#include "ui/common/Show.h"
#include "ui/text/MUI_setup_LineBreak.h"
#include "universe/galaxy/MapText.h"

namespace game {
namespace {

// Ids of the standard campaigns that have a leaderboard. Downloaded ones say so in their own data.
constexpr std::array kWithLeaderboard = {"4", "6"};

// An empty text hides its line.
void SetLine(const Ref<Text3D>& line, const std::string& text) {
  if (!line) return;
  line->text = text;
  line->Object().SetActive(!text.empty());
  line->Object().Send(UiMessage::Calculate);
}

}  // namespace

BEHAVIOUR_TABLE(CampaignDetails) {
  table.Operation<&CampaignDetails::OnSentRate>("OnSentRate");
}

void CampaignDetails::OnCreate() {
  // The places as built are kept because ShowButtons moves the leaderboard button between them.
  // posRight is where the button for removing stands.
  if (btnLeaderboard) posLeft = btnLeaderboard->Place().LocalPosition();
  if (buttonDeleteSocial) posRight = buttonDeleteSocial->Place().LocalPosition();
}

void CampaignDetails::Show(Passed obj) {
  // The id is copied out first, since the next line moves obj away.
  id = obj.As<std::string>();
  Window::Show(std::move(obj));
  Repaint(false);
}

void CampaignDetails::Repaint(bool fromChoose) {
  ShowButtons(fromChoose);
  ShowTexts();
}

bool CampaignDetails::HasLeaderboard() const {
  if (Campaign::GetType(id) == Campaign::Type::Standard)
    return std::ranges::find(kWithLeaderboard, id) != kWithLeaderboard.end();
  const CampaignDataPtr data = Campaign::Find(id);
  // The data can be absent, and then there is no leaderboard. The player's own projects have none
  // here either, as only downloaded campaigns pass.
  return Player::IsTypeDownloadedSocialCampaignId(id) && data && data->useLeaderboard;
}

void CampaignDetails::ShowButtons(bool fromChoose) {
  const bool isCurrent = id == Campaign::GetCurrentId();
  const bool isDownloaded = Player::IsTypeDownloadedSocialCampaignId(id);
  // Right after choosing, the buttons for removing and deleting stay hidden. They come back when
  // the window is shown again.
  const bool canRemove = !fromChoose && isDownloaded;
  const bool canDeleteSave = !fromChoose && isCurrent && Player::HasSave(id);
  game::Show(button, !isCurrent);
  game::Show(buttonFly, isCurrent);
  // The controller starts on whichever of the two main buttons is visible.
  if (const Ref<SceneObject>& main = isCurrent ? buttonFly : button)
    ControllerSelectionWindow::StartOn(*main->Get<Renderer>());
  game::Show(buttonDeleteSave, canDeleteSave);
  game::Show(buttonDeleteSocial, canRemove);
  game::Show(btnLeaderboard, HasLeaderboard());
  // Without a button for removing, the leaderboard button moves into its place, so that no gap
  // remains beside the main button.
  if (btnLeaderboard) btnLeaderboard->Place().SetLocalPosition(canRemove ? posLeft : posRight);

  const std::optional<int64_t> guid = isDownloaded ? Player::GetCampaignCloudGuid(id) : std::nullopt;
  // 0 stands for a campaign without a cloud id. The rating button is then hidden, so OnRate is not
  // reached with it from there.
  cloudCampaignGuid = guid.value_or(0);
  // A campaign can be rated once it is finished and as long as its stored rating is negative,
  // which means that none was given.
  game::Show(buttonRate,
             guid && Player::IsFinishedCustomCampaign(*guid) && Player::GetCustomCampaignRatedRating(*guid) < 0);
}

void CampaignDetails::ShowTexts() {
  SetLine(titleTm, CampaignLocalization::GetName(id));
  SetLine(taglineTm, CampaignLocalization::GetTagline(id));
  // The line breaks are computed at once for the new tagline.
  if (MUI_setup_LineBreak* const breaker = taglineTm ? taglineTm->Object().Get<MUI_setup_LineBreak>() : nullptr)
    breaker->BreakNowText(true);

  const CampaignSaveInfo save = Player::GetCampaignSaveInfo(id);
  const bool isCurrent = id == Campaign::GetCurrentId(), isBegun = Player::HasSave(id);
  // Wraps a translated word in a colour tag. Each channel is scaled to 0 to 255 and written as two
  // hex digits: 1, 0.5 and 0 become FF8000.
  const auto marked = [this](const char* key) {
    const auto part = [](float value) { return int(std::lround(value * 255)); };
    return fmt::format("<color=#{:02X}{:02X}{:02X}>{}</color>", part(activeColor.r), part(activeColor.g),
                       part(activeColor.b), Trl::Get(key));
  };
  std::string status;
  if (save.finished) {
    status = marked("tFinished");
  } else if (isBegun) {  // one that was never flown has no status, chosen or not
    status = Trl::Get("tInProgress") + (isCurrent ? " - " + marked("tActive") : "");
  }
  if (!status.empty()) {
    status = Labelled("tCampaignStatus", status);
    if (Campaign::IsOwnProject(id)) status = InARow(status, Trl::Get("tSocialCampaignTestMode"));
  }
  SetLine(statusTm, status);

  std::string score;
  // A finished campaign shows its final score, even if that is 0. A begun one shows its score from
  // 1 upwards, and before that the time in the story. One that was never flown shows nothing.
  if (save.finished) {
    score = Labelled("tCampaignFinalScore", std::to_string(save.score));
  } else if (save.score >= 1) {
    score = Labelled("tScore", std::to_string(save.score));
  } else if (!status.empty()) {
    score = MapText::GetDayTimeText(save.time);
  }
  SetLine(scoreTm, score);
}

void CampaignDetails::OnChoose() {
  // Tested before anything changes, so an unreadable campaign leaves the current choice as it was.
  if (!Campaign::CanPlay(id)) return Dialogue::Show("tCampaignUnreadable");
  Campaign::SetCurrent(id);
  // The choice is stored before Player::Init loads the player's state for the campaign that is now
  // current.
  ChosenCampaign::Save();
  Player::Init();  // it may find that the story has changed, and begin anew
  Repaint(true);
}

Routine CampaignDetails::OnDeleteSave() {
  const char* const question =
      GameOwner::IsAtDevice() ? "tDeleteSelCampaignSaveWarningInfoCloud" : "tDeleteSelCampaignSaveWarningInfo1";
  const bool agreed = co_await Question(question, Question::destructive);
  if (agreed) DeleteSave();
}

Routine CampaignDetails::OnDeleteSocial() {
  const char* const question = GameOwner::IsAtDevice() ? "tCommunityQuestionRemoveCampaignFromListCloud"
                                                       : "tCommunityQuestionRemoveCampaignFromList";
  const bool agreed = co_await Question(question, Question::destructive);
  if (agreed) RemoveSocial();
}

void CampaignDetails::DeleteSave() {
  Player::DeleteSave(id);
  Repaint(false);
}

void CampaignDetails::RemoveSocial() {
  // The save goes together with the campaign. Afterwards there is nothing left to show here, so
  // the window gives way to the list, which builds its rows anew when it is enabled.
  Player::RemoveDownloadedSocialCampaignId(id);
  Player::DeleteSave(id);
  Object().SetActive(false);
  game::Show(wndCampaignsList, true);
}

void CampaignDetails::OnRate() {
  // It hands over its own object along with the id. OnSentRate, registered by name above, repaints
  // the window once a rating was sent.
  if (rateWindow) rateWindow->Show(cloudCampaignGuid, &Object());
}

void CampaignDetails::OnShowLeaderboard() {
  const std::optional<int64_t> guid = Player::GetCampaignCloudGuid(id);
  if (!guid || !wndLeaderboard) return;
  Object().SetActive(false);
  // The leaderboard has to know its campaign before it becomes visible.
  wndLeaderboard->InitGuid(*guid);
  wndLeaderboard->Object().SetActive(true);
}

}  // namespace game
