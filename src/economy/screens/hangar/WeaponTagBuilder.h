// Lists the empty mounts of the ship in the hangar, and then its weapons.
#pragma once

#include "economy/hangar/CardList.h"

namespace game {

class Cannon;
class CannonTag;
class HardPoint;

class WeaponTagBuilder : public CardList {
  BEHAVIOUR(WeaponTagBuilder, CardList)

 public:
  void Rebuild() override;
  float CreateTag(float y, Cannon* c, HardPoint* hp);  // returns the card's height

  Ref<CannonTag> tagTemplate;
};

}  // namespace game
