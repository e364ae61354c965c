// Tells which fleet a ship in the flight scene belongs to.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class FleetID : public engine::Behaviour {
  BEHAVIOUR(FleetID, Behaviour)

 public:
  void SetFleetID(const std::string& id) { fleetID = id; }
  static std::string GetFleetID(const engine::SceneObject& t);  // of the object or its nearest ancestor; "" without

  std::string fleetID;
};

}  // namespace game
