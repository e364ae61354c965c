// The save of what spans all campaigns, and the lists of campaigns in it. All of it is called as Player::...
#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "base/Math.h"
#include "state/saves/CommonData.h"

namespace game {

// The head of a common save, which can be had without reading its lists. All zero and empty if the
// text is damaged or of another version, so a commonSaveUID of 0 does not prove that there was no
// save.
struct CommonSaveInfo {
  uint32_t commonSaveUID = 0;
  uint32_t cloudSaveUserID = 0;
  int changesCounter = 0;
  std::string deviceModel;
  std::string saveDate;
  std::string currentCampaign;
};

// Has no state of its own: everything works on the static data of Player, so a change is seen
// everywhere at once.
class CommonSave {
 public:
  static std::string GetCommonSaveKey() { return "Save_Common"; }
  static bool HasCommonSave();
  // Not a mere getter: it fills in missing owner, version and date in the common data.
  static std::string GetCommonSaveString(bool emptySaveUID);
  static std::string WriteCommonSave(const CommonData& data, const std::string& currentCampaign);  // as saved here, now
  static std::string GetCommonSystemInfo();
  static void LoadCommon();                                                      // once per process
  static std::optional<CommonData> ReadCommonSave(std::string_view commonSave);  // none when it is damaged
  static bool CanReadCommonSave(std::string_view commonSave) { return ReadCommonSave(commonSave).has_value(); }
  static void SaveCommon();
  // Empties the data in memory; the next LoadCommon reads it from the store again.
  static void ResetCommonValues();
  static CommonSaveInfo GetCommonSaveInfo(std::string_view commonSave);
  // With false, the caller has to see to the saving.
  static void RaiseCommonChangesCounter(bool save);

  static void InitCustomizedShipColors(std::span<const engine::Color> defaultColors, int maxCnt);
  static engine::Color GetCustomizedShipColor(int idx);
  static void SetCustomizedShipColor(int idx, engine::Color c);

  static void AddEditorCampaignId(std::string id);
  static void RemoveEditorCampaignId(std::string id);
  // Refers to the live list, which adding or removing a project changes, so copy it before doing
  // so in a loop.
  static const std::vector<std::string>& GetEditorCampaignsIds();
  static bool AddDownloadedSocialCampaign(int64_t guid, const std::string& save);  // false: it is no campaign
  static void RemoveDownloadedSocialCampaignId(std::string id);
  static bool IsDownloadedSocialCampaignAdded(int64_t guid);
  static const std::vector<std::string>& GetDownloadedSocialCampaignsIds();
  static void SetCustomCampaignRatedDifficulty(int64_t guid, int diff);
  static int GetCustomCampaignRatedDifficulty(int64_t guid);  // -1 without a vote
  static void SetCustomCampaignRatedRating(int64_t guid, int rating);
  static int GetCustomCampaignRatedRating(int64_t guid);
  static bool IsFinishedCustomCampaign(int64_t guid);
  static void AddFinishedCustomCampaign(int64_t guid);
};

}  // namespace game
