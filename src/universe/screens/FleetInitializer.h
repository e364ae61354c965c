// Shows the fleets of the star system whenever its map is shown.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class FleetIcon;
class FleetWindow;

class FleetInitializer : public Behaviour {
  BEHAVIOUR(FleetInitializer, Behaviour)

 public:
  virtual void OnBuiltItem(const FleetPtr& /*fleet*/, FleetIcon& /*go*/) {}
  virtual std::vector<FleetPtr> GetFleets();
  void OnEnable() override;

  Ref<FleetWindow> fleetWindow;

 protected:
  Ref<SceneObject> parent;  // "Fleets"
};

}  // namespace game
