// One of several tabs: its text stands out while it is the active one.
#pragma once

#include "ui/elements/RadioItem.h"

namespace game {

class Tab : public UI::RadioItem {
  BEHAVIOUR(Tab, UI::RadioItem)

 public:
  void SetItemState(bool activeState) override;
};

}  // namespace game
