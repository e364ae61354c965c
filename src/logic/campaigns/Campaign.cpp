/*
 * Keeps track of which campaign is open and which one is played, and finds campaign data through
 * one of two loaders, chosen by the type of the ID. Opening a campaign also loads its characters,
 * so the current data and the character list change together. The factory builds on this: it makes
 * the campaign current if needed, then fills a LogicManager with its nodes and switches the scene
 * object on. Texts are looked up by whether the current campaign is built in.
 */
#include "logic/campaigns/Campaign.h"

#include <nlohmann/json.hpp>

#include "base/Log.h"
#include "core/services/Trl.h"
#include "editor/projects/Project.h"
#include "logic/campaigns/LogicEditorDialogs.h"
#include "logic/campaigns/SocialCampaignLoader.h"
#include "logic/campaigns/StandardCampaignLoader.h"
#include "logic/campaigns/StandardCampaignLocalization.h"
#include "logic/files/LogicEditorSerializer.h"
#include "logic/runtime/LogicManager.h"
#include "quests/characters/DialogCharacterList.h"
#include "scene/SceneObject.h"
#include "state/player/Player.h"

namespace game {
namespace {

// Made on first use. The campaigns of players come with the common save, which asks for them itself.
struct Registry {
  StandardCampaignLoader standardCampaignLoader;
  SocialCampaignLoader socialCampaignLoader;
  // The order matters: playedId is copied from currentId, which must be declared first. The two
  // differ after OpenInWorkshop, which moves only currentId.
  std::string currentId = "2", playedId = currentId;
  CampaignDataPtr current;

  Registry() {
    standardCampaignLoader.Load();
    // The loader is asked directly, since Campaign::Find would call Campaigns() again while the
    // static registry is still being made.
    current = standardCampaignLoader.GetData(currentId);
  }

  CampaignLoader& LoaderOf(const std::string& id) {
    if (Campaign::GetType(id) == Campaign::Type::Social) return socialCampaignLoader;
    return standardCampaignLoader;
  }
};

Registry& Campaigns() {
  static Registry registry;
  return registry;
}

}  // namespace

void Campaign::SetCurrent(const std::string& id) {
  OpenInWorkshop(id);
  Campaigns().playedId = Campaigns().currentId;
}

void Campaign::OpenInWorkshop(const std::string& id) {
  Registry& registry = Campaigns();
  registry.current = Find(id);
  // The ID is taken over even if no data was found. Then GetCurrent returns null, and the old
  // character list stays loaded.
  registry.currentId = id;
  if (!registry.current) return engine::Log::Error("Campaign not found " + id);
  DialogCharacterList::LoadFromString(registry.current->characters);
}

void Campaign::InjectWorkingProject(const Project& project) {
  Campaigns().LoaderOf(project.ID).InjectWorkingProject(project.ID, project.campaignData);
}

CampaignDataPtr Campaign::Find(const std::string& id) {
  return Campaigns().LoaderOf(id).GetData(id);
}
CampaignDataPtr Campaign::GetCurrent() {
  return Campaigns().current;
}
const std::string& Campaign::GetCurrentId() {
  return Campaigns().currentId;
}
const std::string& Campaign::GetPlayedId() {
  return Campaigns().playedId;
}
bool Campaign::IsOwnProject(const std::string& id) {
  return GetType(id) == Type::Social && !Player::IsTypeDownloadedSocialCampaignId(id);
}
bool Campaign::IsCurrentBuiltIn() {
  return GetType(GetCurrentId()) == Type::Standard;
}

bool Campaign::CanPlay(const std::string& id) {
  const CampaignDataPtr data = Find(id);
  // The order guards the access: the logic data is read only if both the campaign and its data
  // exist.
  return data && data->logicData && LogicEditorSerializer::CanRead(*data->logicData);
}

bool Campaign::HasLeaderboard() {
  const CampaignDataPtr current = GetCurrent();
  return current && current->useLeaderboard;
}

void Campaign::ReloadSocial() {
  Campaigns().socialCampaignLoader.Reload();
}

std::string Campaign::GetDialogueText(const std::string& textID) {
  // Built-in campaigns have one source for all texts; for the others, dialogue comes from
  // LogicEditorDialogs and GetText asks Trl.
  return IsCurrentBuiltIn() ? StandardCampaignLocalization::GetTrl(textID) : LogicEditorDialogs::GetTrl(textID);
}
std::string Campaign::GetText(const std::string& textID) {
  return IsCurrentBuiltIn() ? StandardCampaignLocalization::GetTrl(textID) : Trl::Get(textID);
}

std::vector<std::string> Campaign::GetActiveCampaigns(Type type) {
  std::vector<std::string> ids;
  // Type::Num asks for both kinds, with the standard campaigns first.
  if (type == Type::Standard || type == Type::Num) ids = StandardCampaignLoader::GetCampaignList();
  if (type == Type::Social || type == Type::Num) {
    const std::vector<std::string> social = SocialCampaignLoader::GetCampaignList();
    ids.insert(ids.end(), social.begin(), social.end());
  }
  return ids;
}

engine::SceneObject& Campaign::Factory::Create(const std::string& id) {
  // A campaign that is already open is not set again, so after OpenInWorkshop with the same ID
  // playedId keeps its old value.
  if (id != GetCurrentId()) SetCurrent(id);
  // The object stays inactive until nodes and texts are loaded, so that the LogicManager does not
  // start with an empty list.
  engine::SceneObject& root = engine::SceneObject::CreateInactive(id);
  LogicManager& manager = root.Add<LogicManager>();
  const CampaignDataPtr data = GetCurrent();
  // Without logic data the object is still made and returned, with no nodes in it.
  if (data && data->logicData) LogicEditorSerializer::CreateLogic(*data->logicData, manager.compiledNodes);
  if (IsCurrentBuiltIn()) StandardCampaignLocalization::Load(id);
  root.SetActive(true);
  return root;
}

}  // namespace game
