// Hands the saves to the cloud client as one set, takes such a set back and compares two of them. All of it is called
// as Player::...
#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "online/cloud/CompareSaveResult.h"

namespace game {

class CloudSave_Saves;

class CloudExchange {
 public:
  static uint32_t GetSaveCloudUserId();
  static uint32_t GetSaveCloudUserId(const std::string& commonSave);
  static CloudSave_Saves ExportCloudSave();
  static std::string ExportGameplayCloudSave();
  static void ImportGameplayCloudSave(const std::string& cloudSave);

  // Both sides are brought together. Of two different games, and of two playthroughs of a campaign, the player keeps
  // one: until a side is chosen, what is here stays here, and what is in the cloud stays there.
  static bool LacksSavesOf(const CloudSave_Saves& cloud);                           // then an import changes something
  static bool ImportCloudSave(const CloudSave_Saves& saves, bool isChosen = true);  // false: damaged; nothing changes
  static std::optional<CloudSave_Saves> MakeUpload(const CloudSave_Saves& cloud, bool isChosen);  // none: it has all
  static void LearnWhatIsIn(const CloudSave_Saves& cloud);

  static CompareSaveResult CompareSave(const CloudSave_Saves& saves1, const CloudSave_Saves& saves2);
  static std::string GetSavePreview(const CloudSave_Saves& saves, bool includeDevice);
  static std::string GetSavePreviewLabels() { return ""; }
  static void DeleteSaveOnRegisterNewCloudAccount();
  static void TestCloudSave(const std::string& save);
};

}  // namespace game
