/*
 * Builds and drives one panel for two kinds of action: a list of gates beside a number with step
 * buttons. Prepare() fills the list, the callbacks write through GetValues() into the action and
 * then report Changed(), and Repaint() shows what the action holds.
 */
#include "editor/inspectors/world/LE_LI_JumpgateSet.h"

#include "logic/actions/world/A_CreateJumpgate.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_JumpgateSet) {}
BEHAVIOUR_TABLE(LE_LI_JumpgateSetProgress) {}
BEHAVIOUR_TABLE(LE_LI_JumpgateSetParts) {}

void LE_LI_JumpgateSet::FurnishGate(const Area& room, const std::string& caption) {
  std::vector<Area> columns = BuildPanel::Columns(Frame(room, {.columns = 2}));
  gates.Furnish(columns[0], "", {this, &Self::SelectGate});
  number = BuildPanel::Number(columns[1], caption, {this, &Self::Add}, {1, 10});
  Explain(columns[1]);
}

void LE_LI_JumpgateSet::Prepare() {
  gates.list->Show(EntityKind::Of<A_CreateJumpgate>(), "");
}

void LE_LI_JumpgateSet::Repaint() {
  const Values now = GetValues();
  gates.ShowEntity(now.gate, "tChooseJumpgate");
  number.Show(fmt::format("{}{}", now.value, now.isPercent ? "%" : ""), now.value > 0, now.value < now.Most());
}

void LE_LI_JumpgateSet::SelectGate(const std::string& id) {
  GetValues().gate = id;
  Changed();
}

void LE_LI_JumpgateSet::Add(int amount) {
  const Values now = GetValues();
  // The const covers the Values, not the int its reference leads to, so this changes the action's
  // own number.
  now.value = Stepped(now.value, amount, 0, now.Most());
  Changed();
}

}  // namespace game
