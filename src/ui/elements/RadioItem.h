// One choice of a radio group.
#pragma once

#include "ui/elements/Button.h"

namespace game::UI {

class RadioGroup;

class RadioItem : public Button {
  BEHAVIOUR(RadioItem, Button)

 public:
  void RegisterGroup(RadioGroup& group);
  virtual void SetItemState(bool activeState);
  void Click() override;

 private:
  Ref<RadioGroup> group;
};

}  // namespace game::UI
