/*
 * Creates, opens, stores, copies and deletes projects, each one JSON text under its ProjectKey:
 * the campaign in "ld", the node groups in "ng", the version in "v". Creating and loading follow
 * the same path: set Current, inject the project, open its campaign, fill the canvas, and tell the
 * listeners last. Changes of the graph come back through AutoSaveLogic, which ends in Save like
 * the others. ProjectUtility works on the stored texts alone and leaves Current as it is.
 */
#include "editor/projects/Project.h"

#include <nlohmann/json.hpp>

#include "base/SystemRandom.h"
#include "base/Text.h"
#include "core/services/ProjectKey.h"
#include "core/services/SaveWrapper.h"
#include "core/services/Trl.h"
#include "data/Crypto.h"
#include "device/Device.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/projects/TestSnapshots.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/StandardCampaignLocalization.h"
#include "logic/files/LogicEditorSerializer.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "quests/characters/DialogCharacterList.h"
#include "state/player/Player.h"
#include "state/saves/ProjectPast.h"

namespace game {
namespace {

constexpr int kProjectVersion = 2;
constexpr size_t kShortestProjectName = 3, kShortestProjectId = 4;

// Not from the game's own generator: every big ship that is built seeds that one.
std::string DrawFreeId() {
  while (true) {
    std::string id = std::to_string(engine::SystemRandom::Int(10'000'000, 100'000'000));
    if (!SaveWrapper::HasKey(ProjectKey(id))) return id;
  }
}

// "Night Ferry" for "Night Ferry (version from Phone) 2".
std::string NameOfOriginal(const std::string& name) {
  // Formatted with an empty name and a line break as the device, the translation falls into the
  // text before the device and the text after it. In the example these are " (version from " and
  // ")". Searching from the end finds the last addition, and whatever follows it, such as " 2", is
  // dropped too.
  const std::string addition = Trl::GetFormat("tProjectFromDevice", "", "\n");
  const size_t device = addition.find('\n'), end = name.rfind(addition.substr(device + 1));
  const size_t start = end == name.npos ? end : name.rfind(addition.substr(0, device), end);
  return start == name.npos ? name : NameOfOriginal(name.substr(0, start));  // some have been copied more than once
}

// The same for the same origin: a device that is full merges anew at each start, and an open workshop at each upload.
// They must not make more and more copies.
std::string IdOfCopy(const std::string& origin) {
  // Eight hex digits make at most 4294967295. The remainder is below 90000000, so the id has
  // exactly eight digits: that largest digest gives 64967295 and the id 74967295.
  const unsigned long digest = std::strtoul(engine::Crypto::Md5(origin).substr(0, 8).c_str(), nullptr, 16);
  const std::string id = std::to_string(10'000'000 + digest % 90'000'000);
  // A taken id is hashed in its turn, so the search follows a fixed chain and involves no chance.
  return SaveWrapper::HasKey(ProjectKey(id)) ? IdOfCopy(id) : id;
}

// A graph that cannot be read would open as a new one, and the next save would replace it.
bool IsProject(const engine::Json& save) {
  const engine::Json& campaign = engine::JsonMember(save, "ld");
  const engine::Json& graph = engine::JsonMember(campaign, "s");
  // The groups must be present, while a missing graph is accepted: Load then puts the default one
  // on the canvas.
  return campaign.is_object() && save.contains("ng") && (graph.is_null() || LogicEditorSerializer::CanRead(graph));
}

}  // namespace

Project::Project(std::string id) : ID(std::move(id)), campaignData(std::make_shared<CampaignData>()) {
  campaignData->type = eCampaignType::Social;
  // Read from the member, as the parameter has been moved from.
  campaignData->saveID = ID;
}

std::shared_ptr<Project> Project::Create(const std::string& name) {
  return CreateBase(DrawFreeId(), name);
}

std::shared_ptr<Project> Project::CreateBase(const std::string& uid, const std::string& name) {
  const auto project = Current = std::make_shared<Project>(uid);
  project->saveVersion = kProjectVersion;
  project->campaignData->name = name;
  Campaign::InjectWorkingProject(*project);
  Campaign::OpenInWorkshop(uid);  // before it is stored, which takes the characters of the current campaign
  // AutoSaveLogic takes the groups from NodeGroupUtility, so those of the project that was open
  // before would be stored with this one.
  NodeGroupUtility::Clear();
  LogicEditorManager::LoadDefault();
  LogicEditorManager::SaveAll();  // a new project can be played at once
  RegisterProject(*project);
  OnProjectCreated(*project);
  OnProjectLoaded(*project);
  return project;
}

// The uid is a copy because replacing Current may free the old project, and with it an ID that the
// caller passed from there.
bool Project::Load(std::string uid) {
  const auto save = engine::ReadJson(ProjectUtility::GetProjectData(uid));
  if (!IsProject(*save)) return false;
  const auto project = Current = std::make_shared<Project>(uid);
  project->LoadFrom(*save);
  Campaign::InjectWorkingProject(*project);
  Campaign::OpenInWorkshop(uid);
  CampaignData& data = *project->campaignData;
  // With a ban noted for the session the project loses its ready mark. The exchange makes sure
  // that it is stored only if it had one. Save takes the characters of the current campaign, so
  // this has to come after OpenInWorkshop.
  if (!CloudSave_UserSession::logged_ban_info.empty() && std::exchange(data.ready, false)) project->Save();
  data.logicData ? LogicEditorManager::Load(*data.logicData, false) : LogicEditorManager::LoadDefault();
  if (!data.logicData) LogicEditorManager::SaveAll();  // so that it can be played
  OnProjectLoaded(*project);
  return true;
}

void Project::LoadFrom(const engine::Json& save) {
  saveVersion = engine::JsonInt(save, "v");
  campaignData->Load(engine::JsonMember(save, "ld"));
  // Set again after loading, so that the id under which the project is stored wins over one in the
  // text.
  campaignData->saveID = ID;
  groups = engine::JsonText(save, "ng");
  NodeGroupUtility::Load(groups);
}

void Project::DeleteCurrent() {
  // Current must not be empty here. The id is copied out because the project may be freed at the
  // end of this statement.
  const std::string id = std::exchange(Current, nullptr)->ID;
  Player::RemoveEditorCampaignId(id);
  SaveWrapper::DeleteKey(ProjectKey(id));
  TestSnapshots::Forget(id);
  Player::commonDataInitialized = false;  // the campaigns are read anew, and another one is played if this was it
  Player::LoadCommon();
  Player::DeleteSave(id);
}

void Project::RegisterProject(const Project& project) {
  Player::AddEditorCampaignId(project.ID);
}

std::vector<std::string> Project::GetList() {
  return Player::GetEditorCampaignsIds();
}

void Project::SetName(const std::string& name) {
  campaignData->name = name;
  // The name has changed in memory only, until someone calls Save.
  nameChanged(name);
}

engine::Json Project::GetSave() const {
  return {{"ld", campaignData->GetSave()}, {"ng", groups}, {"v", saveVersion}};
}

bool Project::Save() {
  // The characters live in DialogCharacterList while the project is open and are fetched at each
  // save. Saving while another campaign is current would store the wrong ones.
  campaignData->characters = DialogCharacterList::GetSaveString();
  ProjectUtility::SetProjectData(ID, engine::WriteJson(GetSave()));
  Player::RaiseCommonChangesCounter(true);
  return SaveWrapper::Save();
}

bool Project::AutoSaveLogic(engine::Json logic) {
  campaignData->logicData = std::make_shared<engine::Json>(std::move(logic));
  // Taken together with the graph so that both fit each other. A plain Save in between writes the
  // last such pair, not what is on the canvas.
  groups = NodeGroupUtility::GetSave();
  return Save();
}

std::string ProjectUtility::GetProjectData(const std::string& uid) {
  return SaveWrapper::GetString(ProjectKey(uid));
}

void ProjectUtility::SetProjectData(const std::string& uid, const std::string& text) {
  SaveWrapper::SetString(ProjectKey(uid), ProjectPast::Continue(GetProjectData(uid), text));
}

std::optional<std::string> ProjectUtility::GetProjectName(const std::string& uid) {
  // Ids of up to three characters belong to the standard campaigns, whose titles are translations.
  // Drawn ids have at least eight digits and cannot be mistaken for them.
  if (uid.size() < kShortestProjectId) return StandardCampaignLocalization::GetTitleTrl(uid);
  std::string title;
  bool ready = false;
  return GetProjectInfo(uid, title, ready) ? std::optional(title) : std::nullopt;
}

bool ProjectUtility::GetProjectInfo(const std::string& uid, std::string& title, bool& ready) {
  return ReadInfo(GetProjectData(uid), title, ready);
}

bool ProjectUtility::IsOnline(const std::string& uid) {
  std::string title;
  bool ready = false;
  // This reads the text in the cloud's saves, so a ready mark that is only on the device does not
  // count.
  return ReadInfo(CloudSave_UserSession::cloudSaves.GetSave(ProjectKey(uid)), title, ready) && ready;
}

bool ProjectUtility::ReadInfo(const std::string& stored, std::string& title, bool& ready) {
  const auto project = engine::ReadJson(stored);
  // Without "ld" the text is taken for the campaign itself, and the fields are read from its top
  // level.
  const engine::Json& campaign = project->contains("ld") ? engine::JsonMember(*project, "ld") : *project;
  title = engine::JsonText(campaign, "n");
  ready = engine::JsonBool(campaign, "r");
  // True says that something is stored, not that it could be read.
  return !stored.empty();
}

bool ProjectUtility::IsValidName(const std::string& name, std::string& validationError) {
  const auto hasThisName = [lower = engine::ToLower(name)](const std::string& id) {
    // Case is ignored: beside "Night Ferry", "night ferry" is refused. An id without a stored text
    // counts as an empty name, which cannot match because shorter names were turned away before.
    return engine::ToLower(GetProjectName(id).value_or("")) == lower;
  };
  validationError = engine::CountCharacters(name) < kShortestProjectName   ? Trl::Get("tNameTooShort")
                    : std::ranges::any_of(Project::GetList(), hasThisName) ? Trl::Get("tNameExists")
                                                                           : "";
  return validationError.empty();
}

ProjectUtility::Copy ProjectUtility::CopyFromThisDevice(const std::string& stored, const std::string& origin) {
  Copy copy{IdOfCopy(origin), stored};
  std::optional<engine::Json> project = engine::ParseJson(stored);
  // A text that cannot be read is passed on unchanged, under the new id.
  if (!project || !engine::JsonMember(*project, "ld").is_object()) return copy;
  engine::Json& campaign = (*project)["ld"];
  const std::string name =
      Trl::GetFormat("tProjectFromDevice", NameOfOriginal(engine::JsonText(campaign, "n")), engine::Device::Model());
  std::string freeName = name, error;
  // If the plain name is taken, " 2" is tried next, then " 3", each added to the plain name and
  // not to the previous attempt.
  for (int number = 2; !IsValidName(freeName, error); ++number) freeName = fmt::format("{} {}", name, number);
  campaign["n"] = freeName;
  campaign["u"] = copy.id;
  campaign["r"] = false;
  copy.text = engine::WriteJson(*project);
  return copy;
}

bool ProjectUtility::IsCopy(const std::string& name) {
  return NameOfOriginal(name) != name;
}

CloudSave_Save::Properties ProjectUtility::GetSaveCloudProperties(const std::string& uid) {
  return GetPropertiesOf(GetProjectData(uid));
}

CloudSave_Save::Properties ProjectUtility::GetPropertiesOf(const std::string& stored) {
  std::string title;
  bool ready = false;
  ReadInfo(stored, title, ready);
  return {{"active", ready ? "1" : "0"},
          {"title", engine::Crypto::ToBase64(title)},
          {"author_difficulty", "1"},
          {"missions", "1"},
          {"nation", "1"}};
}

}  // namespace game
