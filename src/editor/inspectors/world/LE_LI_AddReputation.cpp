/*
 * Edits a nation and an amount of reputation, which may be negative. The nation comes from a
 * picker and the amount from step buttons, and Repaint shows both from the action.
 */
#include "editor/inspectors/world/LE_LI_AddReputation.h"

#include "base/Numbers.h"
#include "core/services/Trl.h"
#include "editor/inspectors/lists/Pickers.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_AddReputation) {}

void LE_LI_AddReputation::Furnish(const Area& room) {
  Area area = Frame(room);
  nation = BuildPanel::Choice(area, "tUI_Nation", {this, &Self::ChooseNation});
  // Has no caption, because Repaint puts the amount into a translated text.
  count = BuildPanel::Number(area, "", {this, &Self::Add}, {1, 10});
  Explain(area);
}

void LE_LI_AddReputation::Repaint() {
  Pickers::ShowNation(nation, action->nation);
  const int amount = action->amount;
  // At -100 the amount can only rise, and at 100 it can only fall.
  count.Show(Trl::GetFormat("tReputationAmount", engine::ToText(amount)), amount > -kMost, amount < kMost);
}

void LE_LI_AddReputation::ChooseNation() {
  Pickers::Nation(*this, action->nation, {this, &Self::SetNation});
}

void LE_LI_AddReputation::SetNation(eNation chosen) {
  action->nation = chosen;
  Changed();
}

void LE_LI_AddReputation::Add(int amount) {
  // Uses the same limits as the buttons in Repaint.
  action->amount = Stepped(action->amount, amount, -kMost, kMost);
  Changed();
}

}  // namespace game
