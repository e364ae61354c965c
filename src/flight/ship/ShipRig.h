// What is done to the object of every ship that flies, with a PlaneBody or with ShipParams.
#pragma once

#include <string>

#include "graphics/Texture.h"
#include "scene/SceneObject.h"

namespace game {

class Hull;
class PlayerShip;

// The ship's children "_Booster", "_TrusterTurnRight" and "_TrusterTurnLeft"; each may be missing.
struct ShipFlames {
  static ShipFlames FindAndHide(const engine::SceneObject& ship);

  engine::Ref<engine::SceneObject> engineBoost, trusterToRight, trusterToLeft;
};

class ShipRig {
 public:
  static void HidePartsOfOtherScene(const engine::SceneObject& ship);  // "_OnMission" or "_InHangar"
  static engine::SceneObject& MakeRollNode(engine::SceneObject& ship);
  static void UpgradeParts(engine::SceneObject& ship, Hull& hull, const PlayerShip& record);  // all but the drive
  static engine::TexturePtr PictureOf(const engine::SceneObject& ship);
};

}  // namespace game
