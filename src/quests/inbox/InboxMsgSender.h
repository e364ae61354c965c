// Posts the letters that wait for a player who docks.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class InboxMsgSender : public engine::Behaviour {
  BEHAVIOUR(InboxMsgSender, Behaviour)

 public:
  void OnCreate() override;
};

}  // namespace game
