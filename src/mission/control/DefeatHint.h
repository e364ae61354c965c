// What a player reads while a lost flight begins anew: a hint against what has destroyed the ship.
#pragma once

#include <string>

namespace game {

class Missile;

class DefeatHint {
 public:
  // What hits the flown ship's hull; the last of these counts.
  static void OnCollision();
  static void OnWormhole();
  static void OnShot(const Missile& shot);

  static std::string Choose();  // empty while no ship is lost
};

}  // namespace game
