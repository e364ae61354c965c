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
  static bool ImportCloudSave(const CloudSave_Saves& saves);  // false: they are damaged, and nothing changes
  // The local saves, once nothing newer of the workshop's projects would be replaced by them. None when that took a
  // change of projects that may not be changed now.
  static std::optional<CloudSave_Saves> PrepareUpload(const CloudSave_Saves& cloud, bool mayChangeProjects);
  static void ImportGameplayCloudSave(const std::string& cloudSave);
  static CompareSaveResult CompareSave(const CloudSave_Saves& saves1, const CloudSave_Saves& saves2);
  static std::string GetSavePreview(const CloudSave_Saves& saves, bool includeDevice);
  static std::string GetSavePreviewLabels() { return ""; }
  static void DeleteSaveOnRegisterNewCloudAccount();
  static void TestCloudSave(const std::string& save);
};

}  // namespace game
