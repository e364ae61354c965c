// Sets how transparent the flight's buttons are.
#pragma once

#include "ui/common/Common.h"

namespace game {

class UI_Transparency : public Behaviour {
  BEHAVIOUR(UI_Transparency, Behaviour)

 public:
  void OnEnable() override;
};

}  // namespace game
