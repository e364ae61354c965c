// Stand-in: a place of a ship where one of several weapons can be mounted.
#pragma once

#include <vector>

#include "combat/weapons/Cannon.h"

namespace game {

class HardPoint : public engine::Behaviour {
  BEHAVIOUR(HardPoint, Behaviour)

 public:
  void SetActiveCannon(int i);
  int GetActiveCannonIndex() const { return activeIndex; }
  Cannon* GetActiveCannon() const;
  void OnCreate() override;

  std::vector<engine::Ref<Cannon>> cannons;
  int activeIndex = -1;
};

}  // namespace game
