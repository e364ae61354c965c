// What is remembered beyond single campaigns: who the saves belong to, which campaigns were started, made and
// downloaded, votes, results that still have to be sent, custom paints.
#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "base/Math.h"
#include "state/saves/NumbersByGuid.h"

namespace game {

struct ValStringUInt {
  std::string sval;
  uint32_t uval = 0;
  bool operator==(const ValStringUInt&) const = default;
};

struct ValStringUIntInt {
  std::string sval;
  uint32_t uval = 0;
  int ival = 0;
};

struct CommonData {
  uint32_t commonSaveUID = 0;  // 0 until the first common save
  uint32_t cloudSaveUserID = 0;
  std::string startCommonSaveAppVersion;
  std::string startCommonSaveDate;
  int commonChangesCounter = 0;
  std::vector<std::string> startedCampaignsIds;
  std::vector<std::string> editorCampaignsIds;
  std::vector<std::string> downloadedCampaignsIds;
  NumbersByGuid customCampaignRatedDifficulty;
  NumbersByGuid customCampaignRatedRating;
  std::vector<int64_t> customCampaignFinished;
  NumbersByGuid customCampaignResultsForSend;
  std::vector<std::string> deletedEditorCampaignsIds;
  std::vector<ValStringUInt> deletedCampaignsSavesUIDs;
  std::vector<engine::Color> customizedShipColors;

  bool operator==(const CommonData&) const = default;
};

inline bool Contains(const std::vector<std::string>& ids, const std::string& id) {
  return std::ranges::find(ids, id) != ids.end();
}

}  // namespace game
