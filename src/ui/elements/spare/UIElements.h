// Holds one hidden sample of each kind of control.
#pragma once

#include <map>

#include "ui/elements/UIElement.h"

namespace game::UI {

class UIElements : public Behaviour {
  BEHAVIOUR(UIElements, Behaviour)

 public:
  void OnCreate() override;

  static inline std::map<const engine::Kind*, Ref<UIElement>> elements;
};

}  // namespace game::UI
