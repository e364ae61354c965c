/*
 * Edits a condition made of a jump gate's id and an amount, for both of the derived panels.
 * IsPercent is their only difference: it decides the text and the upper bound.
 */
#include "editor/inspectors/conditions/LE_LI_JumpgateComparator.h"

#include "editor/inspectors/lists/Pickers.h"
#include "logic/actions/world/A_CreateJumpgate.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_JumpgateComparator) {}
BEHAVIOUR_TABLE(LE_LI_JumpgateProgressComparator) {}
BEHAVIOUR_TABLE(LE_LI_JumpgatePartsComparator) {}

void LE_LI_JumpgateComparator::Furnish(const Area& room) {
  Area area = Frame(room);
  gate = BuildPanel::Choice(area, "", {this, &Self::ChooseJumpgate});
  FurnishAmount(area, {1, 10});
}

void LE_LI_JumpgateComparator::Repaint() {
  const auto [id, amount] = Data<std::string>();
  Pickers::ShowEntity(gate, id, "tChooseJumpgate");
  // An amount of 40 reads "40%" with a bound of 100 for progress, and "40" with a bound of INT_MAX
  // for parts.
  ShowAmount(fmt::format("{}{}", amount, IsPercent() ? "%" : ""), amount, Most());
}

void LE_LI_JumpgateComparator::ChooseJumpgate() {
  Pickers::Entity(*this, EntityKind::Of<A_CreateJumpgate>(), "tChooseJumpgate", Data<std::string>().first,
                  {this, &Self::SetJumpgate});
}

}  // namespace game
