// Base of the controls whose looks are materials.
#pragma once

#include "ui/common/Common.h"

namespace game::UI {

class UIElement : public Behaviour {
  BEHAVIOUR(UIElement, Behaviour)

 public:
  virtual void Toggle(bool /*enable*/) {}
};

}  // namespace game::UI
