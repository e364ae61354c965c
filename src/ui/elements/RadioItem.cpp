/*
 * Ties a button to its group: a click runs the button's own callback first, then tells the group,
 * which answers through SetItemState.
 */
#include "ui/elements/RadioItem.h"

#include "ui/elements/InteractionUtility.h"
#include "ui/elements/RadioGroup.h"

namespace game::UI {

BEHAVIOUR_TABLE(RadioItem) {}

void RadioItem::RegisterGroup(RadioGroup& newGroup) {
  group = newGroup;
}

void RadioItem::SetItemState(bool activeState) {
  Init();
  InteractionUtility::Set(*this, activeState ? InteractionState::Active : InteractionState::Normal);
}

void RadioItem::Click() {
  Button::Click();
  if (group) group->ItemClicked(*this);
}

}  // namespace game::UI
