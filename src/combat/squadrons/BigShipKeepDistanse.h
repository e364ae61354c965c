// Keeps capital ships out of each other: each looks about once a second whether another is inside the sum of their
// clearances, and then lets itself be pushed away, frame by frame, until the push has died down.
#pragma once

#include <array>

#include "scene/Behaviour.h"

namespace game {

class PlaneBody;

class BigShipKeepDistanse : public engine::Behaviour {
  BEHAVIOUR(BigShipKeepDistanse, Behaviour)

 public:
  static void Register(BigShipKeepDistanse& t);  // from the 33rd on, ships are not kept away from
  static void StationOrTerrain();                // raises the floor

  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

  float distance = 300;     // its clearance
  bool stationary = false;  // it is kept away from, but never moves

  static inline float minH = 0;  // no ship is pushed below this height

 private:
  void KeepAwayFrom(const BigShipKeepDistanse& other);

  static inline std::array<engine::Ref<BigShipKeepDistanse>, 32> ts;
  double time = 0;  // of the next look
  engine::Ref<PlaneBody> pb;
  engine::Vec3 force{0};  // units a second
};

}  // namespace game
