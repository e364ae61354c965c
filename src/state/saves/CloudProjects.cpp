/*
 * The constructor gathers both sides' projects and decides about each id, which fills the texts to
 * keep and tells which side would change. List, Store and AddTo then carry this result into a
 * common save, this device's store and an upload. A project changed on both sides goes through the
 * decision a second time as a copy under its own id. What is not among the kept texts is dropped
 * by List and Store.
 */
#include "state/saves/CloudProjects.h"

#include "core/services/DevLog.h"
#include "core/services/ProjectKey.h"
#include "core/services/SaveWrapper.h"
#include "editor/projects/Project.h"
#include "state/player/Player.h"
#include "state/saves/ProjectPast.h"

namespace game {
namespace {

// A project that is made again stays on the list of deleted ones.
std::vector<std::string> DeletedOnes(const CommonData& data) {
  std::vector<std::string> ids = data.deletedEditorCampaignsIds;
  std::erase_if(ids, [&data](const std::string& id) { return Contains(data.editorCampaignsIds, id); });
  return ids;
}

}  // namespace

// An id becomes a field of the common save.
LastShared::Things CloudProjects::GetThings(const CloudSave_Saves& saves) {
  LastShared::Things projects;
  for (int i = 0; i < saves.GetSavesCount(); ++i) {
    const std::string& name = saves.GetSaveName(i);
    if (!name.starts_with(kProjectKeyPrefix) || name.find(';') != name.npos) continue;
    const std::string id = name.substr(kProjectKeyPrefix.size());
    if (!id.empty() && !Player::IsTypeDownloadedSocialCampaignId(id)) projects[id] = saves.GetSave(i);
  }
  return projects;
}

CloudProjects::CloudProjects(const CloudSave_Saves& cloud, const CommonData& there)
    : cloud_(cloud), there_(GetThings(cloud)) {
  // Must come first, as the lists of cdata are read right below.
  Player::LoadCommon();
  const CommonData& here = Player::cdata;
  deletedThere_ = DeletedOnes(there);
  // An id of 0 means that no owner is known, so 0 here and 7 there are still brought together; 3
  // and 7 are not.
  areOfOtherPlayer_ =
      here.cloudSaveUserID != 0 && there.cloudSaveUserID != 0 && here.cloudSaveUserID != there.cloudSaveUserID;
  // Of another player's cloud nothing here is compared: here_ stays empty, so each cloud project
  // is taken over as new.
  if (!areOfOtherPlayer_) {
    before_ = LastShared::Read();
    deletedHere_ = DeletedOnes(here);
    for (const std::string& id : here.editorCampaignsIds) here_[id] = ProjectUtility::GetProjectData(id);
    for (const std::string& id : here.editorCampaignsIds) Decide(id, here_[id]);
  }
  // Copies made in the loop above have been decided already. Without the second check, one that
  // the cloud holds too would be decided again as missing here.
  for (const auto& [id, text] : there_)
    if (!here_.contains(id) && !originals_.contains(id)) Decide(id, "");
}

void CloudProjects::Decide(const std::string& id, const std::string& here) {
  const auto found = there_.find(id);
  const std::string there = found == there_.end() ? "" : found->second;
  if (here.empty() && there.empty()) return;
  // Had must match the present text: if it was changed here after the last exchange, the deletion
  // does not count and the project goes on to be kept. Returning without Keep is what deletes it.
  if (there.empty() && Contains(deletedThere_, id) && before_.Had(id, here)) {
    changesDevice_ = true;
    return;
  }
  if (here.empty() && Contains(deletedHere_, id) && before_.Had(id, there)) {
    changesCloud_ = true;
    return;
  }
  const Newer newer = Compare(id, here, there);
  // The cloud's text keeps the id, as both counts as there below. So the device changes, and the
  // cloud does too if it lacks the copy.
  if (newer == Newer::both) KeepAsOwnProject(id, here);
  if (here != there) (newer == Newer::here ? changesCloud_ : changesDevice_) = true;
  Keep(id, newer == Newer::here ? here : there);
}

CloudProjects::Newer CloudProjects::Compare(const std::string& id, const std::string& here,
                                            const std::string& there) const {
  if (here == there || there.empty()) return Newer::here;
  if (here.empty()) return Newer::there;
  const ProjectPast pastHere(here), pastThere(there);
  if (pastHere.Holds(pastThere)) return Newer::here;
  if (pastThere.Holds(pastHere)) return Newer::there;
  if (pastHere.IsRelatedTo(pastThere)) return Newer::both;
  // Without a common past, the side that still has the last shared text is the unchanged one, so
  // the other is newer. If neither has it, both were changed.
  return before_.Had(id, there) ? Newer::here : before_.Had(id, here) ? Newer::there : Newer::both;
}

void CloudProjects::Keep(const std::string& id, const std::string& text) {
  // The first text kept for an id stays, and ids_ gets no duplicates.
  if (texts_.emplace(id, text).second) ids_.push_back(id);
}

// The copy may have been sent before, from an open workshop: then this is a later state of it.
void CloudProjects::KeepAsOwnProject(const std::string& id, const std::string& text) {
  const std::string origin = id + ProjectPast(text).GetForkFrom(ProjectPast(there_[id]));
  const ProjectUtility::Copy copy = ProjectUtility::CopyFromThisDevice(text, origin);
  if (DevLog::active) DevLog::Log("Player: changed on two devices, kept as a project of its own id=" + copy.id);
  originals_[copy.id] = id;
  Decide(copy.id, copy.text);
}

void CloudProjects::List(CommonData& data) const {
  const auto add = [](Ids& list, const Ids& ids) {
    for (const std::string& id : ids)
      if (!Contains(list, id)) list.push_back(id);
  };
  // Ids that stay keep their places, and new ones follow in the order of the decisions.
  std::erase_if(data.editorCampaignsIds, [this](const std::string& id) { return !texts_.contains(id); });
  add(data.editorCampaignsIds, ids_);
  add(data.deletedEditorCampaignsIds, deletedHere_);
  add(data.deletedEditorCampaignsIds, deletedThere_);
}

void CloudProjects::Store() const {
  // Needs cdata to list the projects from before the exchange: once List has dropped an id from
  // it, the text of that id would stay in the store.
  for (const std::string& id : Player::cdata.editorCampaignsIds)
    if (!texts_.contains(id)) SaveWrapper::DeleteKey(ProjectKey(id));
  for (const auto& [id, text] : texts_) SaveWrapper::SetString(ProjectKey(id), text);
}

void CloudProjects::AddTo(CloudSave_Saves& upload) const {
  for (const std::string& id : ids_) {
    const std::string key = ProjectKey(id), &text = texts_.at(id);
    // A text the cloud has already goes back with the cloud's own properties, and no past is
    // stored for it.
    if (text == cloud_.GetSave(key)) {
      upload.AddSave(key, text, cloud_.GetSaveProperties(key));
      continue;
    }
    const std::string sent = ProjectPast::WithName(text);
    StorePast(id, sent);
    upload.AddSave(key, sent, ProjectUtility::GetPropertiesOf(sent));
  }
}

// Whatever is made of this device's text from now on is known to come after the one that was sent.
void CloudProjects::StorePast(const std::string& id, const std::string& sent) const {
  // A copy has no entry in here_. It was made from the original's text on this device, so the past
  // is stored with that one.
  if (const auto copied = originals_.find(id); copied != originals_.end()) return StorePast(copied->second, sent);
  SaveWrapper::SetString(ProjectKey(id), ProjectPast::WithPastOf(here_.at(id), sent));
}

}  // namespace game
