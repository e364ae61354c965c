/*
 * Parses a gameplay save into the common data, the campaign saves and the downloaded projects, and
 * brings two such games together. ListCampaigns keeps the id lists in the common data equal to the
 * maps, and Write relies on that when it looks up each id. BringTogether starts from the newer
 * side, adds what the older one has besides, and asks LastShared whether something that one side
 * lacks was removed there or is new on the other.
 */
#include "state/saves/CloudGame.h"

#include <nlohmann/json.hpp>

#include "base/Text.h"
#include "core/services/ProjectKey.h"
#include "data/Json.h"
#include "logic/campaigns/Campaign.h"
#include "state/player/Player.h"
#include "state/saves/DeletedSaves.h"

namespace game {
namespace {

constexpr const char* kCommonMember = "common";

template <class Item>
void AddMissing(std::vector<Item>& list, const std::vector<Item>& others) {
  for (const Item& item : others)
    if (std::ranges::find(list, item) == list.end()) list.push_back(item);
}

void AddMissing(NumbersByGuid& votes, const NumbersByGuid& others) {
  for (const auto& [guid, vote] : others.Entries())
    if (!votes.Get(guid)) votes.Set(guid, vote);
}

// Keeps the higher score: 300 waiting and 250 added leave 300. With nothing waiting, value_or
// makes it the added one.
void AddScore(NumbersByGuid& waiting, int64_t guid, int score) {
  waiting.Set(guid, std::max(score, waiting.Get(guid).value_or(score)));
}

std::string NameOfScore(int64_t guid) {
  return "score " + std::to_string(guid);
}

}  // namespace

// Time counts first and the change counter only breaks a tie: time 12 with 3 changes is further
// than time 10 with 9.
bool CloudGame::Save::IsFurtherThan(const Save& other) const {
  return std::pair(info.time, info.changesCounter) > std::pair(other.info.time, other.info.changesCounter);
}

// The texts are not compared: the same playthrough at the same time and counter is enough.
bool CloudGame::Save::IsAsFarAs(const Save& other) const {
  return info.saveUID == other.info.saveUID && !IsFurtherThan(other) && !other.IsFurtherThan(*this);
}

CloudGame::CloudGame(const std::string& gameplay) {
  const auto json = engine::ReadJson(gameplay);
  const std::string commonSave = engine::JsonText(*json, kCommonMember), start = Player::GetSaveKey("");
  // Empty text is a game not begun, not damage. The loop below only ever raises the flag, so this
  // must come before it.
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
  if (common.commonSaveUID == 0) common.startCommonSaveAppVersion = common.startCommonSaveDate = "";  // not begun yet
  ListCampaigns();
}

std::string CloudGame::Write() const {
  engine::Json gameplay{{kCommonMember, Player::WriteCommonSave(common, info.currentCampaign)}};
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
  return std::ranges::any_of(saves, [&](const Entry& save) { return IsFurtherThan(other, save.first); });
}

// A campaign that the other side lacks, or holds in a playthrough deleted here, counts as further;
// one that the other side deleted does not.
bool CloudGame::IsFurtherThan(const CloudGame& other, const std::string& campaign) const {
  const auto here = saves.find(campaign), there = other.saves.find(campaign);
  if (here == saves.end() || Campaign::IsOwnProject(campaign) || other.HasDeleted(*here)) return false;
  return there == other.saves.end() || HasDeleted(*there) || here->second.IsFurtherThan(there->second);
}

std::optional<uint32_t> CloudGame::GetHourOfDeletion(const CloudGame& other, const std::string& campaign) const {
  const auto save = other.saves.find(campaign);
  if (save == other.saves.end() || !HasDeleted(*save)) return std::nullopt;
  return DeletedSaves::GetHour(common, campaign, save->second.info.saveUID);
}

bool CloudGame::HasGameSince(const std::string& date) const {
  return std::ranges::any_of(saves, [&date](const Entry& save) {
    return !Campaign::IsOwnProject(save.first) && save.second.info.startDate > date;
  });
}

bool CloudGame::HoldsTheSameAs(const CloudGame& other) const {
  const auto isSame = [](const Entry& one, const Entry& two) {
    return one.first == two.first && one.second.IsAsFarAs(two.second);
  };
  return common == other.common && std::ranges::equal(saves, other.saves, isSame) && downloaded == other.downloaded;
}

bool CloudGame::HasDeleted(const Entry& save) const {
  return DeletedSaves::Has(common, save.first, save.second.info);
}

// --- Both sides.

CloudGame CloudGame::BringTogether(const CloudGame& one, const CloudGame& other, const LastShared& before) {
  const auto age = [](const CloudGame& game) {
    const CommonData& data = game.common;
    return std::tuple(data.commonSaveUID != 0, data.commonChangesCounter, game.info.saveDate);
  };
  // A begun game beats one without an id, then the counter decides, then the date: id 5 with 2
  // changes is newer than id 0 with 40. On a full tie, other is taken as the newer.
  const bool isOneNewer = age(one) > age(other);
  const CloudGame &newer = isOneNewer ? one : other, &older = isOneNewer ? other : one;
  CloudGame both = newer;
  CommonData& common = both.common;
  const CommonData& old = older.common;
  if (common.cloudSaveUserID == 0) common.cloudSaveUserID = old.cloudSaveUserID;
  AddMissing(common.customCampaignRatedDifficulty, old.customCampaignRatedDifficulty);
  AddMissing(common.customCampaignRatedRating, old.customCampaignRatedRating);
  AddMissing(common.customCampaignFinished, old.customCampaignFinished);
  // Must be joined before KeepCampaigns, which calls HasDeleted on this merged data and so drops a
  // save that either side deleted.
  AddMissing(common.deletedCampaignsSavesUIDs, old.deletedCampaignsSavesUIDs);
  both.KeepScores(newer, older, before);
  both.KeepCampaigns(newer, older, before);
  return both;
}

// What only one side still has was sent from the other one, unless it is new.
void CloudGame::KeepScores(const CloudGame& newer, const CloudGame& older, const LastShared& before) {
  const NumbersByGuid &one = newer.common.customCampaignResultsForSend,
                      &two = older.common.customCampaignResultsForSend;
  NumbersByGuid& waiting = common.customCampaignResultsForSend;
  waiting.Clear();
  // Say 300 waits on one side only. If LastShared had 300, the other side has sent it and it is
  // dropped; if it had 250, then 300 is new and stays. Where both sides have a score, the higher
  // one stays.
  for (const auto& [side, opposite] : {std::pair(&one, &two), std::pair(&two, &one)})
    for (const auto& [guid, score] : side->Entries())
      if (opposite->Get(guid) || !before.Had(NameOfScore(guid), std::to_string(score))) AddScore(waiting, guid, score);
}

void CloudGame::KeepCampaigns(const CloudGame& newer, const CloudGame& older, const LastShared& before) {
  saves.clear();
  downloaded.clear();
  const std::array sides{std::pair(&newer, &older), std::pair(&older, &newer)};
  std::map<std::string, const CloudGame*> players;  // whose save stays, by campaign
  // The newer side goes first and a later save must be further to replace its own, so a tie stays
  // with the newer side.
  for (const auto& [side, opposite] : sides)
    for (const Entry& save : side->saves) {
      const auto known = saves.find(save.first);
      if (HasDeleted(save) || (known != saves.end() && !save.second.IsFurtherThan(known->second))) continue;
      saves[save.first] = save.second;
      players[save.first] = side;
    }
  for (const auto& [side, opposite] : sides)
    for (const auto& [id, project] : side->downloaded) {
      // A played campaign takes its project from the side whose save stays, so that the two fit
      // together, or else from the only side that has it. For an unplayed one, say text A was
      // shared before: if the other side has none, A is dropped; if it has a new B, then B stays
      // and A goes.
      const auto player = players.find(id);
      const auto other = opposite->downloaded.find(id);
      const bool isOnlyHere = other == opposite->downloaded.end();
      // One that nobody plays may have been removed on the other side, or replaced by another version.
      const bool stays = player != players.end()
                             ? player->second == side || isOnlyHere
                             : !before.Had(id, project) || (!isOnlyHere && other->second == project);
      // An earlier entry is not overwritten, so of two new versions the newer side's stays.
      if (stays) downloaded.emplace(id, project);
    }
  ListCampaigns();
}

// Ids without an entry go first, then missing ones are appended, so the rest keep their order: a,
// b, c with entries for a, c and d become a, c, d.
void CloudGame::ListCampaigns() {
  const auto list = [](std::vector<std::string>& ids, const auto& campaigns) {
    std::erase_if(ids, [&campaigns](const std::string& id) { return !campaigns.contains(id); });
    for (const auto& campaign : campaigns)
      if (!Contains(ids, campaign.first)) ids.push_back(campaign.first);
  };
  list(common.startedCampaignsIds, saves);
  list(common.downloadedCampaignsIds, downloaded);
}

// Adds just the finished campaigns and the waiting scores of player, the higher one where both
// have a score.
void CloudGame::KeepResults(const CommonData& player) {
  AddMissing(common.customCampaignFinished, player.customCampaignFinished);
  for (const auto& [guid, score] : player.customCampaignResultsForSend.Entries())
    AddScore(common.customCampaignResultsForSend, guid, score);
}

// Scores get names such as "score 42", which sets them apart from the project ids in the same map.
// The score itself is the value, so a changed one no longer matches what was shared.
LastShared::Things CloudGame::GetThings() const {
  LastShared::Things things = downloaded;
  for (const auto& [guid, score] : common.customCampaignResultsForSend.Entries())
    things[NameOfScore(guid)] = std::to_string(score);
  return things;
}

}  // namespace game
