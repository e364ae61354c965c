// Lets a ship fly about before the camera for as long as the scene lasts, in wide curves that it banks into.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class CruisingShip : public engine::Behaviour {
  BEHAVIOUR(CruisingShip, Behaviour)

 public:
  void OnStart() override;
  void OnFrame() override;

  engine::Vec3 centre{0}, reach{100, 10, 60};  // of the curves
  float secondsRound = 90;
  float time = 0;          // where on its way it is
  engine::Vec3 offset{0};  // from the way, for ships that fly together

 private:
  engine::Vec3 PlaceAt(float seconds) const;
};

}  // namespace game
