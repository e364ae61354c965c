// What the player has asked for since the steering last looked. Pad and on-screen buttons only ever set a request, and
// only the steering clears them: each is seen once, whenever in the frame it was made.
#pragma once

#include "scene/Behaviour.h"

namespace game {

struct SteeringRequests {
  engine::Vec2 joystick{0};  // the steering reads the stick from its sources instead
  bool firePlasma = false, fireIon = false, fireGun = false, fireRocket = false, dropBomb = false;
  bool boost = false, aim = false;
  bool switchBackMode = false, autoDock = false, nextShip = false;
  bool openList = false, openMenu = false, openMap = false, openControlsHelp = false, switchPause = false;
};

class ShipSteeringInterface : public engine::Behaviour, public SteeringRequests {
  BEHAVIOUR(ShipSteeringInterface, Behaviour)

 public:
  void Clear() { static_cast<SteeringRequests&>(*this) = {}; }
  // While the ship is out of the picture: nobody aims or flies at what he does not see.
  void KeepOnlyDocking() { static_cast<SteeringRequests&>(*this) = {.autoDock = autoDock}; }
};

}  // namespace game
