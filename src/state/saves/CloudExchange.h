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

  // Both sides are brought together. Of two different games the cloud's takes the place of the one here.
  static bool ImportCloudSave(const CloudSave_Saves& saves);  // false: they are damaged, and nothing changes
  static bool LacksSavesOf(const CloudSave_Saves& cloud);     // then an import changes something
  // Both sides, while those here stay as they are. None when the cloud has all of that, and of two different games, unless
  // the one here is to take the other's place.
  static std::optional<CloudSave_Saves> MakeUpload(const CloudSave_Saves& cloud, bool replacesOtherGame);
  static void LearnWhatIsIn(const CloudSave_Saves& cloud);

  static CompareSaveResult CompareSave(const CloudSave_Saves& saves1, const CloudSave_Saves& saves2);
  static std::string GetSavePreview(const CloudSave_Saves& saves, bool includeDevice);
  static std::string GetSavePreviewLabels() { return ""; }
  static void DeleteSaveOnRegisterNewCloudAccount();
  static void TestCloudSave(const std::string& save);
};

}  // namespace game
