// Gives the link button on its object an address from the configuration, when it is first shown.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class SetUrlFromGameConfig : public engine::Behaviour {
  BEHAVIOUR(SetUrlFromGameConfig, Behaviour)

 public:
  void OnStart() override;

  std::string key;
};

}  // namespace game
