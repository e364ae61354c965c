// A place of a ship where one of several weapons can be mounted. All of them stand below it, switched off but for the
// mounted one.
#pragma once

#include <vector>

#include "combat/weapons/Cannon.h"

namespace game {

class Weapons;

class HardPoint : public engine::Behaviour {
  BEHAVIOUR(HardPoint, Behaviour)

 public:
  // Mounts a candidate in place of the present one; it becomes the last of `weapons`, if these are given.
  void SetActiveCannon(int i, Weapons* weapons);
  void SetActiveCannon(const Cannon* c, Weapons* weapons) { SetActiveCannon(GetCannonIndex(c), weapons); }

  int GetCannonIndex(const Cannon* c) const;  // -1: it is no candidate here
  int GetActiveCannonIndex() const { return activeIndex; }
  bool isEmpty() const { return activeIndex < 0; }
  Cannon* GetActiveCannon() const;
  bool ContainsCannon(const Cannon* c) const { return GetCannonIndex(c) >= 0; }
  bool IsActiveCannon(const Cannon* c) const { return c && c->Object().IsActive(); }
  const std::vector<engine::Ref<Cannon>>& GetCannonsList() const { return cannons; }

  void OnCreate() override;

 private:
  std::vector<engine::Ref<Cannon>> cannons;
  int activeIndex = -1;
};

}  // namespace game
