// Removes its object where the player is docked at another nation's fleet, also once that has left.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class DeleteOnNonPlayerStation : public engine::Behaviour {
  BEHAVIOUR(DeleteOnNonPlayerStation, Behaviour)

 public:
  static bool IsCurrentPlayerStationWithBuildableModules();

  void OnStart() override;

  bool deleteOnNoBuildableStation = false;  // at the player's own carriers and outposts, too
};

}  // namespace game
