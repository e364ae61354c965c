// Lets time run again when its switch is set.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class RefreshTimeScale : public engine::Behaviour {
  BEHAVIOUR(RefreshTimeScale, Behaviour)

 public:
  void OnFrame() override;

  bool refreshNow = false;
};

}  // namespace game
