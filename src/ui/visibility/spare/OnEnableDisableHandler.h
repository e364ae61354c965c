// Logs when its object is shown and hidden.
#pragma once

#include "ui/common/Common.h"

namespace game {

class OnEnableDisableHandler : public Behaviour {
  BEHAVIOUR(OnEnableDisableHandler, Behaviour)

 public:
  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace game
