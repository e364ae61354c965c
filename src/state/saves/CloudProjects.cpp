#include "state/saves/CloudProjects.h"

#include <nlohmann/json.hpp>

#include "core/services/DevLog.h"
#include "core/services/ProjectKey.h"
#include "core/services/SaveWrapper.h"
#include "data/Crypto.h"
#include "data/Json.h"
#include "editor/projects/Project.h"
#include "online/cloud/CloudSave_Game.h"
#include "online/cloud/CloudSave_Saves.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "state/player/Player.h"

namespace game {
namespace {

using engine::Crypto;
using engine::Json;

constexpr const char* kSeenKey = "CloudSave_projects";

// The ids and texts of the projects in a set of saves. An id becomes a field of the common save.
std::vector<std::pair<std::string, std::string>> ProjectsIn(const CloudSave_Saves& saves) {
  std::vector<std::pair<std::string, std::string>> found;
  for (int i = 0; i < saves.GetSavesCount(); ++i) {
    const std::string& name = saves.GetSaveName(i);
    if (!name.starts_with(kProjectKeyPrefix) || name.find(';') != name.npos) continue;
    const std::string id = name.substr(kProjectKeyPrefix.size());
    if (!id.empty() && !Player::IsTypeDownloadedSocialCampaignId(id)) found.emplace_back(id, saves.GetSave(i));
  }
  return found;
}

CommonData CommonDataIn(const CloudSave_Saves& saves) {
  const auto gameplay = engine::ReadJson(saves.GetSave(CloudSave_Game::gameplaySaveName));
  return Player::ReadCommonSave(engine::JsonText(*gameplay, "common")).value_or(CommonData());
}

// A project that is made again stays on the list of deleted ones.
std::vector<std::string> DeletedOnes(const CommonData& data) {
  std::vector<std::string> ids = data.deletedEditorCampaignsIds;
  std::erase_if(ids, [&data](const std::string& id) { return Contains(data.editorCampaignsIds, id); });
  return ids;
}

}  // namespace

CloudProjects::CloudProjects(const CloudSave_Saves& cloud) {
  Player::LoadCommon();
  const CommonData &here = Player::cdata, there = CommonDataIn(cloud);
  deletedThere_ = DeletedOnes(there);
  std::map<std::string, std::string> local;
  areOfOtherPlayer_ =
      here.cloudSaveUserID != 0 && there.cloudSaveUserID != 0 && here.cloudSaveUserID != there.cloudSaveUserID;
  if (!areOfOtherPlayer_) {
    seen_ = ReadSeen();
    deletedHere_ = DeletedOnes(here);
    for (const std::string& id : here.editorCampaignsIds) local[id] = ProjectUtility::GetProjectData(id);
  }
  const auto inCloud = ProjectsIn(cloud);
  const std::map<std::string, std::string> remote(inCloud.begin(), inCloud.end());
  for (const std::string& id : here.editorCampaignsIds)
    if (local.contains(id)) Decide(id, local[id], remote.contains(id) ? remote.at(id) : "");
  for (const auto& [id, text] : inCloud)
    if (!local.contains(id)) Decide(id, "", text);
}

void CloudProjects::Decide(const std::string& id, const std::string& here, const std::string& there) {
  if (here.empty() && there.empty()) return;
  std::vector<std::string>& seen = seen_[id];
  const std::string digestThere = there.empty() ? "" : Crypto::Md5(there);
  const auto hadBoth = [&seen](const std::string& digest) { return !seen.empty() && seen.front() == digest; };
  const bool isUnchangedHere = !here.empty() && hadBoth(Crypto::Md5(here));

  if (there.empty()) {
    if (isUnchangedHere && Contains(deletedThere_, id)) {
      changesDevice_ = true;
      return;
    }
    changesCloud_ = true;
    return Keep(id, here);
  }
  if (here.empty() && hadBoth(digestThere) && Contains(deletedHere_, id)) {
    changesCloud_ = true;
    return;
  }
  const auto known = std::ranges::find(seen, digestThere);
  if (here == there || (!here.empty() && known != seen.end())) {
    changesCloud_ = changesCloud_ || here != there;
    Keep(id, here);
  } else {
    changesDevice_ = true;
    if (!here.empty() && !isUnchangedHere) KeepAsOwnProject(here);
    Keep(id, there);
  }
  seen.erase(seen.begin(), known);  // what was sent after it may still arrive
  if (seen.empty()) seen.push_back(digestThere);
}

void CloudProjects::Keep(const std::string& id, const std::string& text) {
  ids_.push_back(id);
  texts_[id] = text;
}

void CloudProjects::KeepAsOwnProject(const std::string& text) {
  const ProjectUtility::Copy copy = ProjectUtility::CopyFromThisDevice(text);
  if (DevLog::active) DevLog::Log("Player: changed on two devices, kept as a project of its own id=" + copy.id);
  changesCloud_ = true;
  Keep(copy.id, copy.text);
}

void CloudProjects::StoreTexts() const {
  for (const auto& [id, text] : texts_) SaveWrapper::SetString(ProjectKey(id), text);
  WriteSeen(seen_);
}

void CloudProjects::StoreLists() const {
  CommonData& data = Player::cdata;
  const auto add = [](Ids& list, const Ids& ids) {
    for (const std::string& id : ids)
      if (!Contains(list, id)) list.push_back(id);
  };
  for (const std::string& id : data.editorCampaignsIds)
    if (!texts_.contains(id)) SaveWrapper::DeleteKey(ProjectKey(id));
  std::erase_if(data.editorCampaignsIds, [this](const std::string& id) { return !texts_.contains(id); });
  add(data.editorCampaignsIds, ids_);
  add(data.deletedEditorCampaignsIds, deletedHere_);
  add(data.deletedEditorCampaignsIds, deletedThere_);
}

// --- What both sides have had.

CloudProjects::Seen CloudProjects::ReadSeen() {
  Seen seen;
  const auto stored = engine::ReadJson(SaveWrapper::GetString(kSeenKey));
  const std::string account = std::to_string(CloudSave_UserSession::logged_account_id);
  for (const auto& [id, digests] : engine::JsonMembers(engine::JsonMember(*stored, account)))
    for (const Json& digest : engine::JsonItems(digests)) seen[id].push_back(engine::JsonAsText(digest));
  return seen;
}

void CloudProjects::WriteSeen(const Seen& seen) {
  Json projects = Json::object();
  for (const auto& [id, digests] : seen)
    if (!digests.empty()) projects[id] = digests;
  const std::string account = std::to_string(CloudSave_UserSession::logged_account_id);
  SaveWrapper::SetString(kSeenKey, engine::WriteJson({{account, projects}}));
}

void CloudProjects::OnReceived(const CloudSave_Saves& cloud) {
  Seen seen = ReadSeen();
  for (const auto& [id, text] : ProjectsIn(cloud))
    if (ProjectUtility::GetProjectData(id) == text) seen[id] = {Crypto::Md5(text)};
  WriteSeen(seen);
  SaveWrapper::Save();
}

void CloudProjects::OnSending(const CloudSave_Saves& saves) {
  Seen seen = ReadSeen();
  for (const auto& [id, text] : ProjectsIn(saves)) {
    std::vector<std::string>& digests = seen[id];
    if (digests.empty()) digests.emplace_back();
    std::string digest = Crypto::Md5(text);
    if (!Contains(digests, digest)) digests.push_back(std::move(digest));
  }
  WriteSeen(seen);
  SaveWrapper::Save();
}

void CloudProjects::OnSent(const CloudSave_Saves& saves) {
  Seen seen;
  for (const auto& [id, text] : ProjectsIn(saves)) seen[id] = {Crypto::Md5(text)};
  WriteSeen(seen);
  SaveWrapper::Save();
}

void CloudProjects::Forget() {
  SaveWrapper::DeleteKey(kSeenKey);
}

}  // namespace game
