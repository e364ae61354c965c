// The line from the player to the fleet that the campaign has selected last.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class FleetMapPath : public Behaviour {
  BEHAVIOUR(FleetMapPath, Behaviour)

 public:
  static FleetPtr FindFleetSelectedLast();  // of those that are still there

  void OnEnable() override;
  void OnFrame() override;

  Ref<SceneObject> start;        // the player's icon
  Ref<SceneObject> destination;  // the sign at its end

 private:
  virtual FleetPtr FindTarget() const { return FindFleetSelectedLast(); }
  void Build();

  float builtFor = 0;  // the size of signs then
};

}  // namespace game
