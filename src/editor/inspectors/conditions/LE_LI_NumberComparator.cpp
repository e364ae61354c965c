/*
 * Edits a condition whose amount is kept as text in its id, so it is parsed before each step and
 * written back as text.
 */
#include "editor/inspectors/conditions/LE_LI_NumberComparator.h"

#include "base/Numbers.h"
#include "core/services/Trl.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_NumberComparator) {}

LE_LI_Comparator& LE_LI_NumberComparator::Show(const LogicConditionPtr& shown, const std::string& descKey) {
  desc = descKey;
  return Show(shown);
}

void LE_LI_NumberComparator::Repaint() {
  // An empty id is replaced in the condition itself, so merely painting the panel stores an amount
  // of 0.
  if (condition->id.empty()) condition->id = std::string("0");
  const int amount = engine::IntOr(condition->id, 0);
  ShowAmount(Trl::GetFormat(desc, engine::ToText(amount)), amount);
}

void LE_LI_NumberComparator::Add(int count) {
  condition->id = engine::ToText(Stepped(engine::IntOr(condition->id, 0), count));
  Changed();
}

}  // namespace game
