#include "online/cloud/CloudSave_Game.h"

#include "base/Text.h"
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/flow/PauseManager.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "data/Json.h"
#include "editor/projects/Project.h"
#include "logic/campaigns/Campaign.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/DialogueQueue.h"
#include "mission/dialogue/Fade.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "state/saves/CloudProgress.h"
#include "state/saves/CloudProjects.h"
#include "state/saves/GameOwner.h"
#include "ui/common/MUI_Sound.h"
#include "ui/common/Show.h"

namespace game {
namespace {

bool IsInMenu() {
  return engine::EqualIgnoringCase(engine::Scenes::Current(), SceneName::menu);
}

SceneObject* BelowUiCamera(std::string_view path) {
  const SceneObject* camera = SceneObject::Find("MUI_Camera");
  return camera ? camera->Descendant(path) : nullptr;
}

bool HaveSameTexts(const CloudSave_Saves& first, const CloudSave_Saves& second, std::string_view butFor = "") {
  if (first.GetSavesCount() != second.GetSavesCount()) return false;
  for (int i = 0; i < first.GetSavesCount(); ++i) {
    const std::string& name = first.GetSaveName(i);
    if (name != butFor && first.GetSave(i) != second.GetSave(name)) return false;
  }
  return true;
}

CloudProgress ProgressOf(const CloudSave_Saves& saves) {
  return CloudProgress(saves.GetSave(CloudSave_Game::gameplaySaveName));
}

bool IsPlaying() {
  return engine::Scenes::Current() == SceneName::mission || engine::Scenes::Current() == SceneName::base;
}

// Neither over another text, nor behind an open menu, whose way may lead to the main menu.
bool CanTellNow() {
  return Dialogue::instance && !Dialogue::IsVisible() && DialogueQueue::IsEmpty() && !Fade::IsFadingOut() &&
         PauseManager::myTimeScale > 0 && !Mission::HasMoreToShow();
}

}  // namespace

BEHAVIOUR_TABLE(CloudSave_Game) {}

std::string CloudSave_Game::GetTextsLanguageID() const {
  return Trl::GetLanguage();
}

std::string CloudSave_Game::TranslateText(const std::string& trl) const {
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

bool CloudSave_Game::ImportGameSave(const CloudSave_Saves& cloudSaves) {
  if (!Player::ImportCloudSave(cloudSaves)) return false;
  if (IsInMenu()) BackToMainMenuScene();  // its buttons and lists still tell of the game that was there before
  return true;
}

void CloudSave_Game::KeepWaitingResults(const CloudSave_Saves& cloudSaves) {
  if (!GameOwner::IsPlaying()) return;
  const auto game = engine::ReadJson(cloudSaves.GetSave(gameplaySaveName));
  const std::optional<CommonData> common = Player::ReadCommonSave(engine::JsonText(*game, "common"));
  if (!common) return;
  NumbersByGuid& waiting = Player::cdata.customCampaignResultsForSend;
  for (const auto& [guid, score] : common->customCampaignResultsForSend.Entries()) {
    if (waiting.Get(guid).value_or(-1) >= score) continue;
    waiting.Set(guid, score);
    Player::SaveCommon();
  }
}

bool CloudSave_Game::CanImportNow() const {
  return IsInMenu() && !MUI_click_LoadScene_Fade::IsLoading() && !Fade::IsFadingOut();  // also when it is being closed
}

// What is changed here from now on would make a second version of a project, or of the game.
void CloudSave_Game::OnImportDelayed(const CloudSave_Saves& cloudSaves) {
  if (IsPlaying()) return TellOfGame(cloudSaves);
  if (engine::Scenes::Current() != SceneName::editor) return;
  if (Dialogue::IsVisible()) return;  // mostly this one, not read yet
  const CloudProjects projects(cloudSaves);
  if (projects.ChangesDevice() && !projects.AreOfOtherPlayer()) Dialogue::Show("tProjectsChangedElsewhere");
}

void CloudSave_Game::TellOfGame(const CloudSave_Saves& cloudSaves) {
  const CloudSave_Saves local = ExportGameSaves();
  const CompareSaveResult cloud = CompareSave(cloudSaves, local);
  if (cloud == CompareSaveResult::Conflict || cloud == CompareSaveResult::ConflictPlayers) return;  // the menu asks
  if (!ProgressOf(cloudSaves).IsFurtherThan(ProgressOf(local), Campaign::GetCurrentId())) return;
  const std::string& game = cloudSaves.GetSave(gameplaySaveName);
  if (std::exchange(toldGame, game) != game && !telling.IsRunning()) telling = Run(TellOfNewerGame());
}

Routine CloudSave_Game::TellOfNewerGame() {
  co_await engine::Until([] { return !IsPlaying() || CanTellNow(); });
  if (!IsPlaying()) co_return;
  PauseManager::SetTimeScale(0);  // a fight waits
  Dialogue::Show("tGameWentOnElsewhere");
  co_await engine::Until([] { return !Dialogue::IsVisible(); });
  PauseManager::SetTimeScale(1);
}

std::optional<CloudSave_Saves> CloudSave_Game::PrepareUpload(const CloudSave_Saves& cloudSaves) {
  if (Player::HasCommonSave() && GetSaveCloudUserId() == 0) {  // from now on the game here is the account's
    Player::cdata.cloudSaveUserID = CloudSave_UserSession::logged_account_id;
    Player::SaveCommon();
  }
  const bool isWorkshopOpen = Project::IsTesting || engine::Scenes::Current() == SceneName::editor;
  return Player::PrepareUpload(cloudSaves, !isWorkshopOpen);
}

void CloudSave_Game::OnEqual(const CloudSave_Saves& saves) {
  CloudProjects::OnEqual(saves);
}

void CloudSave_Game::DeleteLocalSaveOnRegister() {
  Player::DeleteSaveOnRegisterNewCloudAccount();
}

// Where nothing is left, the next player's game would join the account.
void CloudSave_Game::OnLogOut() {
  Player::LoadCommon();
  if (GameOwner::HasNothingHere()) Player::DeleteAllSaves(false);
}

void CloudSave_Game::ForgetSaveCloudUserId() {
  Player::LoadCommon();
  Player::cdata.cloudSaveUserID = 0;
  if (Player::HasCommonSave()) Player::SaveCommon();
}

std::string CloudSave_Game::GetSavePreviewLabels() const {
  return Player::GetSavePreviewLabels();
}

std::string CloudSave_Game::GetSavePreview(const CloudSave_Saves& save, bool includeDevice) const {
  return Player::GetSavePreview(save, includeDevice);
}

CompareSaveResult CloudSave_Game::CompareSave(const CloudSave_Saves& save1, const CloudSave_Saves& save2) const {
  if (HaveSameTexts(save1, save2)) return CompareSaveResult::Equal;
  if (save2.GetSavesCount() == 0) return CompareSaveResult::Better;
  if (save1.GetSavesCount() == 0) return CompareSaveResult::Worse;
  return Player::CompareSave(save1, save2);
}

bool CloudSave_Game::IsFurtherInACampaign(const CloudSave_Saves& save1, const CloudSave_Saves& save2) const {
  return ProgressOf(save1).IsFurtherThan(ProgressOf(save2));
}

bool CloudSave_Game::HaveGameSince(const CloudSave_Saves& saves, const std::string& date) const {
  return ProgressOf(saves).HasGameSince(date);
}

bool CloudSave_Game::HaveSameProjects(const CloudSave_Saves& save1, const CloudSave_Saves& save2) const {
  return HaveSameTexts(save1, save2, gameplaySaveName);
}

bool CloudSave_Game::CanSendChangedLocalSaveInCurrentLevel(bool& ignoreLastTime) const {
  ignoreLastTime = IsInMenu();
  return true;
}

SceneObject* CloudSave_Game::GetCloudStatusLineObject() const {
  return BelowUiCamera("MENU/Anchor lower left/Cloud_Status_Text");
}

bool CloudSave_Game::ShowCloudSavesConflictMessageBox() {
  SceneObject* message = IsInMenu() ? BelowUiCamera("CloudConflictMessage") : nullptr;
  if (!message) return false;
  const uint32_t owner = GetSaveCloudUserId();
  const bool isOthers = owner != 0 && owner != CloudSave_UserSession::logged_account_id;
  for (size_t i = 0; i < conflictTexts.size(); ++i) Show(message->FindBelow(conflictTexts[i]), isOthers == (i == 1));
  message->Parent()->Send("MUISetupHideAll", true);
  message->SetActive(true);
  return true;
}

void CloudSave_Game::PlaySound(SoundType sndType) {
  if (sndType == SoundType::ClickButton) MUI_Sound::Play(0);
}

}  // namespace game
