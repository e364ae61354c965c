/*
 * Compares the saves on this device with those in the cloud and moves them either way on request.
 * Activation exports the local saves and compares them at once if the session holds an undamaged
 * cloud copy, or else after a download. RefreshComparison opens the buttons that fit the result
 * and plans the first upload into an empty cloud. The times of open questions and of the planned
 * upload are shared by the clicks, OnFrame and OnRequestStarted, which wipes them. Upload replaces
 * localSaves with what it sends, and the end of the request relies on finding it there.
 */
#include "online/account/CloudSave_Screen_Menu.h"

#include "base/Log.h"
#include "base/Text.h"
#include "graphics/Text3D.h"
#include "input/TapGuard.h"
#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_GameInterface.h"
#include "online/cloud/CloudSave_ServerCoroutine_LoadGameSave.h"
#include "online/cloud/CloudSave_ServerCoroutine_StoreGameSave.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/services/CloudSave_Utils.h"
#include "scene/Time.h"
#include "ui/common/Show.h"
#include "ui/scrolling/MUI_ClippedScroll.h"

namespace game {

using Adapter = CloudSave_GameInterface;
using Session = CloudSave_UserSession;
using engine::Time;

namespace {

constexpr double kConfirmWithin = 5, kRetryAfter = 5;          // seconds
constexpr const char* kNothingToMove = "tCloudSavesAreEqual";  // why both buttons are off

// The view is told after the write, because what it has to scroll depends on the new text.
void WriteInScrollView(const Ref<Text3D>& text, std::string value) {
  Write(text, std::move(value));
  if (auto* view = text ? text->Object().GetUpwards<MUI_ClippedScroll>() : nullptr) view->ContentsChanged();
}

}  // namespace

BEHAVIOUR_TABLE(CloudSave_Screen_Menu) {}

void CloudSave_Screen_Menu::OnActivated() {
  nextUploadTime = 0;
  wasRefused = false;
  FillLoginLines();
  EnableButtons(false, false);
  FillLabels();
  localSaves = Adapter::instance->ExportGameSaves();
  ShowPreview(localSavePreviewText, localSaves);
  // A delay of 0 lets the comparison start a first upload from here, without waiting for a frame.
  if (Session::cloudSaveReceived && !Session::cloudSaveDamaged) return RefreshComparison(0);
  StartRequest<CloudSave_ServerCoroutine_LoadGameSave>();
}

void CloudSave_Screen_Menu::FillLoginLines() {
  // Without a checkbox nothing is masked, so the address is shown in full.
  const bool isMasked = checkboxShowEmail && !checkboxShowEmail->isChecked();
  Write(loginInfoText, isMasked ? Session::GetMaskedEmail() : Session::logged_email);
  if (checkboxShowEmail) checkboxShowEmail->Object().Parent()->Send("AdjustToText");
  Write(loginInfoText2, Session::GetStringUIDFromAccountID(Session::logged_account_id));
}

void CloudSave_Screen_Menu::FillLabels() {
  const std::string all = Adapter::instance->GetSavePreviewLabels();
  const std::vector<std::string_view> labels = engine::Split(all, '\n');
  for (size_t i = 0; i < previewLabelsText.size(); ++i) {
    // Labels without a line are switched off: five labels and three lines leave the last two
    // hidden.
    previewLabelsText[i]->Object().SetActive(i < labels.size());
    if (i < labels.size()) Write(previewLabelsText[i], std::string(labels[i]));
  }
}

void CloudSave_Screen_Menu::ShowPreview(const Ref<Text3D>& text, const CloudSave_Saves& saves) const {
  WriteInScrollView(text, Adapter::instance->GetSavePreview(saves, previewIncludeDevice));
}

void CloudSave_Screen_Menu::OnFrame() {
  for (double* askedAt : {&confirmImportOlderTime, &confirmExportOlderTime, &confirmLogoutTime}) {
    // A question asked at 100 s still holds at 105 s and lapses in the first frame after that,
    // together with its message.
    if (*askedAt == 0 || Time::Now() - *askedAt <= kConfirmWithin) continue;
    *askedAt = 0;
    ClearInfoMessage();
  }
  // The time stays set if OnClickExport turns back, so the next frame tries again;
  // OnRequestStarted clears it once the upload is under way.
  if (nextUploadTime != 0 && Time::Now() >= nextUploadTime) OnClickExport();
}

void CloudSave_Screen_Menu::OnRequestStarted(CloudSave_ServerCoroutine& request) {
  // A question asked before the request must not be confirmed by a press after it, when the saves
  // may have changed.
  confirmImportOlderTime = confirmExportOlderTime = confirmLogoutTime = nextUploadTime = 0;
  EnableButtons(false, false);
  if (request.GetCoroutineType() == CoroutineType::LoadGameSave)
    WriteInScrollView(cloudSavePreviewText, TranslateText("tCloudDownloadingCloudSaveInfo"));
}

void CloudSave_Screen_Menu::OnRequestEnded(CloudSave_ServerCoroutine& request) {
  // The first refusal sets wasRefused and fetches the cloud again. A second one finds it set and
  // ends as an ordinary failure, which keeps download and upload from chasing each other forever.
  if (request.GetErrorCode() == CloudSave_Utils::kMissingSaveData && !std::exchange(wasRefused, true))
    return StartRequest<CloudSave_ServerCoroutine_LoadGameSave>();
  if (!request.GetResult()) return RefreshComparison(kRetryAfter);
  if (request.GetCoroutineType() == CoroutineType::LoadGameSave) {
    Controller().OnReceivedCloudSave(
        this, static_cast<CloudSave_ServerCoroutine_LoadGameSave&>(request).GetResultLoadedSaves(), true);
    // After a refusal the delay keeps RefreshComparison from uploading by itself through
    // OnClickExport, which would reset wasRefused. The next line calls Upload directly and so
    // keeps the flag.
    RefreshComparison(wasRefused ? kRetryAfter : 0);
    if (wasRefused && !IsBusy() && IsAheadWithoutConflict()) Upload();
    return;
  }
  Controller().OnSendSaveToCloud(localSaves);
  // The upload may have brought in saves from the cloud, which the device then needs too.
  if (Adapter::instance->LacksSavesOf(localSaves)) Adapter::instance->ImportGameSave(localSaves, false);
  ShowPreview(cloudSavePreviewText, Session::cloudSaves);
  InfoMessage(kNothingToMove, false);
}

// The cloud may be ahead as well: an upload brings both together.
bool CloudSave_Screen_Menu::IsAheadWithoutConflict() const {
  // MakeUpload is only asked whether there is anything to send; what it built is dropped.
  return !IsConflict(Adapter::instance->CompareSave(localSaves, Session::cloudSaves)) &&
         Adapter::instance->MakeUpload(Session::cloudSaves, false).has_value();
}

// The result is seen from the cloud's side: Worse means that this device is ahead. The delay in
// seconds matters only for a first upload.
void CloudSave_Screen_Menu::RefreshComparison(double uploadDelay) {
  using enum CompareSaveResult;
  const CompareSaveResult cloud = Adapter::instance->CompareSave(Session::cloudSaves, localSaves);
  if (IsConflict(cloud)) {
    // This has to be set before the previews below are written, as ShowPreview passes it on.
    previewIncludeDevice = true;
    if (!infoMessage || !infoMessage->IsWarning())  // why an upload failed matters more
      InfoMessage(cloud == Conflict ? "tCloudMessageSavesConflictInfoCloudMenu"
                                    : "tCloudMessageSavesConflictInfoCloudMenuDifferentCloudUsers",
                  true);
  }
  if (cloud == Equal && Session::cloudSaveReceived && !(infoMessage && infoMessage->IsWarning()))
    InfoMessage(kNothingToMove, false);
  ShowPreview(localSavePreviewText, localSaves);
  ShowPreview(cloudSavePreviewText, Session::cloudSaves);
  // Replaces the preview written just above, because an empty cloud and an unknown one must not
  // look alike.
  if (!Session::cloudSaveReceived) WriteInScrollView(cloudSavePreviewText, "?");
  // Equal closes both ways, Worse opens only the export and Conflict opens both. A conflict
  // between different cloud users opens only the import.
  EnableButtons(cloud != Equal && cloud != Worse, cloud == Worse || cloud == Conflict);

  // Only a cloud known to be empty is filled without a press, since nothing there can be lost.
  const bool isFirstUpload = cloud == Worse && Session::cloudSaveReceived && Session::cloudSaves.GetSavesCount() == 0;
  if (!isFirstUpload) return;
  // Set even for a delay of 0: if the click below turns back, OnFrame still finds the upload
  // waiting. With a delay of 5, OnFrame starts it five seconds from now.
  nextUploadTime = Time::Now() + uploadDelay;
  if (uploadDelay == 0) OnClickExport();
}

void CloudSave_Screen_Menu::Way::Set(bool isOpen, bool isOtherOpen) const {
  // With both ways open neither is the main one, and both show their plain look, enabled. A closed
  // way is plain and disabled.
  const bool isMain = isOpen && !isOtherOpen;
  Show(main, isMain);
  Show(plain, !isMain);
  plain->Send("SetEnabled", isOpen);
}

void CloudSave_Screen_Menu::EnableButtons(bool imports, bool exports) const {
  importButton.Set(imports, exports);
  exportButton.Set(exports, imports);
}

// Whatever loses a game that is further on takes a second press, once the question can be read.
bool CloudSave_Screen_Menu::IsConfirmed(bool losesBetter, double& askedAt, const char* question) {
  // The first press stores its time and returns false; the second finds that time and goes
  // through. OnFrame sets it back to 0 when the player waits too long.
  if (losesBetter && askedAt == 0) {
    // One question at a time. askedAt refers to one of these three, so it must be set after they
    // are wiped.
    confirmImportOlderTime = confirmExportOlderTime = confirmLogoutTime = 0;
    InfoMessage(question, false);
    askedAt = Time::Now();
    engine::TapGuard::Raise();
    return false;
  }
  askedAt = 0;
  return true;
}

void CloudSave_Screen_Menu::OnClickExport() {
  // While the import's question is open the export stays shut, so a press on the other button
  // cannot slip past it.
  if (IsBusy() || confirmImportOlderTime != 0) return;
  // Only Worse raises the question; a conflict goes through on the first press.
  const bool isWorse = Adapter::instance->CompareSave(localSaves, Session::cloudSaves) == CompareSaveResult::Worse;
  if (!IsConfirmed(isWorse, confirmExportOlderTime, "tCloudConfirmExportWorseSaveMessage")) return;
  wasRefused = false;
  Upload();
}

void CloudSave_Screen_Menu::Upload() {
  Adapter& adapter = *Adapter::instance;
  // With nothing of its own to add, the device sends the cloud's saves back. The result is kept
  // because OnRequestEnded reports it to the controller as the state sent.
  localSaves = adapter.MakeUpload(Session::cloudSaves, true).value_or(Session::cloudSaves);
  ShowPreview(localSavePreviewText, localSaves);
  Controller().SetLastStoreTime();
  adapter.LogSaves("OnClickExport - sending", localSaves);
  StartRequest<CloudSave_ServerCoroutine_StoreGameSave>(localSaves);
}

void CloudSave_Screen_Menu::OnClickImport() {
  // An empty cloud is never imported, as it has nothing to put in place of the local saves.
  if (IsBusy() || confirmExportOlderTime != 0 || Session::cloudSaves.GetSavesCount() == 0) return;
  const bool isWorse = Adapter::instance->CompareSave(Session::cloudSaves, localSaves) == CompareSaveResult::Worse;
  if (!IsConfirmed(isWorse, confirmImportOlderTime, "tCloudConfirmImportWorseSaveMessage")) return;
  Adapter::instance->LogSaves("OnClickImport - importing", Session::cloudSaves);
  // On failure localSaves and the buttons stay as they were, so the player can still choose either
  // way.
  if (!Adapter::instance->ImportGameSave(Session::cloudSaves, true))
    return InfoMessage("tCloudErrorStrangeReply", true);
  localSaves = Adapter::instance->ExportGameSaves();  // with projects that only this device had
  ShowPreview(localSavePreviewText, localSaves);
  EnableButtons(false, false);
  InfoMessage(kNothingToMove, false);
}

void CloudSave_Screen_Menu::OnClickBack() {
  Controller().On_MenuScreen_Back();
}

void CloudSave_Screen_Menu::OnClickSettings() {
  Controller().On_MenuScreen_Settings();
}

void CloudSave_Screen_Menu::OnClickSetPassword() {
  if (!IsBusy()) Controller().On_MenuScreen_SetPassword();
}

// What no cloud has is gone once the next one takes over the device. An upload in the background may have ended since.
void CloudSave_Screen_Menu::OnClickLogout() {
  if (IsBusy()) return;
  const bool isAhead = Adapter::instance->MakeUpload(Session::cloudSaves, false).has_value();
  if (IsConfirmed(isAhead, confirmLogoutTime, "tCloudConfirmLogoutMessage")) Controller().On_MenuScreen_Logout();
}

}  // namespace game
