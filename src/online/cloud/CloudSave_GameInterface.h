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
  // Device and cloud are brought together. Of what cannot be, the player keeps one: until a side is chosen, each keeps
  // its own.
  virtual bool LacksSavesOf(const CloudSave_Saves& cloudSaves) const = 0;
  virtual bool ImportGameSave(const CloudSave_Saves& cloudSaves, bool isChosen) = 0;  // false: damaged; nothing changes
  virtual bool CanImportNow() const = 0;                                              // nobody plays or builds
  virtual void OnImportDelayed(const CloudSave_Saves& cloudSaves) = 0;                // until that is so
  virtual std::optional<CloudSave_Saves> MakeUpload(const CloudSave_Saves& cloudSaves,
                                                    bool isChosen) = 0;  // none: it has all
  virtual void OnStored(const CloudSave_Saves& cloudSaves) = 0;          // the cloud holds these now
  virtual void DeleteLocalSaveOnRegister() = 0;
  virtual void OnLogOut() = 0;
  virtual void ForgetSaveCloudUserId() = 0;              // the account is no more; the saves may join another
  virtual std::string GetSavePreviewLabels() const = 0;  // one a line
  virtual std::string GetSavePreview(const CloudSave_Saves& save, bool includeDevice) const = 0;
  virtual CompareSaveResult CompareSave(const CloudSave_Saves& save1, const CloudSave_Saves& save2) const = 0;
  virtual bool HaveGameSince(const CloudSave_Saves& saves, const std::string& date) const = 0;  // begun later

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
