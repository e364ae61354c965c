// Shows the parts of the display that are not always of use: the button for rear guns, and the
// ring that tells where a thumb may steer.
#pragma once

#include "flight/hud/FlownShipWatcher.h"

namespace game {

class SituationControls : public FlownShipWatcher {
  BEHAVIOUR(SituationControls, FlownShipWatcher)

 public:
  void OnStart() override;
  void OnLateFrame() override;

  std::vector<Ref<SceneObject>> optionalWeapons;  // hidden until a ship is flown that has them
  Ref<SceneObject> rearGuns;
  Ref<SceneObject> restingStick, heldStick;

 private:
  void OnNewShip(const Weapons& weapons) override;
};

}  // namespace game
