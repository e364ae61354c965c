/*
 * Picks the panel that suits what a node holds. `Show` remembers the node and `Repaint` goes on to
 * the condition if it has one, or else to the action. Depending on the panel, it is given the node
 * together with what may be entered, or the action or condition itself.
 */
#include "editor/graph/canvas/LogicEditorNodeInspector.h"

#include "editor/graph/model/LogicEditorNode.h"
#include "editor/inspectors/conditions/LE_LI_CargoComparator.h"
#include "editor/inspectors/conditions/LE_LI_FleetHasShip.h"
#include "editor/inspectors/conditions/LE_LI_JumpgateComparator.h"
#include "editor/inspectors/conditions/LE_LI_NumberComparator.h"
#include "editor/inspectors/conditions/LE_LI_ReputationComparator.h"
#include "editor/inspectors/lists/LE_LI_Empty.h"
#include "editor/inspectors/lists/LE_LI_InputNumber.h"
#include "editor/inspectors/lists/LE_LI_Pick.h"
#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/actions/fleets/SpaceUnitKinds.h"
#include "logic/actions/world/A_CreateJumpgate.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {
namespace {

// Finds a panel by its type and forwards the arguments to its `Show`. Where there is no such
// panel, nothing opens.
template <class Panel, class... Arguments>
void OpenPanel(Arguments&&... arguments) {
  if (Panel* const panel = LevelEditorInspector::Find<Panel>()) panel->Show(std::forward<Arguments>(arguments)...);
}

}  // namespace

BEHAVIOUR_TABLE(LogicEditorNodeInspector) {}

void LogicEditorNodeInspector::Show(Passed entity) {
  node = entity.As<LogicEditorNode*>();
  Repaint();
}

void LogicEditorNodeInspector::Repaint() {
  // Comes before the test of `node`, so showing no node still goes through here and then opens
  // nothing.
  HideOther(this);
  if (node) node->GetCondition() ? DrawCondition() : DrawAction();
}

void LogicEditorNodeInspector::DrawAction() {
  // The order decides: an action that is both a node picker and a number picker gets the list, and
  // either of them goes before a panel registered for the action's kind.
  if (const auto picker = node->GetAction<ILogicNodePicker>()) return OpenPanel<LE_LI_Pick>(*node, *picker);
  if (const auto number = node->GetAction<ILogicNumberPicker>()) return OpenPanel<LE_LI_InputNumber>(*node, *number);
  const LogicActionPtr action = node->GetAction();
  LogicEditorInspector* const panel = action ? LogicEditorInspector::Find(action->GetKind()) : nullptr;
  // A panel found by kind receives the action, while the empty one receives the node. A node
  // without an action also ends at the empty panel, as `panel` is then null.
  panel ? panel->Show(Passed(action)) : OpenPanel<LE_LI_Empty>(Passed(node));
}

void LogicEditorNodeInspector::DrawCondition() {
  using enum LogicCondition::eCondition;
  const LogicConditionPtr asked = node->GetCondition();
  // There is no default, so a new condition needs a case of its own here; without one, no panel
  // opens for it.
  switch (asked->condition) {
    // All three ask about a fleet, so they share the list of nodes whose action creates one.
    case fleet_destroyed:
    case fleetAlive:
    case fleetArrived:
      return OpenPanel<LE_LI_Pick>(*node, EntityKind::Of<A_CreateFleet>());
    // The third argument narrows the list to certain kinds of unit.
    case player_at_fleet:
      return OpenPanel<LE_LI_Pick>(*node, EntityKind::Of<SpaceLogicUnit>(), SpaceUnitKinds::SpaceWithJumpgates());
    // Beyond the kinds of unit, a predicate decides here which of the candidates can be docked at.
    case docked_in_fleet:
    case docked_in_other_fleet:
      return OpenPanel<LE_LI_Pick>(*node, EntityKind::Of<ILogicDockable>(), SpaceUnitKinds::DefaultSpaceUnits(),
                                   &SpaceUnitKinds::IsDockable);
    case jumpgateCompleted:
      return OpenPanel<LE_LI_Pick>(*node, EntityKind::Of<A_CreateJumpgate>());
    // Time and score are plain numbers entered for the node, whereas the comparators below work on
    // the condition itself.
    case timeOver:
      return OpenPanel<LE_LI_InputNumber>(*node, "", "tEnterTimeOver", false);
    case scoreOver:
      return OpenPanel<LE_LI_InputNumber>(*node, "", "tEnterScoreOver", false);
    case gold:
      return OpenPanel<LE_LI_NumberComparator>(asked, "tEnterGoldAmount");
    case playerShipCount:
      return OpenPanel<LE_LI_NumberComparator>(asked, "tEnterShipCount");
    case reputation:
      return OpenPanel<LE_LI_ReputationComparator>(asked);
    case fleetHasShip:
      return OpenPanel<LE_LI_FleetHasShip>(asked);
    case jumpgateProgress:
      return OpenPanel<LE_LI_JumpgateProgressComparator>(asked);
    case jumpgateConstructionParts:
      return OpenPanel<LE_LI_JumpgatePartsComparator>(asked);
    case playerCargo:
      return OpenPanel<LE_LI_CargoComparator>(asked);
    // These open the empty panel, as there is nothing to enter for them.
    case need_reload:
    case playerUndocked:
    case playerDocked:
    case needRepair:
    case needRefuel:
    case num:
      return OpenPanel<LE_LI_Empty>(Passed(node));
  }
}

}  // namespace game
