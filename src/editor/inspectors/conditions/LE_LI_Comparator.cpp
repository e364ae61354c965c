/*
 * Supplies the rows for the comparer and the amount that the comparing panels share. Show keeps
 * the condition and opens its node; derived panels pass their text to ShowAmount when they
 * repaint, and changes go into the condition before Changed is called.
 */
#include "editor/inspectors/conditions/LE_LI_Comparator.h"

#include "graphics/MeshRenderer.h"
#include "logic/runtime/LogicIcons.h"
#include "ui/common/IconAtlas.h"

namespace game {

using Comparer = LogicCondition::Comparer;

BEHAVIOUR_TABLE(LE_LI_Comparator) {}

void LE_LI_Comparator::FurnishAmount(Area area, const std::vector<int>& steps) {
  comparator = BuildPanel::Choice(area, "", {this, &Self::ChangeComparator});
  number = BuildPanel::Number(area, "", {this, &Self::Add}, steps);
  Explain(area);
}

LE_LI_Comparator& LE_LI_Comparator::Show(const LogicConditionPtr& shown) {
  // Null leaves the panel and its earlier condition as they are.
  if (!shown) return *this;
  condition = shown;
  Open(condition->Node);
  return *this;
}

void LE_LI_Comparator::ShowAmount(const std::string& text, int count, int most) {
  number.Show(text, count > 0, count < most);
  // Returns before the icon is set, as there is no direction to show yet.
  if (condition->comparer == Comparer::NotSet) return comparator.Ask("tComparatorNotSet");
  comparator.Show(condition->GetComparerName());
  const bool isGreater = condition->comparer == Comparer::Greater;
  comparator.icon->mesh = IconAtlas::GetMesh(isGreater ? LogicIcons::Action::Next : LogicIcons::Action::Previous);
}

void LE_LI_Comparator::ChangeComparator() {
  // Switches between the two; a comparer not yet set becomes Greater.
  condition->comparer = condition->comparer == Comparer::Greater ? Comparer::Less : Comparer::Greater;
  Changed();
}

}  // namespace game
