/*
 * Reads a "gameplay" save once, in the constructor, into the head of its common data, its deleted
 * playthroughs and one info for each campaign. The comparisons then look at nothing but these, so
 * they neither parse again nor change anything. A campaign missing on the other side counts as
 * progress here, unless that side lists this very playthrough as deleted.
 */
#include "state/saves/CloudProgress.h"

#include "data/Json.h"
#include "logic/campaigns/Campaign.h"
#include "state/player/Player.h"

namespace game {

CloudProgress::CloudProgress(const std::string& gameplay) {
  const auto json = engine::ReadJson(gameplay);
  const std::string common = engine::JsonText(*json, "common");
  common_ = Player::GetCommonSaveInfo(common);
  // Damaged common data leaves the list empty, so no campaign counts as deleted then.
  if (auto data = Player::ReadCommonSave(common)) deleted_ = std::move(data->deletedCampaignsSavesUIDs);
  const std::string start = Player::GetSaveKey("");
  for (const auto& [name, save] : engine::JsonMembers(*json)) {
    if (!name.starts_with(start) || engine::KindOfJson(save) != engine::JsonKind::text) continue;
    const std::string id = name.substr(start.size());
    if (!Campaign::IsOwnProject(id)) saves_[id] = Player::GetSaveInfo(engine::JsonAsText(save));
  }
}

bool CloudProgress::HasOtherPlaythroughThan(const CloudProgress& other) const {
  return std::ranges::any_of(saves_, [&other](const auto& save) {
    const auto found = other.saves_.find(save.first);
    return found != other.saves_.end() && found->second.saveUID != save.second.saveUID;
  });
}

bool CloudProgress::IsFurtherThan(const CloudProgress& other) const {
  return std::ranges::any_of(saves_, [&](const auto& save) { return IsFurtherThan(other, save.first); });
}

bool CloudProgress::IsFurtherThan(const CloudProgress& other, const std::string& campaign) const {
  const auto here = saves_.find(campaign), there = other.saves_.find(campaign);
  if (here == saves_.end()) return false;
  if (there != other.saves_.end()) return IsFurtherOn(here->second, there->second);
  // The saveUID is part of the match: a deleted playthrough 5 of campaign "2" does not hide a new
  // playthrough 6 of it.
  const ValStringUInt playthrough{campaign, here->second.saveUID};
  return std::ranges::find(other.deleted_, playthrough) == other.deleted_.end();
}

bool CloudProgress::HasGameSince(const std::string& date) const {
  return std::ranges::any_of(saves_, [&date](const auto& save) { return save.second.startDate > date; });
}

bool CloudProgress::IsFurtherOn(const CampaignSaveInfo& save, const CampaignSaveInfo& other) {
  // Time decides first: time 5 with counter 2 beats time 4 with counter 90. Equal pairs are not
  // further on.
  return std::pair(save.time, save.changesCounter) > std::pair(other.time, other.changesCounter);
}

}  // namespace game
