/*
 * Holds no copy of the number: Value reads it from the text in the node's identifying part, and
 * Add writes the stepped number back as text before it reports the change. The Show overloads set
 * the wording and whether the number may fall below zero.
 */
#include "editor/inspectors/lists/LE_LI_InputNumber.h"

#include "base/Numbers.h"
#include "core/services/Trl.h"
#include "editor/graph/model/LogicEditorNode.h"
#include "editor/graph/model/LogicHelper.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_InputNumber) {}

void LE_LI_InputNumber::Furnish(const Area& room) {
  Area area = Frame(room);
  number = BuildPanel::Number(area, "", {this, &Self::Add}, BuildPanel::kLargeSteps);
  Explain(area);
}

LE_LI_InputNumber& LE_LI_InputNumber::Show(LogicEditorNode& edited, const std::string& title,
                                           const std::string& descKey, bool mayBeNegative) {
  desc = descKey;
  allowNegative = mayBeNegative;
  Open(edited);
  // A title given here replaces the node's own, so it is shown after Open.
  if (!title.empty()) head.Show(Trl::Get(title), edited.icon);
  return *this;
}

LE_LI_InputNumber& LE_LI_InputNumber::Show(LogicEditorNode& edited, const ILogicNumberPicker& picker) {
  return Show(edited, picker.GetTitle(), picker.GetDesc(), picker.AllowNegativeValues());
}

std::shared_ptr<ILogicNodeIdentifying> LE_LI_InputNumber::Element() const {
  return node ? LogicHelper::GetIdentifying(*node) : nullptr;
}

int LE_LI_InputNumber::Value() const {
  // A node without an identifying part counts as 0, and so does a text that is no number.
  return Element() ? engine::IntOr(Element()->GetIdentifying(), 0) : 0;
}

void LE_LI_InputNumber::Repaint() {
  // The flag is false at 0 unless negatives are allowed, in line with the floor in Add.
  number.Show(Trl::GetFormat(desc, engine::ToText(Value())), allowNegative || Value() > 0);
}

void LE_LI_InputNumber::Add(int count) {
  if (!Element()) return;
  Element()->SetIdentifying(engine::ToText(Stepped(Value(), count, allowNegative ? INT_MIN : 0)));
  Changed();
}

}  // namespace game
