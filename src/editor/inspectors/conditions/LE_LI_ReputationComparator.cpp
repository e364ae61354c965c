/*
 * Edits a condition made of a nation and an amount of reputation. The picker's answer goes to
 * SetNation, which keeps the amount, while steps of 1 or 10 keep the nation; the comparer row
 * comes from the base.
 */
#include "editor/inspectors/conditions/LE_LI_ReputationComparator.h"

#include "base/Numbers.h"
#include "core/services/Trl.h"
#include "editor/inspectors/lists/Pickers.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_ReputationComparator) {}

void LE_LI_ReputationComparator::Furnish(const Area& room) {
  Area area = Frame(room);
  nation = BuildPanel::Choice(area, "tUI_Nation", {this, &Self::ChooseNation});
  FurnishAmount(area, {1, 10});
}

void LE_LI_ReputationComparator::Repaint() {
  const auto [chosen, amount] = Data<eNation>();
  Pickers::ShowNation(nation, chosen);
  ShowAmount(Trl::GetFormat("tReputationAmount", engine::ToText(amount)), amount);
}

void LE_LI_ReputationComparator::ChooseNation() {
  Pickers::Nation(*this, Data<eNation>().first, {this, &Self::SetNation});
}

}  // namespace game
