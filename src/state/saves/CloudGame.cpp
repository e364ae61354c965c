#include "state/saves/CloudGame.h"

#include <nlohmann/json.hpp>

#include "base/Text.h"
#include "core/services/ProjectKey.h"
#include "data/Json.h"
#include "logic/campaigns/Campaign.h"
#include "state/player/Player.h"

namespace game {
namespace {

using Ids = std::vector<std::string>;

constexpr const char *kCommon = "common", *kScore = "score ", *kDifficulty = "difficulty ", *kRating = "rating ";

template <class Item>
void AddMissing(std::vector<Item>& list, const std::vector<Item>& others) {
  for (const Item& item : others)
    if (std::ranges::find(list, item) == list.end()) list.push_back(item);
}

// A list of campaigns names those that are there.
template <class Campaigns>
void Align(Ids& list, const Campaigns& campaigns) {
  std::erase_if(list, [&campaigns](const std::string& id) { return !campaigns.contains(id); });
  for (const auto& campaign : campaigns)
    if (!Contains(list, campaign.first)) list.push_back(campaign.first);
}

std::string Named(const char* what, int64_t guid) {
  return what + std::to_string(guid);
}

// The player may have voted anew on either side.
NumbersByGuid LastVotes(const NumbersByGuid& newer, const NumbersByGuid& older, const char* what,
                        const LastShared& before) {
  NumbersByGuid votes = newer;
  for (const auto& [guid, vote] : older.Entries()) {
    const std::optional<int> known = newer.Get(guid);
    if (!known || before.Had(Named(what, guid), std::to_string(*known))) votes.Set(guid, vote);
  }
  return votes;
}

void KeepBest(NumbersByGuid& scores, int64_t guid, int score) {
  scores.Set(guid, std::max(score, scores.Get(guid).value_or(score)));
}

// What only one side still has was sent from the other one, unless it is new.
NumbersByGuid StillWaiting(const NumbersByGuid& one, const NumbersByGuid& other, const LastShared& before) {
  NumbersByGuid waiting;
  for (const auto& [side, opposite] : {std::pair(&one, &other), std::pair(&other, &one)})
    for (const auto& [guid, score] : side->Entries())
      if (opposite->Get(guid) || !before.Had(Named(kScore, guid), std::to_string(score)))
        KeepBest(waiting, guid, score);
  return waiting;
}

}  // namespace

bool CloudGame::Save::IsFurtherThan(const Save& other) const {
  return std::pair(info.time, info.changesCounter) > std::pair(other.info.time, other.info.changesCounter);
}

bool CloudGame::Save::IsAsFarAs(const Save& other) const {
  return info.saveUID == other.info.saveUID && !IsFurtherThan(other) && !other.IsFurtherThan(*this);
}

CloudGame::CloudGame(const std::string& gameplay) {
  const auto json = engine::ReadJson(gameplay);
  const std::string commonSave = engine::JsonText(*json, kCommon), start = Player::GetSaveKey("");
  isDamaged = !engine::Trim(gameplay).empty() && !json->is_object();
  for (const auto& [name, value] : engine::JsonMembers(*json)) {
    if (!value.is_string()) {
      isDamaged = true;
    } else if (name.starts_with(start)) {
      std::string text = engine::JsonAsText(value);
      const CampaignSaveInfo saveInfo = Player::GetSaveInfo(text);
      saves[name.substr(start.size())] = {std::move(text), saveInfo};
    } else if (name.starts_with(kProjectKeyPrefix)) {
      downloaded[name.substr(kProjectKeyPrefix.size())] = engine::JsonAsText(value);
    }
  }
  info = Player::GetCommonSaveInfo(commonSave);
  if (std::optional<CommonData> data = Player::ReadCommonSave(commonSave)) {
    common = std::move(*data);
  } else if (!commonSave.empty() || !saves.empty()) {
    isDamaged = true;
  }
  Align(common.startedCampaignsIds, saves);
  Align(common.downloadedCampaignsIds, downloaded);
}

std::string CloudGame::Write() const {
  engine::Json gameplay{{kCommon, Player::WriteCommonSave(common, info.currentCampaign)}};
  for (const std::string& id : common.startedCampaignsIds) gameplay[Player::GetSaveKey(id)] = saves.at(id).text;
  for (const std::string& id : common.downloadedCampaignsIds) gameplay[ProjectKey(id)] = downloaded.at(id);
  return engine::WriteJson(gameplay);
}

// Each test of an own project is a playthrough of its own. And one that was deleted is no other choice.
bool CloudGame::HasOtherPlaythroughThan(const CloudGame& other, const std::string& campaign) const {
  const auto here = saves.find(campaign), there = other.saves.find(campaign);
  return here != saves.end() && there != other.saves.end() && here->second.info.saveUID != there->second.info.saveUID &&
         !Campaign::IsOwnProject(campaign) && !HasDeleted(*there) && !other.HasDeleted(*here);
}

bool CloudGame::HasOtherPlaythroughThan(const CloudGame& other) const {
  return std::ranges::any_of(saves, [&](const Entry& save) { return HasOtherPlaythroughThan(other, save.first); });
}

CloudGame CloudGame::WithoutOtherPlaythroughsThan(const CloudGame& other) const {
  CloudGame game = *this;
  std::erase_if(game.saves, [&](const Entry& save) { return HasOtherPlaythroughThan(other, save.first); });
  return game;
}

bool CloudGame::IsFurtherThan(const CloudGame& other) const {
  return std::ranges::any_of(saves, [&](const Entry& save) {
    return !Campaign::IsOwnProject(save.first) && IsFurtherThan(other, save.first);
  });
}

bool CloudGame::IsFurtherThan(const CloudGame& other, const std::string& campaign) const {
  const auto here = saves.find(campaign), there = other.saves.find(campaign);
  if (here == saves.end() || other.HasDeleted(*here)) return false;
  return there == other.saves.end() || HasDeleted(*there) || here->second.IsFurtherThan(there->second);
}

bool CloudGame::HasGameSince(const std::string& date) const {
  return std::ranges::any_of(saves, [&date](const Entry& save) { return save.second.info.startDate > date; });
}

bool CloudGame::HoldsTheSameAs(const CloudGame& other) const {
  return common.commonChangesCounter == other.common.commonChangesCounter && HasSameContentAs(other);
}

bool CloudGame::HasSameContentAs(const CloudGame& other) const {
  const auto isSame = [](const auto& one, const auto& two) {
    return one.first == two.first && one.second.IsAsFarAs(two.second);
  };
  CommonData data = common;
  data.commonChangesCounter = other.common.commonChangesCounter;
  return data == other.common && std::ranges::equal(saves, other.saves, isSame) && downloaded == other.downloaded;
}

bool CloudGame::HasDeleted(const Entry& save) const {
  const std::vector<ValStringUInt>& deleted = common.deletedCampaignsSavesUIDs;
  return std::ranges::find(deleted, ValStringUInt{save.first, save.second.info.saveUID}) != deleted.end();
}

// --- Both sides.

CloudGame CloudGame::BringTogether(const CloudGame& one, const CloudGame& other, const LastShared& before) {
  const auto age = [](const CloudGame& game) {
    const CommonData& data = game.common;
    return std::tuple(data.commonSaveUID != 0, data.commonChangesCounter, game.info.saveDate);
  };
  const bool isOneNewer = age(one) > age(other);
  const CloudGame &newer = isOneNewer ? one : other, &older = isOneNewer ? other : one;
  CloudGame both = newer;
  CommonData& common = both.common;
  const CommonData& old = older.common;
  if (common.cloudSaveUserID == 0) common.cloudSaveUserID = old.cloudSaveUserID;
  common.customCampaignRatedDifficulty =
      LastVotes(common.customCampaignRatedDifficulty, old.customCampaignRatedDifficulty, kDifficulty, before);
  common.customCampaignRatedRating =
      LastVotes(common.customCampaignRatedRating, old.customCampaignRatedRating, kRating, before);
  common.customCampaignResultsForSend =
      StillWaiting(common.customCampaignResultsForSend, old.customCampaignResultsForSend, before);
  AddMissing(common.customCampaignFinished, old.customCampaignFinished);
  AddMissing(common.deletedCampaignsSavesUIDs, old.deletedCampaignsSavesUIDs);
  AddMissing(common.startedCampaignsIds, old.startedCampaignsIds);
  AddMissing(common.downloadedCampaignsIds, old.downloadedCampaignsIds);
  both.KeepCampaigns(newer, older, before);
  Align(common.startedCampaignsIds, both.saves);
  Align(common.downloadedCampaignsIds, both.downloaded);
  // Devices that only count the changes notice, too.
  if (!both.HasSameContentAs(one) && !both.HasSameContentAs(other)) ++common.commonChangesCounter;
  return both;
}

void CloudGame::KeepCampaigns(const CloudGame& newer, const CloudGame& older, const LastShared& before) {
  saves.clear();
  downloaded.clear();
  const std::array sides{std::pair(&newer, &older), std::pair(&older, &newer)};
  std::map<std::string, const CloudGame*> players;  // whose save stays, by campaign
  for (const auto& [side, opposite] : sides)
    for (const Entry& save : side->saves) {
      const auto known = saves.find(save.first);
      if (HasDeleted(save) || (known != saves.end() && !save.second.IsFurtherThan(known->second))) continue;
      saves[save.first] = save.second;
      players[save.first] = side;
    }
  for (const auto& [side, opposite] : sides)
    for (const auto& [id, project] : side->downloaded) {
      const auto player = players.find(id), end = players.end();
      const auto others = opposite->downloaded.find(id);
      const bool isInBoth = others != opposite->downloaded.end();
      const bool isUnchanged = isInBoth && others->second == project;
      // One that nobody plays may have been removed on the other side, or replaced by another version.
      const bool stays = player != end ? player->second == side || !isInBoth : isUnchanged || !before.Had(id, project);
      if (stays) downloaded.emplace(id, project);
    }
}

void CloudGame::KeepResults(const CommonData& player) {
  AddMissing(common.customCampaignFinished, player.customCampaignFinished);
  for (const auto& [guid, score] : player.customCampaignResultsForSend.Entries())
    KeepBest(common.customCampaignResultsForSend, guid, score);
}

LastShared::Things CloudGame::GetThings() const {
  LastShared::Things things = downloaded;
  for (const auto& [what, numbers] : {std::pair(kScore, &common.customCampaignResultsForSend),
                                      std::pair(kDifficulty, &common.customCampaignRatedDifficulty),
                                      std::pair(kRating, &common.customCampaignRatedRating)})
    for (const auto& [guid, number] : numbers->Entries()) things[Named(what, guid)] = std::to_string(number);
  return things;
}

}  // namespace game
