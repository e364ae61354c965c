/*
 * Edits the ware and the count of an action that removes cargo. The ware comes from a picker and
 * the count from step buttons; both answers are written to the action and followed by Changed.
 */
#include "editor/inspectors/trade/LE_LI_RemoveCargo.h"

#include "base/Numbers.h"
#include "editor/inspectors/lists/Pickers.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_RemoveCargo) {}

void LE_LI_RemoveCargo::Furnish(const Area& room) {
  Area area = Frame(room);
  ware = BuildPanel::Choice(area, "tUI_Ware", {this, &Self::ChooseWare});
  count = BuildPanel::Number(area, "tUI_HowMany", {this, &Self::Add}, {1, 10});
  Explain(area);
}

void LE_LI_RemoveCargo::Repaint() {
  Pickers::ShowWare(ware, action->ware);
  // At a count of 0 the buttons that lower it are not allowed.
  count.Show(engine::ToText(action->count), action->count > 0);
}

void LE_LI_RemoveCargo::ChooseWare() {
  Pickers::Ware(*this, action->ware, {this, &Self::SetWare});
}

void LE_LI_RemoveCargo::SetWare(int idx) {
  action->ware = eWare(idx);
  Changed();
}

void LE_LI_RemoveCargo::Add(int amount) {
  action->count = Stepped(action->count, amount);
  Changed();
}

}  // namespace game
