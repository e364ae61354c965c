/*
 * Answers the cloud's questions about the running game and carries out what it asks for, mostly
 * through Player, which reads, compares and writes the saves. The open scene decides much: saves
 * can be imported in the menu, while in a mission, the base or the editor the player is at most
 * told that something changed elsewhere. The owner's id in the common save ties the game to an
 * account, and 0 means that it has none. Uploads, logouts and the conflict message all depend on
 * that id.
 */
#include "online/cloud/CloudSave_Game.h"

#include "base/Text.h"
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/flow/PauseManager.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "logic/campaigns/Campaign.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/DialogueQueue.h"
#include "mission/dialogue/Fade.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "state/saves/CloudGame.h"
#include "state/saves/CloudProjects.h"
#include "state/saves/GameOwner.h"
#include "ui/common/MUI_Sound.h"
#include "ui/common/Show.h"

namespace game {
namespace {

bool IsInMenu() {
  return engine::EqualIgnoringCase(engine::Scenes::Current(), SceneName::menu);
}

// Null if the camera or the path is not in the open scene, so callers have to check.
SceneObject* BelowUiCamera(std::string_view path) {
  const SceneObject* camera = SceneObject::Find("MUI_Camera");
  return camera ? camera->Descendant(path) : nullptr;
}

bool HaveSameTexts(const CloudSave_Saves& first, const CloudSave_Saves& second) {
  // The loop looks only for the saves of the first. Without equal counts, {a} would pass as the
  // same as {a, b}.
  if (first.GetSavesCount() != second.GetSavesCount()) return false;
  // Matched by name, not by position, so a different order makes no difference.
  for (int i = 0; i < first.GetSavesCount(); ++i)
    if (first.GetSave(i) != second.GetSave(first.GetSaveName(i))) return false;
  return true;
}

CloudGame GameIn(const CloudSave_Saves& saves) {
  return CloudGame(saves.GetSave(CloudSave_Game::gameplaySaveName));
}

bool IsInGame() {
  return engine::Scenes::Current() == SceneName::mission || engine::Scenes::Current() == SceneName::base;
}

// Neither over another text, nor behind an open menu, whose way may lead to the main menu.
bool CanTellNow() {
  // The instance is checked first, as a scene may have no dialogue. A time scale of 0 means that
  // something already holds the game.
  return Dialogue::instance && !Dialogue::IsVisible() && DialogueQueue::IsEmpty() && !Fade::IsFadingOut() &&
         PauseManager::myTimeScale > 0 && !Mission::HasMoreToShow();
}

}  // namespace

BEHAVIOUR_TABLE(CloudSave_Game) {}

std::string CloudSave_Game::GetTextsLanguageID() const {
  return Trl::GetLanguage();
}

std::string CloudSave_Game::TranslateText(const std::string& trl) const {
  // Only texts that begin with 't' are taken for keys. Others, such as a server's own words, are
  // shown unchanged.
  return trl.starts_with('t') ? Trl::Get(trl) : trl;
}

void CloudSave_Game::BackToMainMenuScene() {
  engine::Scenes::Load(SceneName::menu);
}

uint32_t CloudSave_Game::GetSaveCloudUserId() const {
  return Player::GetSaveCloudUserId();
}

CloudSave_Saves CloudSave_Game::ExportGameSaves() {
  return Player::ExportCloudSave();
}

bool CloudSave_Game::LacksSavesOf(const CloudSave_Saves& cloudSaves) const {
  return Player::LacksSavesOf(cloudSaves);
}

bool CloudSave_Game::ImportGameSave(const CloudSave_Saves& cloudSaves, bool isChosen) {
  // If Player takes nothing over, the menu is not loaded again.
  if (!Player::ImportCloudSave(cloudSaves, isChosen)) return false;
  if (IsInMenu()) BackToMainMenuScene();  // its buttons and lists still tell of the game that was there before
  return true;
}

bool CloudSave_Game::CanImportNow() const {
  return IsInMenu() && !MUI_click_LoadScene_Fade::IsLoading() && !Fade::IsFadingOut();  // also when it is being closed
}

// What is changed here from now on would make a second version of a project, or of the game.
void CloudSave_Game::OnImportDelayed(const CloudSave_Saves& cloudSaves) {
  if (IsInGame()) return TellOfGame(cloudSaves);
  if (engine::Scenes::Current() != SceneName::editor) return;
  if (Dialogue::IsVisible()) return;  // mostly this one, not read yet
  const CloudProjects projects(cloudSaves, GameIn(cloudSaves).common);
  // Projects of another player are passed over in silence.
  if (projects.ChangesDevice() && !projects.AreOfOtherPlayer()) Dialogue::Show("tProjectsChangedElsewhere");
}

void CloudSave_Game::TellOfGame(const CloudSave_Saves& cloudSaves) {
  const CloudSave_Saves local = ExportGameSaves();
  // Has to come first: in a conflict neither side simply went on, so neither text below would be
  // true.
  if (IsConflict(CompareSave(cloudSaves, local))) return;  // the menu asks
  const CloudGame game = GameIn(cloudSaves), here = GameIn(local);
  const std::string& campaign = Campaign::GetCurrentId();
  // The text of the save itself serves as the news, so the same progress is not told twice in a
  // row.
  if (game.IsFurtherThan(here, campaign)) return TellOnce("tGameWentOnElsewhere", game.saves.at(campaign).text);
  // The hour belongs to the news, so a later deletion of the same campaign is told again.
  if (const std::optional<uint32_t> hour = game.GetHourOfDeletion(here, campaign))
    TellOnce("tGameDeletedElsewhere", fmt::format("{} until {}", campaign, *hour));
}

void CloudSave_Game::TellOnce(const char* text, const std::string& news) {
  // Compares with the last news only: of A, A, B, A the second is skipped and the fourth is told
  // again. The news is remembered even when nothing is shown.
  if (std::exchange(toldNews, news) != news && !telling.IsRunning()) telling = Run(Tell(text));
}

// The pointer is used after a wait, so the text has to outlive the call. The callers pass
// literals.
Routine CloudSave_Game::Tell(const char* text) {
  co_await engine::Until([] { return !IsInGame() || CanTellNow(); });
  // The player left the mission or base while the text waited, so it is dropped.
  if (!IsInGame()) co_return;
  PauseManager::SetTimeScale(0);  // a fight waits
  Dialogue::Show(text);
  co_await engine::Until([] { return !Dialogue::IsVisible(); });
  PauseManager::SetTimeScale(1);
}

// Gives nothing if there is nothing to send. A choice by the player skips the quick comparison, so
// Player decides even when the texts are equal.
std::optional<CloudSave_Saves> CloudSave_Game::MakeUpload(const CloudSave_Saves& cloudSaves, bool isChosen) {
  if (isChosen && Player::HasCommonSave() && GetSaveCloudUserId() == 0) {  // now this one is the account's
    // Set and saved before the upload is made. An id other than 0 is not overwritten here.
    Player::cdata.cloudSaveUserID = CloudSave_UserSession::logged_account_id;
    Player::SaveCommon();
  }
  if (!isChosen && HaveSameTexts(ExportGameSaves(), cloudSaves)) return std::nullopt;  // mostly, and quickly known
  return Player::MakeUpload(cloudSaves, isChosen);
}

void CloudSave_Game::OnStored(const CloudSave_Saves& cloudSaves) {
  Player::LearnWhatIsIn(cloudSaves);
}

void CloudSave_Game::DeleteLocalSaveOnRegister() {
  Player::DeleteSaveOnRegisterNewCloudAccount();
}

// Where nothing is left, the next player's game would join the account.
void CloudSave_Game::OnLogOut() {
  // The common data has to be loaded before the checks below read it.
  Player::LoadCommon();
  const CommonData& data = Player::cdata;
  const bool hasOpinions = !data.customCampaignFinished.empty() || !data.customCampaignRatedDifficulty.IsEmpty() ||
                           !data.customCampaignRatedRating.IsEmpty();
  // One downloaded campaign or one rating is enough to keep everything.
  if (GameOwner::HasNothingHere() && data.downloadedCampaignsIds.empty() && !hasOpinions) Player::DeleteAllSaves(false);
}

void CloudSave_Game::ForgetSaveCloudUserId() {
  Player::LoadCommon();
  Player::cdata.cloudSaveUserID = 0;
  // Without a common save none is written, so forgetting the id does not create one.
  if (Player::HasCommonSave()) Player::SaveCommon();
}

std::string CloudSave_Game::GetSavePreviewLabels() const {
  return Player::GetSavePreviewLabels();
}

std::string CloudSave_Game::GetSavePreview(const CloudSave_Saves& save, bool includeDevice) const {
  return Player::GetSavePreview(save, includeDevice);
}

// The result is seen from the first: 2 saves against none are Better, none against 2 are Worse.
// Two empty sets are already Equal in the first line, so the order of the checks matters.
CompareSaveResult CloudSave_Game::CompareSave(const CloudSave_Saves& save1, const CloudSave_Saves& save2) const {
  if (HaveSameTexts(save1, save2)) return CompareSaveResult::Equal;
  if (save2.GetSavesCount() == 0) return CompareSaveResult::Better;
  if (save1.GetSavesCount() == 0) return CompareSaveResult::Worse;
  return Player::CompareSave(save1, save2);
}

bool CloudSave_Game::HaveGameSince(const CloudSave_Saves& saves, const std::string& date) const {
  return GameIn(saves).HasGameSince(date);
}

bool CloudSave_Game::CanSendChangedLocalSaveInCurrentLevel(bool& ignoreLastTime) const {
  // Sending is allowed in every scene. What differs is the wait since the last time, which only
  // the menu disregards.
  ignoreLastTime = IsInMenu();
  return true;
}

SceneObject* CloudSave_Game::GetCloudStatusLineObject() const {
  return BelowUiCamera("MENU/Anchor lower left/Cloud_Status_Text");
}

bool CloudSave_Game::ShowCloudSavesConflictMessageBox() {
  SceneObject* message = IsInMenu() ? BelowUiCamera("CloudConflictMessage") : nullptr;
  // Tells the caller that nothing was shown, as outside the menu there is no place for the
  // message.
  if (!message) return false;
  const uint32_t owner = GetSaveCloudUserId();
  // A game without an owner does not count as somebody else's.
  const bool isOthers = owner != 0 && owner != CloudSave_UserSession::logged_account_id;
  // For another account's game only the second text is shown, otherwise all but the second. With
  // account 7 logged in, owner 9 gets the second, and owners 7 and 0 get the rest.
  for (size_t i = 0; i < conflictTexts.size(); ++i) Show(message->FindBelow(conflictTexts[i]), isOthers == (i == 1));
  message->Parent()->Send("MUISetupHideAll", true);
  message->SetActive(true);
  return true;
}

void CloudSave_Game::PlaySound(SoundType sndType) {
  // Other kinds of sound stay silent.
  if (sndType == SoundType::ClickButton) MUI_Sound::Play(0);
}

}  // namespace game
