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
#include "state/saves/CloudProgress.h"
#include "state/saves/CloudProjects.h"
#include "state/saves/GameOwner.h"
#include "state/saves/SaveIdentity.h"
#include "universe/galaxy/MapText.h"

namespace game {
namespace {

using engine::Json;
using engine::JsonText;

constexpr std::string_view kGameplay = "gameplay";
constexpr std::string_view kCommon = "common";
constexpr std::string_view kCampaign = "SaveLogic_";

// What is stored for some ids under their keys.
template <class Key>
std::map<std::string, std::string> Stored(const std::vector<std::string>& ids, Key key) {
  std::map<std::string, std::string> found;
  for (const std::string& id : ids)
    if (SaveWrapper::HasKey(key(id))) found[id] = SaveWrapper::GetString(key(id));
  return found;
}

std::string CampaignKey(const std::string& id) {
  return Player::GetSaveKey(id);
}

ValStringUIntInt IdentityOf(const std::string& id, const std::string& save) {
  const CampaignSaveInfo info = Player::GetSaveInfo(save);
  return {id, info.saveUID, info.changesCounter};
}

// The gameplay save as it can be taken over: all of it, or nothing.
struct Gameplay {
  Json members = Json::object();
  std::map<std::string, std::string> projects;  // decoded, by their keys
};

std::optional<Gameplay> ReadGameplay(const std::string& text) {
  Gameplay read;
  if (engine::Trim(text).empty()) return read;
  std::optional<Json> json = engine::ParseJson(text);
  if (!json || !json->is_object()) return std::nullopt;
  std::vector<std::string> campaigns;
  for (const auto& [name, value] : json->items()) {
    if (!value.is_string()) return std::nullopt;
    if (name.starts_with(kCampaign)) campaigns.push_back(value.get<std::string>());
    if (!name.starts_with(kProjectKeyPrefix)) continue;
    std::optional<std::string> project = engine::Crypto::FromBase64(value.get<std::string>());
    if (!project) return std::nullopt;
    read.projects[name] = std::move(*project);
  }
  const std::string common = JsonText(*json, kCommon);
  const bool isEmpty = common.empty() && campaigns.empty();
  if (!isEmpty && !Player::CanReadCommonSave(common)) return std::nullopt;
  if (!std::ranges::all_of(campaigns, Player::CanReadSave)) return std::nullopt;
  read.members = std::move(*json);
  return read;
}

// The caller loads the game anew.
void TakeOver(const Gameplay& gameplay) {
  SaveWrapper::SetString(Player::GetCommonSaveKey(), JsonText(gameplay.members, kCommon));
  for (const auto& [key, project] : gameplay.projects) SaveWrapper::SetString(key, project);
  SaveWrapper::Save();
  Player::commonDataInitialized = false;
  Player::LoadCommon();

  std::erase_if(Player::cdata.startedCampaignsIds, [&gameplay](const std::string& id) {
    const std::string key = CampaignKey(id);
    if (gameplay.members.contains(key)) {
      SaveWrapper::SetString(key, JsonText(gameplay.members, key));
      return false;
    }
    SaveWrapper::DeleteKey(key);
    Player::RaiseCommonChangesCounter(false);
    return true;
  });
  std::erase_if(Player::cdata.downloadedCampaignsIds, [](const std::string& id) {
    if (SaveWrapper::HasKey(ProjectKey(id))) return false;
    Player::RaiseCommonChangesCounter(false);
    return true;
  });
  Player::SaveCommon();
  SaveWrapper::Save();
}

// What this device had before the cloud's saves took its place, and what of it is worth keeping.
class LocalSaves {
 public:
  LocalSaves()
      : common_(Player::cdata),
        saves_(Stored(common_.startedCampaignsIds, CampaignKey)),
        downloaded_(Stored(common_.downloadedCampaignsIds, ProjectKey)) {
    for (const std::string& id : common_.startedCampaignsIds)
      if (std::string ship = FlownShip::GetText(id); !ship.empty()) flownShips_[id] = std::move(ship);
  }

  bool MergeBack() {  // false when nothing was
    const CommonData& cloud = Player::cdata;
    if (common_.cloudSaveUserID != cloud.cloudSaveUserID || common_.commonSaveUID != cloud.commonSaveUID) return false;
    KeepResults();
    const std::vector<std::string> cloudCampaigns = cloud.startedCampaignsIds;
    for (const std::string& id : common_.startedCampaignsIds) {
      if (!saves_.contains(id)) continue;
      if (Campaign::IsOwnProject(id)) {
        if (Contains(cloudCampaigns, id)) KeepOwnTest(id);
      } else if (Contains(cloudCampaigns, id)) {
        KeepIfBetter(id);
      } else {
        RestoreUnlessDeleted(id);
      }
      KeepFlownShip(id);
    }
    return hasChanged_;
  }

 private:
  // Of campaigns that were finished here. Those that wait are sent from here, so the cloud need not hear of them.
  void KeepResults() {
    for (const int64_t guid : common_.customCampaignFinished) Player::AddFinishedCustomCampaign(guid);
    NumbersByGuid& waiting = Player::cdata.customCampaignResultsForSend;
    for (const auto& [guid, score] : common_.customCampaignResultsForSend.Entries())
      waiting.Set(guid, std::max(score, waiting.Get(guid).value_or(score)));
  }

  // Another device's test is no later state of this one's. That makes no difference to tell the cloud of, or two
  // devices would do so in turn for ever.
  void KeepOwnTest(const std::string& id) {
    const uint32_t cloud = IdentityOf(id, SaveWrapper::GetString(CampaignKey(id))).uval;
    if (cloud != IdentityOf(id, saves_[id]).uval) SaveWrapper::SetString(CampaignKey(id), saves_[id]);
  }

  void KeepIfBetter(const std::string& id) {
    const CampaignSaveInfo cloud = Player::GetCampaignSaveInfo(id), local = Player::GetSaveInfo(saves_[id]);
    if (cloud.saveUID != local.saveUID || !CloudProgress::IsFurtherOn(local, cloud)) return;
    if (Player::IsTypeDownloadedSocialCampaignId(id)) {
      const bool isSameCampaign = downloaded_.contains(id) && Contains(Player::cdata.downloadedCampaignsIds, id) &&
                                  SaveWrapper::GetString(ProjectKey(id)) == downloaded_[id];
      if (!isSameCampaign) return;
    }
    SaveWrapper::SetString(CampaignKey(id), saves_[id]);
    Changed("merged better campaign", id);
  }

  void RestoreUnlessDeleted(const std::string& id) {
    CommonData& data = Player::cdata;
    const ValStringUInt playthrough{id, IdentityOf(id, saves_[id]).uval};
    const std::vector<ValStringUInt>& deleted = data.deletedCampaignsSavesUIDs;
    if (std::ranges::find(deleted, playthrough) != deleted.end()) return;
    if (Player::IsTypeDownloadedSocialCampaignId(id)) {
      if (!downloaded_.contains(id)) return;
      if (!Contains(data.downloadedCampaignsIds, id)) data.downloadedCampaignsIds.push_back(id);
      SaveWrapper::SetString(ProjectKey(id), downloaded_[id]);
    }
    SaveWrapper::SetString(CampaignKey(id), saves_[id]);
    data.startedCampaignsIds.push_back(id);
    Changed("restored local campaign", id);
  }

  void KeepFlownShip(const std::string& id) {
    if (!flownShips_.contains(id)) return;
    const uint32_t now = IdentityOf(id, SaveWrapper::GetString(CampaignKey(id))).uval;
    if (now == IdentityOf(id, saves_[id]).uval) FlownShip::SetText(id, flownShips_[id]);
  }

  void Changed(std::string_view what, const std::string& id) {
    hasChanged_ = true;
    if (DevLog::active) DevLog::Log(fmt::format("Player: ImportCloudSave {} id={}", what, id));
  }

  const CommonData common_;
  std::map<std::string, std::string> saves_, downloaded_, flownShips_;  // by campaign id
  bool hasChanged_ = false;
};

Json ParseGameplay(const std::string& text) {
  Json json = engine::ParseJson(text).value_or(Json::object());
  return json.is_object() ? json : Json::object();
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

std::string CloudExchange::ExportGameplayCloudSave() {
  Player::LoadCommon();
  Json gameplay = Json::object();
  if (Player::HasCommonSave()) {
    const bool lacksAccount =
        GetSaveCloudUserId() == 0 && CloudSave_UserSession::logged_account_id != 0 && !GameOwner::HasOtherGameInCloud();
    if (lacksAccount || !Player::CanReadCommonSave(SaveWrapper::GetString(Player::GetCommonSaveKey())))
      Player::SaveCommon();
    gameplay[kCommon] = SaveWrapper::GetString(Player::GetCommonSaveKey());
  } else {
    gameplay[kCommon] = Player::GetCommonSaveString(true);
  }
  for (const std::string& id : Player::cdata.startedCampaignsIds)
    if (Player::HasSave(id) && !SaveIdentity::IsKeptAsUnreadable(CampaignKey(id)))
      gameplay[CampaignKey(id)] = SaveWrapper::GetString(CampaignKey(id));
  for (const std::string& id : Player::cdata.downloadedCampaignsIds) {
    const std::string key = ProjectKey(id);
    if (SaveWrapper::HasKey(key)) gameplay[key] = engine::Crypto::ToBase64(SaveWrapper::GetString(key));
  }
  return engine::WriteJson(gameplay);
}

bool CloudExchange::ImportCloudSave(const CloudSave_Saves& saves) {
  const std::optional<Gameplay> gameplay = ReadGameplay(saves.GetSave(kGameplay));
  if (!gameplay) {
    engine::Log::Error("The cloud's saves are damaged; those on this device stay as they are");
    return false;
  }

  const engine::Store::Together together;  // a process that ends half-way keeps the old saves
  Player::LoadCommon();
  LocalSaves local;
  const CloudProjects projects(saves);
  Player::DeleteAllSaves(false);
  projects.StoreTexts();
  TakeOver(*gameplay);
  if (DevLog::active) {
    DevLog::Log(fmt::format("Player: ImportCloudSave commonChangesCounter={} {}", Player::cdata.commonChangesCounter,
                            GetSavePreview(saves, false)));
  }
  projects.StoreLists();
  if (local.MergeBack() || projects.ChangesCloud()) Player::RaiseCommonChangesCounter(false);
  Player::SaveCommon();
  Campaign::ReloadSocial();
  Player::Load();  // or the next save would write the cloud's state over what was kept
  return true;
}

std::optional<CloudSave_Saves> CloudExchange::PrepareUpload(const CloudSave_Saves& cloud, bool mayChangeProjects) {
  const engine::Store::Together together;
  const CloudProjects projects(cloud);
  if (projects.AreOfOtherPlayer()) return std::nullopt;
  if (projects.ChangesDevice()) {
    if (!mayChangeProjects) return std::nullopt;
    projects.StoreTexts();
    projects.StoreLists();
    Player::SaveCommon();
    Campaign::ReloadSocial();
  }
  CloudProjects::NameTexts(cloud);
  return ExportCloudSave();
}

void CloudExchange::ImportGameplayCloudSave(const std::string& cloudSave) {
  if (const std::optional<Gameplay> gameplay = ReadGameplay(cloudSave)) {
    TakeOver(*gameplay);
    Player::Load();
  } else {
    engine::Log::Error("The cloud's saves are damaged");
  }
}

CompareSaveResult CloudExchange::CompareSave(const CloudSave_Saves& saves1, const CloudSave_Saves& saves2) {
  const std::string text1(engine::Trim(saves1.GetSave(kGameplay))), text2(engine::Trim(saves2.GetSave(kGameplay)));
  if (text1 == text2) return CompareSaveResult::Equal;
  if (text1.empty()) return CompareSaveResult::Worse;
  if (text2.empty()) return CompareSaveResult::Better;

  const CloudProgress progress1(text1), progress2(text2);
  const CommonSaveInfo &common1 = progress1.GetCommon(), &common2 = progress2.GetCommon();
  if (common1.cloudSaveUserID != common2.cloudSaveUserID && common1.cloudSaveUserID && common2.cloudSaveUserID)
    return CompareSaveResult::ConflictPlayers;
  if (common1.commonSaveUID != common2.commonSaveUID) {
    if (common1.commonSaveUID == 0) return CompareSaveResult::Worse;
    return common2.commonSaveUID == 0 ? CompareSaveResult::Better : CompareSaveResult::Conflict;
  }
  if (progress1.HasOtherPlaythroughThan(progress2)) return CompareSaveResult::Conflict;
  const bool isFurther1 = progress1.IsFurtherThan(progress2), isFurther2 = progress2.IsFurtherThan(progress1);
  if (isFurther1 != isFurther2) return isFurther1 ? CompareSaveResult::Better : CompareSaveResult::Worse;
  if (common1.changesCounter == common2.changesCounter) return CompareSaveResult::Equal;
  return common1.changesCounter > common2.changesCounter ? CompareSaveResult::Better : CompareSaveResult::Worse;
}

std::string CloudExchange::GetSavePreview(const CloudSave_Saves& saves, bool includeDevice) {
  const Json gameplay = ParseGameplay(saves.GetSave(kGameplay));
  std::vector<std::pair<uint64_t, std::string>> entries;  // by the size of the campaign's number on the server
  for (const auto& [key, value] : gameplay.items()) {
    if (!key.starts_with(kCampaign) || !value.is_string()) continue;
    const std::string id = key.substr(kCampaign.size());
    const CampaignSaveInfo info = Player::GetSaveInfo(value.get<std::string>());
    std::string name = Player::IsTypeDownloadedSocialCampaignId(id) ? "" : CampaignLocalization::GetName(id);
    if (name.empty()) name = info.name;
    const int64_t guid = Player::GetCampaignCloudGuid(id).value_or(0);
    entries.emplace_back(guid < 0 ? 0 - uint64_t(guid) : uint64_t(guid),
                         "<b>" + engine::ReplaceAll(name, "<", "‹") + "</b>\n" + MapText::GetDayTimeText(info.time));
  }
  std::ranges::stable_sort(entries, {}, &std::pair<uint64_t, std::string>::first);

  std::string preview;
  if (includeDevice) preview = Player::GetCommonSaveInfo(JsonText(gameplay, kCommon)).deviceModel;
  if (entries.empty()) return preview + (preview.empty() ? "" : "\n\n") + Trl::Get("tCloudInfoNoCampaigns");
  for (const auto& [number, entry] : entries) preview += (preview.empty() ? "" : "\n\n") + entry;
  return preview;
}

void CloudExchange::DeleteSaveOnRegisterNewCloudAccount() {
  Player::DeleteAllSaves(false);
}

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
