// The save of a campaign: how it is written, read, described and deleted. All of it is called as Player::...
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace game {

// The short description near the start of each campaign save.
struct CampaignSaveInfo {
  uint32_t saveUID = 0;
  std::string startAppVer;
  std::string startDate;
  std::string saveVer;
  std::string saveDate;
  int changesCounter = 0;
  std::string name;
  int planes = 0;
  int time = 0;
  int score = 0;
  int gold = 0;
  bool finished = false;
};

class CampaignSave {
 public:
  static std::string GetSaveKey();
  static std::string GetSaveKey(const std::string& s) { return "SaveLogic_" + s; }
  static bool HasSave();
  static bool HasSave(const std::string& id);

  static std::string GetSaveString();
  static bool LoadSave();  // false, with the game as new, when there is none that can be read

  // Reads it into the running game and then rebuilds that: never in flight, where ships and missions refer to it.
  static bool CanReadSave(std::string_view save);

  static void ResetSections();  // all that the managers hold, as a new game begins

  static std::string GetSaveInfo();
  static CampaignSaveInfo GetSaveInfo2(std::string_view saveInfo);
  static CampaignSaveInfo GetSaveInfo(std::string_view save);  // of a whole campaign save
  static CampaignSaveInfo GetCampaignSaveInfo(const std::string& id);

  static void Save();
  static void SaveImmediatelyAfterImportantChange();
  static void DeleteSave();
  static void DeleteSave(std::string id);
  static void DeleteAllSaves(bool deleteOnCloud);
};

}  // namespace game
