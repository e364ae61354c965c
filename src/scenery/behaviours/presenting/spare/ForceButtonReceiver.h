// Presses its button at its start when a ForceButton has asked for that.
#pragma once

#include "scene/Behaviour.h"
#include "scenery/behaviours/presenting/spare/ForceButton.h"

namespace game {

class ForceButtonReceiver : public engine::Behaviour {
  BEHAVIOUR(ForceButtonReceiver, Behaviour)

 public:
  void OnStart() override;

  eButtonID myID = eButtonID::none;
};

}  // namespace game
