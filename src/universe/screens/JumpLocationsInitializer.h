// Marks the empty places of the star system to which the player can jump.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class FleetWindow;

class JumpLocationsInitializer : public Behaviour {
  BEHAVIOUR(JumpLocationsInitializer, Behaviour)

 public:
  void OnEnable() override;

  Ref<FleetWindow> fleetWindow;

 private:
  void AddBody(const StarSystem& ss, const SpaceLocation& body);

  Ref<SceneObject> parent;  // "JumpLocations"
};

}  // namespace game
