/*
 * Keeps the list of deleted playthroughs in the common save and tells whether a save falls under
 * it. Add writes a plain entry, which Has requires, and except for own projects a second one that
 * carries the hour, which GetHour reads back. A save whose time is later than that hour is not
 * covered.
 */
#include "state/saves/DeletedSaves.h"

#include <algorithm>

#include "logic/campaigns/Campaign.h"

namespace game {
namespace {

std::string NameOfHour(const std::string& campaign, uint32_t playthrough) {
  return fmt::format("{} {}", campaign, playthrough);
}

}  // namespace

void DeletedSaves::Add(CommonData& data, const std::string& campaign, const CampaignSaveInfo& save) {
  std::vector<ValStringUInt>& deleted = data.deletedCampaignsSavesUIDs;
  const auto add = [&deleted](const ValStringUInt& entry) {
    if (std::ranges::find(deleted, entry) == deleted.end()) deleted.push_back(entry);
  };
  add({campaign, save.saveUID});
  if (Campaign::IsOwnProject(campaign)) return;  // a test goes on nowhere else
  add({NameOfHour(campaign, save.saveUID), uint32_t(std::max(save.time, 0))});
}

bool DeletedSaves::Has(const CommonData& data, const std::string& campaign, const CampaignSaveInfo& save) {
  const std::vector<ValStringUInt>& deleted = data.deletedCampaignsSavesUIDs;
  if (std::ranges::find(deleted, ValStringUInt{campaign, save.saveUID}) == deleted.end()) return false;
  const std::optional<uint32_t> hour = GetHour(data, campaign, save.saveUID);
  return !hour || save.time <= int64_t(*hour);
}

std::optional<uint32_t> DeletedSaves::GetHour(const CommonData& data, const std::string& campaign,
                                              uint32_t playthrough) {
  const std::string name = NameOfHour(campaign, playthrough);
  std::optional<uint32_t> last;
  // A playthrough can be listed with several hours, as Add drops only exact repeats: of 40 and 55
  // the result is 55.
  for (const auto& [entry, hour] : data.deletedCampaignsSavesUIDs)
    if (entry == name) last = std::max(hour, last.value_or(0));
  return last;
}

}  // namespace game
