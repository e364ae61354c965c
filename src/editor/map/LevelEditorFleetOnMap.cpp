/*
 * Turns the project's logic units and gates into fleets for display and links each icon back to
 * the action it came from. OnEnable() makes the fleets and lays them out, OnBuiltItem() makes each
 * icon react to a press, and Inspect() finds the action by the fleet's id and opens its panel.
 * inspectedID remembers that fleet until no panel is open, when OnLateFrame() has the map rebuilt.
 */
#include "editor/map/LevelEditorFleetOnMap.h"

#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "editor/map/LevelEditorManager.h"
#include "flight/pad/ControllerSelectable.h"
#include "logic/actions/fleets/SpaceLogicUnit.h"
#include "logic/actions/world/A_CreateJumpgate.h"
#include "ui/builders/Press.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/FleetIcon.h"
#include "universe/screens/MapLayout.h"
#include "universe/screens/ZoomMap.h"

namespace game {

BEHAVIOUR_TABLE(LevelEditorFleetOnMap) {}

// A fleet that is created at another one has no place of its own, and gets no icon.
std::vector<FleetPtr> LevelEditorFleetOnMap::CreateFleets() {
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  if (!ss) return {};
  SpaceMap::SetDefaultStarSystem(ss->id);
  // An entity belongs here when its system is the current one and that system really has the
  // location it names; one with an unknown location is left out.
  const auto isHere = [&ss](const ILogicLocalizable& entity) {
    return entity.GetSystemID() == SpaceMap::StarIdFromString(ss->id) && ss->GetLocation(entity.GetLocationID());
  };
  std::vector<FleetPtr> created;
  for (const auto& unit : EntityRegistry::GetItems<SpaceLogicUnit>())
    if (const FleetPtr fleet = isHere(*unit) ? unit->CreateFleet() : nullptr) created.push_back(fleet);
  for (const auto& gate : EntityRegistry::GetItems<A_CreateJumpgate>()) {
    if (!isHere(*gate)) continue;
    // A gate has no CreateFleet() to call, so its fleet is put together here: one ship of the kind
    // jumpGate under the gate's own fleetID, by which Inspect() finds the action again.
    created.push_back(std::make_shared<Fleet>(gate->fleetID, gate->createAtLocation, eFleetState::known, true));
    created.back()->AddShips(eShip::jumpGate, 1, 0);
  }
  for (const FleetPtr& fleet : created)
    if (!fleet->IsHidden()) fleet->state = eFleetState::known;  // to their author
  return created;
}

void LevelEditorFleetOnMap::OnEnable() {
  fleets = CreateFleets();
  // GetFleets() hands out this same list, so it must be filled and arranged before the base class
  // starts.
  MapLayout::Arrange(Object().Get<ZoomMap>()->room, fleets);
  FleetInitializer::OnEnable();
  ShowSelection();
}

void LevelEditorFleetOnMap::OnBuiltItem(const FleetPtr&, FleetIcon& icon) {
  Press(&icon, [this, &icon] { Inspect(icon); }).AddTo(icon.Object());
  icon.Object().GetOrAdd<ControllerSelectable>().disableSelectionIfColliderVisible = {cover};
}

void LevelEditorFleetOnMap::Inspect(const FleetIcon& icon) {
  const auto action = std::dynamic_pointer_cast<LogicAction>(EntityRegistry::GetItem(icon.GetFleet()->id));
  // Without an action, or without a panel for its kind, the tap does nothing and an open panel
  // stays open.
  LogicEditorInspector* const panel = action ? LogicEditorInspector::Find(action->GetKind()) : nullptr;
  if (!panel) return;
  // Open panels close before CurrentNode moves on, so that whatever they store on closing still
  // meets their own node.
  LevelEditorInspector::HideAll();
  LogicEditorManager::CurrentNode = action->Node;  // the panel hands its changes to that one
  panel->Show(Passed(action));
  inspectedID = icon.GetFleet()->id;
  ShowSelection();
}

void LevelEditorFleetOnMap::ShowSelection() const {
  const FleetIcon* const icon = IconOf(inspectedID);
  selection->SetActive(icon != nullptr);
  if (icon) selection->Place().SetLocalPosition(icon->Place().LocalPosition() - Vec3(0, 0, 0.05f));
}

// Once its panel is closed, the fleet may look different.
void LevelEditorFleetOnMap::OnLateFrame() {
  // While any panel is open this waits, even if it is not the one opened from here. The id is
  // cleared before the rebuild, so one closing causes one rebuild.
  if (inspectedID.empty() || !LevelEditorInspector::Current().empty()) return;
  inspectedID.clear();
  LevelEditorManager::instance->RebuildMap();
}

FleetIcon* LevelEditorFleetOnMap::IconOf(const std::string& id) const {
  if (!parent) return nullptr;
  for (FleetIcon* const icon : parent->GetAllBelow<FleetIcon>(engine::Search::all))
    if (icon->GetFleet()->id == id) return icon;
  return nullptr;
}

void LevelEditorFleetOnMap::PingFleet(const std::string& id) {
  if (FleetIcon* const icon = IconOf(id)) icon->Ping();
}

}  // namespace game
