/*
 * Turns the device's saves into one set for the cloud, and brings such a set together with the
 * device's. BothSides parses each side into a CloudGame and works out what the device and the
 * cloud should hold; ImportCloudSave, LacksSavesOf and MakeUpload decide through it. An import
 * checks the cloud's texts, writes the merged game with TakeOver, then lets LastShared learn what
 * the sides hold, by which the next merge tells a removed project from a new one.
 */
#include "state/saves/CloudExchange.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "base/Text.h"
#include "core/services/DevLog.h"
#include "core/services/ProjectKey.h"
#include "core/services/SaveWrapper.h"
#include "core/services/Trl.h"
#include "data/Crypto.h"
#include "data/Json.h"
#include "data/Store.h"
#include "editor/projects/Project.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/CampaignLocalization.h"
#include "online/cloud/CloudSave_Saves.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "state/player/FlownShip.h"
#include "state/player/Player.h"
#include "state/saves/CloudGame.h"
#include "state/saves/CloudProjects.h"
#include "state/saves/GameOwner.h"
#include "state/saves/SaveIdentity.h"
#include "universe/galaxy/MapText.h"

namespace game {
namespace {

constexpr std::string_view kGameplay = "gameplay";
constexpr std::string_view kCommon = "common";

std::string CampaignKey(const std::string& id) {
  return Player::GetSaveKey(id);
}

// This device's saves and the cloud's, and what becomes of them.
class BothSides {
 public:
  // The order of the fields below matters: projects is built from there.common, so there must be
  // declared before it. Building here runs an export, which loads the common data and may save it
  // anew.
  explicit BothSides(const CloudSave_Saves& cloud)
      : here(Player::ExportGameplayCloudSave()), there(cloud.GetSave(kGameplay)), projects(cloud, there.common) {
    here.info.currentCampaign = Campaign::GetPlayedId();
  }

  // Of those the player keeps one. Two playthroughs of a campaign are no such matter: all but that is brought together.
  bool AreTwoGames() const {
    // An id of 0 is a game not begun and conflicts with nothing: 7 and 9 are two games, 7 and 0
    // are not.
    const uint32_t one = here.info.commonSaveUID, other = there.info.commonSaveUID;
    return projects.AreOfOtherPlayer() || (one != other && one != 0 && other != 0);
  }

  // Here isChosen means the cloud's side. Of two games the cloud's replaces the device's without
  // merging; otherwise isChosen only settles which side's save stays where a campaign has two
  // playthroughs.
  CloudGame ForDevice(bool isChosen) const {
    CloudGame game = AreTwoGames() ? Listed(there) : isChosen ? PreferThere() : PreferHere();
    // Whoever takes the place of nobody's game has played that.
    if (AreTwoGames() && here.common.cloudSaveUserID == 0) game.KeepResults(here.common);
    // Another device's test of a project is no later state of the one here.
    for (auto& [id, save] : game.saves)
      if (Campaign::IsOwnProject(id) && here.saves.contains(id) && !AreTwoGames()) save = here.saves.at(id);
    return game;
  }

  // Here isChosen means the device's side, the mirror of ForDevice. A damaged cloud save cannot be
  // merged, so the device's game goes up by itself.
  CloudGame ForCloud(bool isChosen) const {
    if (AreTwoGames() || there.isDamaged) return Listed(here);
    return isChosen ? PreferHere() : PreferThere();
  }

  CloudGame here;
  const CloudGame there;
  const CloudProjects projects;

 private:
  // The side not preferred first loses its saves of other playthroughs. Otherwise KeepCampaigns
  // would let the further save win, whichever side it came from.
  CloudGame PreferHere() const { return BringTogether(here, there.WithoutOtherPlaythroughsThan(here)); }
  CloudGame PreferThere() const { return BringTogether(there, here.WithoutOtherPlaythroughsThan(there)); }
  CloudGame BringTogether(const CloudGame& one, const CloudGame& other) const {
    // With differing ids an empty LastShared is used, so what only one side holds counts as new
    // and stays.
    const bool isKnown = here.info.commonSaveUID == there.info.commonSaveUID;  // a cloud that was emptied tells nothing
    return Listed(CloudGame::BringTogether(one, other, isKnown ? LastShared::Read() : LastShared()));
  }
  CloudGame Listed(CloudGame game) const {
    projects.List(game.common);
    return game;
  }
};

// All of it, or nothing.
bool CanTakeOver(const BothSides& sides) {
  // A text equal to the device's own is not tried again. Others go through Player::CanReadSave,
  // which reads them into the running game, so an import must not start in flight.
  const auto isReadable = [&sides](const auto& save) {
    const auto known = sides.here.saves.find(save.first);
    return (known != sides.here.saves.end() && known->second.text == save.second.text) ||
           Player::CanReadSave(save.second.text);
  };
  const auto isBase64 = [](const auto& project) { return engine::Crypto::FromBase64(project.second).has_value(); };
  return !sides.here.isDamaged && !sides.there.isDamaged && std::ranges::all_of(sides.there.downloaded, isBase64) &&
         std::ranges::all_of(sides.there.saves, isReadable);
}

// What this device keeps beside the cloud's saves, or in place of them.
void LogMerged(const BothSides& sides, const CloudGame& game) {
  const auto log = [](const char* what, const std::string& id) {
    DevLog::Log(fmt::format("Player: ImportCloudSave {} campaign id={}", what, id));
  };
  for (const auto& [id, save] : game.saves) {
    if (Campaign::IsOwnProject(id)) continue;
    const auto there = sides.there.saves.find(id);
    if (there == sides.there.saves.end()) {
      log("restored local", id);
    } else if (there->second.info.saveUID == save.info.saveUID && there->second.text != save.text) {
      log("merged better", id);
    }
  }
  for (const std::string& id : game.common.editorCampaignsIds)
    if (!Contains(sides.there.common.editorCampaignsIds, id)) log("restored local social", id);
}

// Makes game the state of the device: drops what it lacks, writes the rest and reloads.
// Player::cdata must still hold the old lists in the first loops, since they tell which keys to
// delete, so it is reloaded only after the new texts are stored.
void TakeOver(const CloudGame& game) {
  for (const std::string& id : Player::cdata.startedCampaignsIds) {
    if (game.saves.contains(id)) continue;
    SaveWrapper::DeleteKey(CampaignKey(id));
    FlownShip::Forget(id);
  }
  for (const std::string& id : Player::cdata.downloadedCampaignsIds)
    if (!game.downloaded.contains(id)) SaveWrapper::DeleteKey(ProjectKey(id));
  for (const auto& [id, save] : game.saves) {
    // Has to be asked before the new text is stored, while the device still has its old save. The
    // ship is forgotten only when the playthrough changes.
    if (Player::GetCampaignSaveInfo(id).saveUID != save.info.saveUID) FlownShip::Forget(id);
    SaveWrapper::SetString(CampaignKey(id), save.text);
  }
  for (const auto& [id, project] : game.downloaded)
    SaveWrapper::SetString(ProjectKey(id), engine::Crypto::FromBase64(project).value_or(""));
  SaveWrapper::SetString(Player::GetCommonSaveKey(), Player::WriteCommonSave(game.common, game.info.currentCampaign));
  Player::commonDataInitialized = false;
  Player::LoadCommon();
  Player::SaveCommon();
  Player::Load();  // or the next save would write the old state over the new one
}

LastShared::Things ThingsIn(const CloudSave_Saves& saves) {
  LastShared::Things things = CloudGame(saves.GetSave(kGameplay)).GetThings();
  things.merge(CloudProjects::GetThings(saves));
  return things;
}

}  // namespace

uint32_t CloudExchange::GetSaveCloudUserId() {
  return GetSaveCloudUserId(SaveWrapper::GetString(Player::GetCommonSaveKey()));
}
uint32_t CloudExchange::GetSaveCloudUserId(const std::string& commonSave) {
  return Player::GetCommonSaveInfo(commonSave).cloudSaveUserID;
}

CloudSave_Saves CloudExchange::ExportCloudSave() {
  Player::LoadCommon();
  CloudSave_Saves saves;
  saves.AddSave(std::string(kGameplay), ExportGameplayCloudSave());
  const CloudSave_Saves& cloud = CloudSave_UserSession::cloudSaves;
  for (const std::string& id : Player::cdata.editorCampaignsIds) {
    const std::string key = ProjectKey(id);
    if (!SaveWrapper::HasKey(key)) continue;
    std::string text = SaveWrapper::GetString(key);
    const bool isInCloud = text == cloud.GetSave(key);  // then its properties are known, too, and it is not read anew
    saves.AddSave(key, std::move(text),
                  isInCloud ? cloud.GetSaveProperties(key) : ProjectUtility::GetSaveCloudProperties(id));
  }
  return saves;
}

// Builds the JSON that CloudGame parses. This can write to the device: SaveCommon runs when the
// stored common save cannot be read, or names no account though one may be logged in.
std::string CloudExchange::ExportGameplayCloudSave() {
  Player::LoadCommon();
  engine::Json gameplay = engine::Json::object();
  if (Player::HasCommonSave()) {
    const bool lacksAccount = GetSaveCloudUserId() == 0 && GameOwner::MayBeAccountLoggedIn();
    if (lacksAccount || !Player::CanReadCommonSave(SaveWrapper::GetString(Player::GetCommonSaveKey())))
      Player::SaveCommon();
    gameplay[kCommon] = SaveWrapper::GetString(Player::GetCommonSaveKey());
  } else {
    gameplay[kCommon] = Player::GetCommonSaveString(true);
  }
  // A save kept as unreadable stays out, or another device's import could fail on it.
  for (const std::string& id : Player::cdata.startedCampaignsIds)
    if (Player::HasSave(id) && !SaveIdentity::IsKeptAsUnreadable(CampaignKey(id)))
      gameplay[CampaignKey(id)] = SaveWrapper::GetString(CampaignKey(id));
  for (const std::string& id : Player::cdata.downloadedCampaignsIds) {
    const std::string key = ProjectKey(id);
    if (SaveWrapper::HasKey(key)) gameplay[key] = engine::Crypto::ToBase64(SaveWrapper::GetString(key));
  }
  return engine::WriteJson(gameplay);
}

bool CloudExchange::ImportCloudSave(const CloudSave_Saves& saves, bool isChosen) {
  const BothSides sides(saves);
  if (!CanTakeOver(sides)) {
    engine::Log::Error("The cloud's saves are damaged; those on this device stay as they are");
    return false;
  }
  // Two games without a choice are no failure: the import returns true and takes nothing over.
  if (sides.AreTwoGames() && !isChosen) return true;
  const engine::Store::Together together;  // a process that ends half-way keeps the old saves
  if (sides.AreTwoGames()) LastShared::Forget();
  sides.projects.Store();
  const CloudGame game = sides.ForDevice(isChosen);
  TakeOver(game);
  // Comes after TakeOver because it exports the device again and must see the merged state.
  LearnWhatIsIn(saves);
  if (DevLog::active) {
    DevLog::Log(fmt::format("Player: ImportCloudSave commonChangesCounter={} {}", Player::cdata.commonChangesCounter,
                            GetSavePreview(saves, false)));
    LogMerged(sides, game);
  }
  return true;
}

// Tries the merge as an import without a choice would and compares the result with the device. Two
// games give false, since such an import would change nothing.
bool CloudExchange::LacksSavesOf(const CloudSave_Saves& cloud) {
  const BothSides sides(cloud);
  if (sides.there.isDamaged) return true;  // the import tells the player
  if (sides.AreTwoGames()) return false;
  return sides.projects.ChangesDevice() || !sides.ForDevice(false).HoldsTheSameAs(sides.here);
}

// Also gives nothing when an upload must wait: two games or a damaged cloud save need isChosen,
// while with another player's projects or damaged saves here even a choice does not help.
std::optional<CloudSave_Saves> CloudExchange::MakeUpload(const CloudSave_Saves& cloud, bool isChosen) {
  const BothSides sides(cloud);
  if (sides.projects.AreOfOtherPlayer() || sides.here.isDamaged) return std::nullopt;
  if ((sides.AreTwoGames() || sides.there.isDamaged) && !isChosen) return std::nullopt;
  const CloudGame game = sides.ForCloud(isChosen);
  // A missing gameplay save is parsed as an empty, undamaged game, which a device with nothing
  // begun could match. HaveSave makes sure that this still leads to an upload.
  const bool isThere = cloud.HaveSave(kGameplay) && game.HoldsTheSameAs(sides.there);
  if (isThere && !sides.projects.ChangesCloud()) return std::nullopt;
  const engine::Store::Together together;
  CloudSave_Saves upload;
  // The device's own text, where it holds all: then the next login need not bring it.
  upload.AddSave(std::string(kGameplay), game.HoldsTheSameAs(sides.here) ? ExportGameplayCloudSave() : game.Write());
  sides.projects.AddTo(upload);
  return upload;
}

void CloudExchange::LearnWhatIsIn(const CloudSave_Saves& cloud) {
  LastShared::Learn(ThingsIn(ExportCloudSave()), ThingsIn(cloud));
}

void CloudExchange::ImportGameplayCloudSave(const std::string& cloudSave) {
  const CloudGame game(cloudSave);
  game.isDamaged ? engine::Log::Error("The cloud's saves are damaged") : TakeOver(game);
}

// Tells how saves1 stands to saves2. Accounts are compared first, then the games' ids, then the
// playthroughs, since progress can be compared only within the same game.
CompareSaveResult CloudExchange::CompareSave(const CloudSave_Saves& saves1, const CloudSave_Saves& saves2) {
  const std::string text1(engine::Trim(saves1.GetSave(kGameplay))), text2(engine::Trim(saves2.GetSave(kGameplay)));
  if (text1 == text2) return CompareSaveResult::Equal;
  if (text1.empty()) return CompareSaveResult::Worse;
  if (text2.empty()) return CompareSaveResult::Better;

  const CloudGame game1(text1), game2(text2);
  const CommonSaveInfo &common1 = game1.info, &common2 = game2.info;
  if (common1.cloudSaveUserID != common2.cloudSaveUserID && common1.cloudSaveUserID && common2.cloudSaveUserID)
    return CompareSaveResult::ConflictPlayers;
  if (common1.commonSaveUID != common2.commonSaveUID) {
    if (common1.commonSaveUID == 0) return CompareSaveResult::Worse;
    return common2.commonSaveUID == 0 ? CompareSaveResult::Better : CompareSaveResult::Conflict;
  }
  if (game1.HasOtherPlaythroughThan(game2)) return CompareSaveResult::Conflict;
  const bool isFurther1 = game1.IsFurtherThan(game2), isFurther2 = game2.IsFurtherThan(game1);
  // When just one side is further in some campaign, it wins whatever the counters say.
  if (isFurther1 != isFurther2) return isFurther1 ? CompareSaveResult::Better : CompareSaveResult::Worse;
  const auto age = [](const CommonSaveInfo& common) { return std::tie(common.changesCounter, common.saveDate); };
  if (!isFurther1 && common1.changesCounter == common2.changesCounter) return CompareSaveResult::Equal;
  // Left are two sides that are each further somewhere, or neither of them with differing
  // counters. The counter decides and the date only breaks a tie: 12 changes against 9 give Better
  // whatever the dates.
  return age(common1) > age(common2) ? CompareSaveResult::Better : CompareSaveResult::Worse;
}

std::string CloudExchange::GetSavePreview(const CloudSave_Saves& saves, bool includeDevice) {
  const CloudGame game(saves.GetSave(kGameplay));
  std::vector<std::pair<uint64_t, std::string>> entries;  // by the size of the campaign's number on the server
  for (const std::string& id : game.common.startedCampaignsIds) {
    const CampaignSaveInfo& info = game.saves.at(id).info;
    std::string name = Player::IsTypeDownloadedSocialCampaignId(id) ? "" : CampaignLocalization::GetName(id);
    if (name.empty()) name = info.name;
    const int64_t guid = Player::GetCampaignCloudGuid(id).value_or(0);
    // The sign is dropped in unsigned arithmetic, which works for the lowest int64_t too: -5
    // becomes 5. A campaign without a number sorts first, as 0. The "<" in a name is replaced so
    // that it cannot be read as part of the bold markup.
    entries.emplace_back(guid < 0 ? 0 - uint64_t(guid) : uint64_t(guid),
                         "<b>" + engine::ReplaceAll(name, "<", "‹") + "</b>\n" + MapText::GetDayTimeText(info.time));
  }
  std::ranges::stable_sort(entries, {}, &std::pair<uint64_t, std::string>::first);

  std::string preview;
  if (includeDevice) preview = game.info.deviceModel;
  if (entries.empty()) return preview + (preview.empty() ? "" : "\n\n") + Trl::Get("tCloudInfoNoCampaigns");
  for (const auto& [number, entry] : entries) preview += (preview.empty() ? "" : "\n\n") + entry;
  return preview;
}

void CloudExchange::DeleteSaveOnRegisterNewCloudAccount() {
  Player::DeleteAllSaves(false);
}

// Goes the way of a real import with isChosen at its default of true, so of two games the tested
// one replaces the device's.
void CloudExchange::TestCloudSave(const std::string& save) {
  Player::ResetValues();
  Player::ResetCommonValues();
  CloudSave_Saves saves;
  saves.AddSave(std::string(kGameplay), save);
  ImportCloudSave(saves);
  Player::LoadCommon();
  Player::ResetValues();
  Player::Load();
}

}  // namespace game
