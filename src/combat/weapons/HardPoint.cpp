#include "combat/weapons/HardPoint.h"

namespace game {

BEHAVIOUR_TABLE(HardPoint) {}

void HardPoint::OnCreate() {
  for (Cannon* cannon : Object().GetAllBelow<Cannon>(engine::Search::all)) {
    cannons.push_back(cannon);
    cannon->Object().SetActive(false);
  }
}

Cannon* HardPoint::GetActiveCannon() const {
  return activeIndex >= 0 && activeIndex < int(cannons.size()) ? cannons[size_t(activeIndex)].Get() : nullptr;
}

void HardPoint::SetActiveCannon(int i) {
  if (i < 0 || i >= int(cannons.size())) return;
  if (Cannon* mounted = GetActiveCannon()) mounted->Object().SetActive(false);
  activeIndex = i;
  if (Cannon* mounted = GetActiveCannon()) mounted->Object().SetActive(true);
}

}  // namespace game
