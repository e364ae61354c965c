// Lists the weapons that fit one mount of the ship in the hangar.
#pragma once

#include "economy/hangar/CardList.h"

namespace game {

class Cannon;
class CannonToMountTag;
class HardPoint;

class WeaponToMountTagBuilder : public CardList {
  BEHAVIOUR(WeaponToMountTagBuilder, CardList)

 public:
  static void SetHardPoint(HardPoint* hp);
  void Rebuild() override;
  float CreateTag(float y, Cannon& c);  // returns the card's height

  void OnFrame() override;

  static inline Ref<HardPoint> currentHardPoint;

  Ref<CannonToMountTag> tagTemplate;
  Ref<SceneObject> thisWindow;  // closed when its mount has left the hangar
  bool shipInShop = false;      // it always lists for the ship's first mount
};

}  // namespace game
