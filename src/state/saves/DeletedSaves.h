// The playthroughs that a player has deleted, as the common save lists them for the cloud and other devices. A deletion
// counts as far as the playthrough had come: who has flown on since, with another device, keeps it.
//
//   {"4", 123}        playthrough 123 of campaign 4 was deleted; with this entry alone, at any hour
//   {"4 123", 40}     it was so at hour 40; versions that do not know of hours pass this on as it is
#pragma once

#include <optional>
#include <string>

#include "state/saves/CampaignSave.h"
#include "state/saves/CommonData.h"

namespace game {

class DeletedSaves {
 public:
  static void Add(CommonData& data, const std::string& campaign, const CampaignSaveInfo& save);
  static bool Has(const CommonData& data, const std::string& campaign, const CampaignSaveInfo& save);
  // Up to which it counts, if it was deleted; none: at any hour.
  static std::optional<uint32_t> GetHour(const CommonData& data, const std::string& campaign, uint32_t playthrough);
};

}  // namespace game
