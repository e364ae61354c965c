// All that the cloud client knows of the game. There is one for the life of the process.
#pragma once

#include "online/cloud/CloudSave_Saves.h"
#include "online/cloud/CompareSaveResult.h"
#include "ui/common/Common.h"

namespace game {

class CloudSave_GameInterface : public Behaviour {
  BEHAVIOUR(CloudSave_GameInterface, Behaviour)

 public:
  enum class SoundType { ClickButton };

  virtual std::string GetTextsLanguageID() const = 0;
  virtual std::string TranslateText(const std::string& trl) const = 0;
  virtual std::string GetGameID() const = 0;
  virtual std::string GetGameVersion() const = 0;  // of the protocol
  virtual void BackToMainMenuScene() = 0;

  virtual uint32_t GetSaveCloudUserId() const = 0;  // the account that the local saves belong to; 0 for none
  virtual CloudSave_Saves ExportGameSaves() = 0;
  virtual bool ImportGameSave(const CloudSave_Saves& cloudSaves) = 0;  // false: they are damaged, and nothing changes
  virtual void KeepWaitingResults(const CloudSave_Saves& cloudSaves) = 0;  // an upload may follow that lacks them
  virtual bool CanImportNow() const = 0;                                   // nobody plays or builds
  virtual void OnImportDelayed(const CloudSave_Saves& cloudSaves) = 0;     // until that is so
  // The local saves, with what the cloud has of newer projects; none while these cannot be taken over.
  virtual std::optional<CloudSave_Saves> PrepareUpload(const CloudSave_Saves& cloudSaves) = 0;
  virtual void OnEqual(const CloudSave_Saves& saves) = 0;  // device and cloud hold these
  virtual void DeleteLocalSaveOnRegister() = 0;
  virtual void OnLogOut() = 0;
  virtual void ForgetSaveCloudUserId() = 0;              // the account is no more; the saves may join another
  virtual std::string GetSavePreviewLabels() const = 0;  // one a line
  virtual std::string GetSavePreview(const CloudSave_Saves& save, bool includeDevice) const = 0;
  virtual CompareSaveResult CompareSave(const CloudSave_Saves& save1, const CloudSave_Saves& save2) const = 0;
  virtual bool IsFurtherInACampaign(const CloudSave_Saves& save1, const CloudSave_Saves& save2) const = 0;
  virtual bool HaveGameSince(const CloudSave_Saves& saves, const std::string& date) const = 0;  // begun later
  virtual bool HaveSameProjects(const CloudSave_Saves& save1, const CloudSave_Saves& save2) const = 0;

  virtual bool CanSendChangedLocalSaveInCurrentLevel(bool& ignoreLastTime) const = 0;
  virtual SceneObject* GetCloudStatusLineObject() const = 0;
  virtual bool ShowCloudSavesConflictMessageBox() = 0;  // false in a scene that has none
  virtual void PlaySound(SoundType sndType) = 0;
  virtual void OnShowCloudScreens() {}

  void LogSaves(std::string_view what, const CloudSave_Saves& saves) const;  // for testers
  void OnCreate() override;

  static inline Ref<CloudSave_GameInterface> instance;
};

}  // namespace game
