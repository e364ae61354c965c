// On a button: asks that a button of a later scene be pressed; see ForceButtonReceiver.
#pragma once

#include "scene/Behaviour.h"

namespace game {

enum class eButtonID { none, moreCampaigns };

class ForceButton : public engine::Behaviour {
  BEHAVIOUR(ForceButton, Behaviour)

 public:
  void Click() { id = forceButton; }

  static inline eButtonID id = eButtonID::none;  // the request, which stays
  eButtonID forceButton = eButtonID::none;
};

}  // namespace game
