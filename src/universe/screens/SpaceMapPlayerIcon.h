// The sign for where the player is.
#pragma once

#include "ui/common/Common.h"

namespace game {

class SpaceMapPlayerIcon : public Behaviour {
  BEHAVIOUR(SpaceMapPlayerIcon, Behaviour)

 public:
  void OnEnable() override;
};

}  // namespace game
