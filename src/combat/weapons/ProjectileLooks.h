// How shots and their muzzle flashes look, as "art/projectiles" says.
#pragma once

#include "combat/weapons/eMissile.h"
#include "scene/SceneObject.h"

namespace game {

class Missile;

class ProjectileLooks {
 public:
  // Gives the template of a projectile its bullets or its model, its trail and its icon.
  static void Dress(Missile& missile, int bullets);
  static void AddMuzzleFlash(engine::SceneObject& muzzle, eMissile shot, float scale);
};

}  // namespace game
