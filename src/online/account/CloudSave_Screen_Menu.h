// The game on this device beside the game in the cloud. Either can replace the other, where that makes sense.
#pragma once

#include "online/account/CloudSave_Screen.h"
#include "online/cloud/CloudSave_Saves.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {

class CloudSave_Screen_Menu : public CloudSave_Screen {
  BEHAVIOUR(CloudSave_Screen_Menu, CloudSave_Screen)

 public:
  void OnClickImport();
  void OnClickExport();
  void OnClickBack();
  void OnClickSettings();
  void OnClickSetPassword();
  void OnClickLogout();
  void OnSwitchShowEmail(bool) { FillLoginLines(); }
  void OnFrame() override;

  // A button in two looks. It is the screen's main one while the other way is closed.
  struct Way {
    Ref<SceneObject> plain, main;
    void Set(bool isOpen, bool isOtherOpen) const;
  };
  Way importButton, exportButton;
  Ref<Text3D> loginInfoText, loginInfoText2;  // e-mail, account code
  std::vector<Ref<Text3D>> previewLabelsText;
  Ref<Text3D> localSavePreviewText, cloudSavePreviewText;  // each in a scroll view
  Ref<CloudSave_Checkbox> checkboxShowEmail;

 private:
  void OnActivated() override;
  void OnRequestStarted(CloudSave_ServerCoroutine& request) override;
  void OnRequestEnded(CloudSave_ServerCoroutine& request) override;
  void FillLoginLines();
  void FillLabels();
  void ShowPreview(const Ref<Text3D>& text, const CloudSave_Saves& saves) const;
  bool IsAheadWithoutConflict() const;
  void RefreshComparison(double uploadDelay);
  void EnableButtons(bool imports, bool exports) const;
  bool IsConfirmed(bool losesBetter, double& askedAt, const char* question);
  void Upload();

  CloudSave_Saves localSaves;
  // In game time; 0 for none.
  double confirmImportOlderTime = 0, confirmExportOlderTime = 0, confirmLogoutTime = 0, nextUploadTime = 0;
  bool previewIncludeDevice = false;  // from the first conflict on
  bool wasRefused = false;            // another device had stored something, so the cloud is looked at anew
};

}  // namespace game
