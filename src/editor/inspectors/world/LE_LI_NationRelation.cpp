/*
 * Lets the author choose two nations from two lists and stores them in the action. Each list
 * leaves out the nation chosen in the other, and what is offered depends on both choices, so
 * Repaint() builds the two lists together. Either choice ends in SelectCommon(), which updates the
 * node in the registry before it reports the change.
 */
#include "editor/inspectors/world/LE_LI_NationRelation.h"

#include "editor/graph/model/LogicEditorNode.h"
#include "state/nations/Nations.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_NationRelation) {}

void LE_LI_NationRelation::Furnish(const Area& room) {
  const std::vector<Area> columns = BuildPanel::Columns(Frame(room, {.columns = 2}));
  from.Furnish(columns[0], "tUI_Nation", {this, &Self::SelectFrom});
  to.Furnish(columns[1], "tUI_Nation", {this, &Self::SelectTo});
}

void LE_LI_NationRelation::Repaint() {
  BuildList(from, action->nationA, action->nationB);
  BuildList(to, action->nationB, action->nationA);
}

void LE_LI_NationRelation::BuildList(const PlainColumn& column, eNation own, eNation other) const {
  Pickers::ListNations(*column.list, [this, other](const ILogicIdentifiable& entity) {
    const eNation nation = Pickers::NationOf(entity.GetID());
    return nation != other && ExcludeNonChangeable(nation);
  });
  column.ShowNation(own, "tSelectListitem");
}

// Decides by the pair as the action holds it now. If one side is the player, a nation must be able
// to change its relation. Otherwise a nation must be able to create fleets, and the player is
// offered only when both sides pass mayChange, which lets eNation::num through unchecked.
bool LE_LI_NationRelation::ExcludeNonChangeable(eNation nation) const {
  if (nation == eNation::pirates) return false;
  if (action->nationA == eNation::player || action->nationB == eNation::player)
    return Nations::CanChangeRelation(nation);
  if (nation != eNation::player) return Nations::CanCreateFleet(nation);
  const auto mayChange = [](eNation side) { return side == eNation::num || Nations::CanChangeRelation(side); };
  return mayChange(action->nationA) && mayChange(action->nationB);
}

void LE_LI_NationRelation::SelectFrom(const std::string& id) {
  action->nationA = Pickers::NationOf(id);
  SelectCommon();
}

void LE_LI_NationRelation::SelectTo(const std::string& id) {
  action->nationB = Pickers::NationOf(id);
  SelectCommon();
}

void LE_LI_NationRelation::SelectCommon() {
  if (node) EntityRegistry::UpdateIdentifiable(*node, true);  // undo gets its one step when the panel closes
  Changed();
}

}  // namespace game
