/*
 * Lists what a player has, on this device or in a cloud save, as a map from a description to an
 * amount. OnThisDevice and In both hand AddGame a function that reads a save by its key, so the
 * same rules apply to either place, and AddProject adds the words of the workshop. The two maps
 * can be compared because equal things get equal keys.
 */
#include "online/Belongings.h"

#include <functional>

#include "base/Text.h"
#include "core/services/ProjectKey.h"
#include "core/services/SaveWrapper.h"
#include "data/Crypto.h"
#include "data/Json.h"
#include "editor/projects/Project.h"
#include "logic/campaigns/Campaign.h"
#include "state/player/Player.h"

namespace game {
namespace {

using ReadSave = std::function<std::string(const std::string& key)>;

std::string TextOf(const std::string& project, std::string_view member) {
  return engine::JsonText(engine::JsonMember(*engine::ReadJson(project), "ld"), member);
}

// Words are keys, so one that occurs in several projects counts once. A copy's name is cut before
// its first " (": "Tale 3 (x)" becomes "copy of Tale 3".
void AddProject(const std::string& text, Belongings::Things& things) {
  const std::string words = TextOf(text, "tl");
  for (const std::string_view word : engine::Split(words, ' '))
    if (!word.empty()) things[Belongings::kWord + std::string(word)] = {};
  const std::string name = TextOf(text, "n");
  if (ProjectUtility::IsCopy(name)) things[Belongings::kCopy + name.substr(0, name.find(" ("))] = {};
}

// A save that cannot be read counts as an empty one.
CommonData CommonDataFrom(const std::string& save) {
  return Player::ReadCommonSave(save).value_or(CommonData());
}

void AddGame(const CommonData& common, const ReadSave& read, Belongings::Things& things) {
  const auto add = [&things](const char* what, int64_t guid, int number) {
    things[fmt::format("{}{}", what, guid)] = {number, 0};
  };
  for (const std::string& id : common.startedCampaignsIds) {
    const CampaignSaveInfo info = Player::GetSaveInfo(read(Player::GetSaveKey(id)));
    // A downloaded campaign needs its project too; without that text its flight is left out.
    const bool canBePlayed = !Player::IsTypeDownloadedSocialCampaignId(id) || !read(ProjectKey(id)).empty();
    if (info.saveUID != 0 && canBePlayed && !Campaign::IsOwnProject(id))
      things[fmt::format("{}{} of {}", Belongings::kFlight, id, info.saveUID)] = {info.time, info.changesCounter};
  }
  // The member "tl" is read as a number here, the version; a missing text gives 0.
  for (const std::string& id : common.downloadedCampaignsIds)
    add(Belongings::kDownload, Player::GetCampaignCloudGuid(id).value_or(0),
        std::atoi(TextOf(read(ProjectKey(id)), "tl").c_str()));
  // Finished campaigns and votes count by being there, so a changed rating makes no difference.
  for (const int64_t guid : common.customCampaignFinished) add("finished ", guid, 0);
  for (const auto& [guid, rating] : common.customCampaignRatedRating.Entries()) add("vote ", guid, 0);
  for (const auto& [guid, score] : common.customCampaignResultsForSend.Entries()) add(Belongings::kScore, guid, score);
}

}  // namespace

Belongings::Things Belongings::OnThisDevice() {
  Belongings::Things things;
  const CommonData common = CommonDataFrom(SaveWrapper::GetString(Player::GetCommonSaveKey()));
  AddGame(
      common, [](const std::string& key) { return SaveWrapper::GetString(key); }, things);
  for (const std::string& id : common.editorCampaignsIds) AddProject(ProjectUtility::GetProjectData(id), things);
  return things;
}

Belongings::Things Belongings::In(const CloudSave_Saves& cloud) {
  Belongings::Things things;
  const auto game = engine::ReadJson(cloud.GetSave("gameplay"));
  // Projects inside the gameplay save are Base64. Text that cannot be decoded becomes "", the same
  // as a missing project.
  const auto read = [&game](const std::string& key) {
    const std::string text = engine::JsonText(*game, key);
    return key.starts_with(kProjectKeyPrefix) ? engine::Crypto::FromBase64(text).value_or("") : text;
  };
  AddGame(CommonDataFrom(read("common")), read, things);
  // Workshop projects are separate saves in the cloud, and are read as they are.
  for (int i = 0; i < cloud.GetSavesCount(); ++i)
    if (cloud.GetSaveName(i).starts_with(kProjectKeyPrefix)) AddProject(cloud.GetSave(i), things);
  return things;
}

std::string Belongings::OtherFlight(const std::string& flight, const Belongings::Things& things) {
  if (!flight.starts_with(kFlight)) return "";
  // "flight 4 of 28816" is cut to "flight 4 of ". The map is sorted, so flights of that campaign
  // stand together from lower_bound on, and the space after the number keeps campaign 40 out.
  const std::string campaign = flight.substr(0, flight.rfind(' ') + 1);
  for (auto other = things.lower_bound(campaign); other != things.end() && other->first.starts_with(campaign); ++other)
    if (other->first != flight) return other->first;
  return "";
}

}  // namespace game
