// Leads the cloud client to this game's texts, saves and main menu.
#pragma once

#include "core/services/Platform.h"
#include "online/cloud/CloudSave_GameInterface.h"
#include "online/services/CloudSave_Config.h"

namespace game {

class CloudSave_Game : public CloudSave_GameInterface {
  BEHAVIOUR(CloudSave_Game, CloudSave_GameInterface)

 public:
  static constexpr const char* gameID = CloudSave_Config::gameID;
  static constexpr const char* gameVersion = "1.0.0.0";
  static constexpr const char* gameplaySaveName = "gameplay";  // in a set of saves: all but the editor's projects
  // Which of them the main menu's message shows: there may be a choice, or the game here is another account's.
  static constexpr std::array conflictTexts = {"tUI_CloudConflict",
                                               "tCloudMessageSavesConflictInfoCloudMenuDifferentCloudUsers"};
  static constexpr bool IsCloudEnabled() { return !Platform::testVersionWithoutSaves && !Platform::nintendoSwitch; }

  std::string GetTextsLanguageID() const override;
  std::string TranslateText(const std::string& trl) const override;
  std::string GetGameID() const override { return gameID; }
  std::string GetGameVersion() const override { return gameVersion; }
  void BackToMainMenuScene() override;
  uint32_t GetSaveCloudUserId() const override;
  CloudSave_Saves ExportGameSaves() override;
  bool LacksSavesOf(const CloudSave_Saves& cloudSaves) const override;
  bool ImportGameSave(const CloudSave_Saves& cloudSaves, bool isChosen) override;
  bool CanImportNow() const override;
  void OnImportDelayed(const CloudSave_Saves& cloudSaves) override;
  std::optional<CloudSave_Saves> MakeUpload(const CloudSave_Saves& cloudSaves, bool isChosen) override;
  void OnStored(const CloudSave_Saves& cloudSaves) override;
  void DeleteLocalSaveOnRegister() override;
  void OnLogOut() override;
  void ForgetSaveCloudUserId() override;
  std::string GetSavePreviewLabels() const override;
  std::string GetSavePreview(const CloudSave_Saves& save, bool includeDevice) const override;
  CompareSaveResult CompareSave(const CloudSave_Saves& save1, const CloudSave_Saves& save2) const override;
  bool HaveGameSince(const CloudSave_Saves& saves, const std::string& date) const override;
  bool CanSendChangedLocalSaveInCurrentLevel(bool& ignoreLastTime) const override;
  SceneObject* GetCloudStatusLineObject() const override;
  bool ShowCloudSavesConflictMessageBox() override;
  void PlaySound(SoundType sndType) override;

 private:
  void TellOfGame(const CloudSave_Saves& cloudSaves);
  void TellOnce(const char* text, const std::string& news);
  Routine Tell(const char* text);

  std::string toldNews;  // the last that the player knows of
  engine::RoutineHandle telling;
};

}  // namespace game
