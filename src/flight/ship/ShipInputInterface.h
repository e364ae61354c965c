// What a ship's pilot asks of it in this frame. The player's steering or the computer pilot writes it; the flight model
// and the weapons read it. Throttle, thrusters and fire last one frame and must be asked for again.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class Hull;

class ShipInputInterface : public engine::Behaviour {
  BEHAVIOUR(ShipInputInterface, Behaviour)

 public:
  enum class eContolledBy { ai, player, network };

  engine::Vec2 joystick{0};  // -1..1; x > 0 turns left, y > 0 lowers the nose
  float trottle = 0;         // of the top speed: 1 cruises, 2 boosts, 0.5 brakes
  float turn = 0;            // added to the stick's x; fades by itself
  bool trusters = false;     // a quick turn with the side thrusters
  bool firePlasma = false;   // plasma and laser guns
  bool fireIon = false;
  bool fireGun = false;     // guns, rail guns and machine guns
  bool fireRocket = false;  // rockets and torpedoes
  bool fireBack = false;    // the rear weapons are meant
  engine::Vec3 firePos{0};
  engine::Ref<Hull> fireTarget;  // for guided rockets
  engine::Vec3 vSpeed{0};        // the ship's velocity, written by the flight model
  eContolledBy controlledBy = eContolledBy::ai;
};

}  // namespace game
