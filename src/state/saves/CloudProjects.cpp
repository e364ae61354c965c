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
#include "state/player/Player.h"
#include "state/saves/ProjectPast.h"

namespace game {
namespace {

using engine::Crypto;

constexpr const char* kSharedKey = "CloudSave_projects";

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
    shared_ = ReadShared();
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
  if (there.empty() && Contains(deletedThere_, id) && HadBoth(id, here)) {
    changesDevice_ = true;
    return;
  }
  if (here.empty() && Contains(deletedHere_, id) && HadBoth(id, there)) {
    changesCloud_ = true;
    return;
  }
  const Newer newer = Compare(id, here, there);
  if (newer == Newer::both) KeepAsOwnProject(here);
  if (here != there) (newer == Newer::here ? changesCloud_ : changesDevice_) = true;
  Keep(id, newer == Newer::here ? here : there);
  if (!there.empty()) shared_[id] = Crypto::Md5(there);
}

CloudProjects::Newer CloudProjects::Compare(const std::string& id, const std::string& here,
                                            const std::string& there) const {
  if (here == there || there.empty()) return Newer::here;
  if (here.empty()) return Newer::there;
  const ProjectPast pastHere(here), pastThere(there);
  if (pastHere.Holds(pastThere)) return Newer::here;
  if (pastThere.Holds(pastHere)) return Newer::there;
  if (pastHere.IsRelatedTo(pastThere)) return Newer::both;
  return HadBoth(id, there) ? Newer::here : HadBoth(id, here) ? Newer::there : Newer::both;
}

bool CloudProjects::HadBoth(const std::string& id, const std::string& text) const {
  const auto shared = shared_.find(id);
  return shared != shared_.end() && shared->second == Crypto::Md5(text);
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
  WriteShared(shared_);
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

void CloudProjects::NameTexts(const CloudSave_Saves& cloud) {
  for (const std::string& id : Player::GetEditorCampaignsIds()) {
    const std::string text = ProjectUtility::GetProjectData(id);
    if (text != cloud.GetSave(ProjectKey(id))) SaveWrapper::SetString(ProjectKey(id), ProjectPast::WithName(text));
  }
}

// --- What both sides have had.

CloudProjects::Digests CloudProjects::ReadShared() {
  Digests shared;
  const auto stored = engine::ReadJson(SaveWrapper::GetString(kSharedKey));
  for (const auto& [id, digest] : engine::JsonMembers(*stored)) {
    if (digest.is_string()) shared[id] = engine::JsonAsText(digest);
    // An older version wrote the number of an account here, and below it lists that begin with the digest.
    for (const auto& [project, digests] : engine::JsonMembers(digest))
      if (digests.is_array() && !digests.empty()) shared[project] = engine::JsonAsText(digests.front());
  }
  return shared;
}

void CloudProjects::WriteShared(const Digests& shared) {
  SaveWrapper::SetString(kSharedKey, engine::WriteJson(shared));
  SaveWrapper::Save();
}

void CloudProjects::OnEqual(const CloudSave_Saves& saves) {
  Digests shared;
  for (const auto& [id, text] : ProjectsIn(saves)) shared[id] = Crypto::Md5(text);
  WriteShared(shared);
}

void CloudProjects::Forget() {
  SaveWrapper::DeleteKey(kSharedKey);
}

}  // namespace game
