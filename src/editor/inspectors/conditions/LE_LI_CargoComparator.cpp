/*
 * Edits a condition that holds a ware and an amount. The picker answers with an index, which
 * SetWare turns into an eWare; changing either value writes the other back as it was.
 */
#include "editor/inspectors/conditions/LE_LI_CargoComparator.h"

#include "base/Numbers.h"
#include "editor/inspectors/lists/Pickers.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_CargoComparator) {}

void LE_LI_CargoComparator::Furnish(const Area& room) {
  Area area = Frame(room);
  ware = BuildPanel::Choice(area, "tUI_Ware", {this, &Self::ChooseWare});
  FurnishAmount(area, {1, 10});
}

void LE_LI_CargoComparator::Repaint() {
  const auto [chosen, count] = Data<eWare>();
  Pickers::ShowWare(ware, chosen);
  ShowAmount(engine::ToText(count), count);
}

void LE_LI_CargoComparator::ChooseWare() {
  Pickers::Ware(*this, Data<eWare>().first, {this, &Self::SetWare});
}

}  // namespace game
