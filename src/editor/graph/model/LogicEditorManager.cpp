// Loading, saving and the record of changes. What authors do with single nodes is in LogicEditorManagerNodes.cpp.
#include "editor/graph/model/LogicEditorManager.h"

#include <nlohmann/json.hpp>

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "editor/graph/canvas/LevelEditorGestureHandler.h"
#include "editor/graph/canvas/LogicEditorNodePool.h"
#include "editor/graph/canvas/LogicEditorNodePopupInspector.h"
#include "editor/graph/edges/LogicNodeDrawer.h"
#include "editor/graph/groups/NodeGroupUtility.h"
#include "editor/graph/model/LogicEditorNationConfig.h"
#include "editor/graph/model/LogicEditorUndo.h"
#include "editor/graph/model/LogicHelper.h"
#include "editor/graph/model/PathValidator.h"
#include "editor/projects/Project.h"
#include "graphics/Camera.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/actions/fleets/ActionOnFleet.h"
#include "logic/actions/story/A_SetPlayerPosition.h"
#include "logic/actions/trade/AddGroupShop.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/LogicEditorDialogs.h"
#include "logic/files/LogicEditorSerializer.h"
#include "scene/Scenes.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Input.h"
#include "universe/fleets/FleetMapSelection.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {

BEHAVIOUR_TABLE(LogicEditorManager) {}

namespace {

constexpr const char* kHomeSystem = "S0";

}  // namespace

// False during a test, even if the editor object exists; SaveAll relies on this to write nothing
// then.
bool LogicEditorManager::IsValid() {
  return instance && !Project::IsTesting;
}

bool LogicEditorManager::IsInitialNode(const LogicEditorNode& node) {
  return node.id >= 0 && node.id < InitialNodesCount;
}

const LogicEditorManager::NodeList& LogicEditorManager::GetNodes() {
  // Returned by reference, so the empty list has to outlive the call.
  static const NodeList none;
  return instance ? instance->nodes : none;
}

void LogicEditorManager::OnCreate() {
  // Set first, because Clear does nothing without it.
  instance = this;
  Clear();
  EnableNodeSelection();
  LevelEditorGestureHandler::OnBeginMove.Add(this, [this](IMovable&) { nodePopup->HideImmedietly(); });
  LevelEditorGestureHandler::OnMove.Add(this, &LogicEditorManager::MoveToPointer);
}

void LogicEditorManager::OnStart() {
  // Last of all listeners, when the edges and the groups have settled where the node stays.
  LevelEditorGestureHandler::OnLeaveMovable.Add(this, [](IMovable&) { AlterChange(); });
  // Reads and resets the flag that Play set, so only a return from a test loads the current
  // project again.
  if (!std::exchange(Project::IsTesting, false) || !Project::Current) return;
  Project::Load(Project::Current->ID);
  showSaveLastGame();
}

void LogicEditorManager::OnDestroy() {
  instance = nullptr;
  Reset();
}

void LogicEditorManager::Clear() {
  if (!instance) return;
  LogicEditorManager& self = *instance;
  self.nodePopup->HideImmedietly();
  self.DisablePickConnection();
  self.CancelClone();
  Reset();
  // The nodes come from the drawer's list, so they go back to the pool before the drawer is
  // cleared.
  for (const Ref<LogicEditorNode>& node : self.drawer->GetNodes()) LogicEditorNodePool::Return(*node);
  self.nodes.clear();
  self.drawer->Clear();
  self.isLoading = false;
  CurrentNode = nullptr;
  PathValidator::rootSynced = false;
  SetSaved(true);
}

void LogicEditorManager::Load(const engine::Json& save, bool isUndo) {
  if (!instance) return;
  LogicEditorManager& self = *instance;
  Clear();
  // Has to follow Clear, which marks the graph as saved. A state loaded by undo counts as unsaved.
  SetSaved(!isUndo);
  // While this is set, AlterChange and SaveAll return at once, so nodes made during the load add
  // no undo steps and a half-built graph is not written.
  self.isLoading = true;
  // The null Json of LoadDefault ends in the default nodes, and so does a save that the serializer
  // rejects.
  if (!save.is_object() || !LogicEditorSerializer::Load(save, self)) self.CreateDefaultNodes();
  self.isLoading = false;
  NodeGroupUtility::InitNodeGroups();
  self.ShowLoadedGraph();
  // An undo keeps its history. Any other load empties it and registers the fresh graph as the
  // first state.
  if (isUndo) return graphChanged();
  self.undo->Clear();
  self.undo->RegisterUndo();
  graphOpened();
  graphChanged();
}

void LogicEditorManager::LoadDefault() {
  Load(engine::Json(), false);
}

void LogicEditorManager::ShowLoadedGraph() {
  const auto starts = GetActions<A_SetPlayerPosition>();
  // Only the first start position counts; without one it is the home system.
  SpaceMap::SetDefaultStarSystem(starts.empty() ? kHomeSystem : starts.front()->starSystemID);
  LogicNodeDrawer::UpdateLineMakerData();
  LogicNodeDrawer::RecolorEdges();
  UpdateFleetSelection();
}

// A fleet of the player's own, the player at it, and a ship to fly.
void LogicEditorManager::CreateDefaultNodes() {
  LogicEditorNationConfig::Load("");
  LogicEditorDialogs::Load("");
  FleetMapSelection::Init();
  LogicEditorNode& fleetNode = AddNode(0);
  LogicEditorNode& shipNode = AddNode(0);
  LogicEditorNode& placeNode = AddNode(0);
  fleetNode.Place().SetLocalPosition({-2, 1, 0});
  placeNode.Place().SetLocalPosition({0, 1, 0});
  shipNode.Place().SetLocalPosition({2, 1, 0});
  drawer->ConnectNodes(fleetNode, placeNode, true, false);
  drawer->ConnectNodes(placeNode, shipNode, true, false);

  const auto fleet = CreateActionNode<A_CreateFleet>(fleetNode);
  fleet->fleetName = "Alfa";
  fleet->createAtLocation = "P3_o";
  fleet->nation = eNation::player;
  fleet->ships = {eShip::frigate};
  fleet->count = fleet->models = {1};
  fleet->SetSystemID(0);

  auto& ship = CreateActionNode<PlayerAddGroupShip>(shipNode)->items.emplace_back();
  ship.Node = shipNode;
  ship.ship = ePlayerShip::P_interceptor_A;

  const auto place = CreateActionNode<A_SetPlayerPosition>(placeNode);
  // Refers to the fleet by its id, so the fleet's action has to exist by now.
  place->SetIdentifying(fleet->GetID());
  place->starSystemID = kHomeSystem;
  // Only now, when all three actions exist, can each reference find its entity. `true` keeps this
  // from counting as a change.
  for (const Ref<LogicEditorNode>& node : nodes) UpdateIdentifiable(*node, true);
}

// Each select action adds one for its fleet and each unselect takes one off. Two selects and one
// unselect leave 1, and the fleet is selected; one of each leaves 0, and it is only removed.
// Fleets that no such action names are not touched.
void LogicEditorManager::UpdateFleetSelection() {
  std::map<std::string, int> selections;
  for (const auto& select : GetActions<A_SelectFleet>()) ++selections[select->fleetID];
  for (const auto& unselect : GetActions<A_UnselectFleet>()) --selections[unselect->fleetID];
  for (const auto& [fleet, count] : selections) {
    FleetMapSelection::Remove(fleet);
    if (count > 0) FleetMapSelection::Add(fleet);
  }
}

engine::Json LogicEditorManager::GetSave() const {
  return LogicEditorSerializer::Save(drawer->GetNodes());
}

void LogicEditorManager::SetSaved(bool isSaved) {
  saved = isSaved;
  instance->btnSave->SetEnabled(!isSaved);
}

void LogicEditorManager::AlterChange() {
  if (!instance || instance->isLoading) return;
  // Only a state that the undo record accepts makes the graph unsaved; listeners are told in
  // either case.
  if (instance->undo->RegisterUndo()) SetSaved(false);
  graphChanged();
}

void LogicEditorManager::AlterChange(const Ref<LogicEditorNode>& node, NodeDirtyFlags flags) {
  AlterChange();
  if (!instance || !node || !node->node) return;
  // Without the Name flag this stays null and the loop retitles nothing. With it, each node that
  // refers to the renamed entity gets its title anew.
  const EntityPtr entity = HasFlag(flags, NodeDirtyFlags::Name) ? node->GetAction<ILogicIdentifiable>() : nullptr;
  for (const Ref<LogicEditorNode>& other : instance->nodes)
    if (entity && std::ranges::count(LogicHelper::GetIdentifiable(*other->node), entity) > 0) other->UpdateTitle();
  // The change was recorded above, so `true` prevents a second record.
  UpdateIdentifiable(*node, true);
}

// Once a test has begun, the nations in memory are those of its game.
void LogicEditorManager::SaveAll() {
  if (!IsValid() || instance->isLoading || !Project::Current) return;
  if (!Project::Current->AutoSaveLogic(instance->GetSave())) return SetSaved(false);  // the device did not take it
  SetSaved(true);
  engine::Log::Info("-- Logic saved");
}

void LogicEditorManager::Save() {
  EndModes();  // an open panel hands over its changes when it closes
  SaveAll();
}

void LogicEditorManager::CloseEditor() {
  EndModes();
  // With unsaved changes the dialog opens and the editor stays as it is.
  saved ? showHideEditor() : dialogSave->SetActive(true);
}

void LogicEditorManager::DiscardChanges() {
  if (Project::Current) Project::Load(Project::Current->ID);
}

void LogicEditorManager::Exit() {
  Project::IsTesting = false;
  engine::Scenes::Load(SceneName::menu);
}

void LogicEditorManager::Play() {
  if (!Project::Current) return;
  EndModes();
  if (!saved) SaveAll();  // the way back from the test leads to what is stored
  // If the scene does not start to load, the flag below stays off. It is set only after SaveAll,
  // which writes nothing once a test is on.
  if (!MUI_click_LoadScene_Fade::LoadScane(SceneName::mission, 0.5f, false)) return;
  Project::IsTesting = true;
  Campaign::OpenInWorkshop(Project::Current->ID);
}

Vec3 LogicEditorManager::CalculatePosition(Vec2 screenPoint) {
  const Camera* const camera = MUI_Input::GetCamera();
  if (!instance || !camera) return Vec3(0);
  // Goes from the screen through the world into the holder's own space, so the result allows for
  // where the holder lies and how it is scaled; the depth is replaced by 0.
  return {Vec2(instance->holder->Place().PointFromWorld(camera->ScreenToWorld({screenPoint, 1}))), 0};
}

// Turns a drag into the holder's units: at scale 2 a drag of 10 becomes 5. Only x is read, so the
// holder has to be scaled evenly.
Vec2 LogicEditorManager::MultiplyDrag(Vec2 drag) {
  return instance ? drag / instance->holder->Place().Scale().x : drag;
}

void LogicEditorManager::MoveToPointer(IMovable& movable, Vec2 pointer) {
  if (IsShown()) movable.OnMove(CalculatePosition(pointer));
}

}  // namespace game
