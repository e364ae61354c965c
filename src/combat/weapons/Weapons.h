// Stand-in: all weapons of a ship: the fixed ones, then those mounted on its hard points. Saves count on this order.
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "combat/weapons/HardPoint.h"

namespace game {

class Weapons : public engine::Behaviour {
  BEHAVIOUR(Weapons, Behaviour)

 public:
  int GetCannonsCount() const { return int(cannons.size()); }
  Cannon* GetCannon(int index) const;
  void ExtendShootTime(eCannonType cType, int t);
  std::string GetHardPointsSaveString() const;
  void LoadHardPointsFromString(std::string_view s);
  void OnCreate() override;

  std::vector<engine::Ref<Cannon>> cannons;
  std::vector<engine::Ref<HardPoint>> hardPoints;

 private:
  void ListCannons();
};

}  // namespace game
