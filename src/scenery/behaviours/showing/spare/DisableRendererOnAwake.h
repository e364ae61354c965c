// Hides its object's own renderer from the first moment.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class DisableRendererOnAwake : public engine::Behaviour {
  BEHAVIOUR(DisableRendererOnAwake, Behaviour)

 public:
  void OnCreate() override;
};

}  // namespace game
