/*
 * Keeps the cannons found below it and switches on the one that is mounted. Creation gathers them
 * and switches them all off; from then on a cannon is known by its index in that list.
 */
#include "combat/weapons/HardPoint.h"

#include "combat/weapons/WalkTree.h"
#include "combat/weapons/Weapons.h"

namespace game {

BEHAVIOUR_TABLE(HardPoint) {}

void HardPoint::OnCreate() {
  WalkTree(Object(), [this](engine::SceneObject& object) {
    Cannon* cannon = object.Get<Cannon>();
    if (!cannon) return true;
    cannons.push_back(cannon);
    object.SetActive(false);
    return false;
  });
}

int HardPoint::GetCannonIndex(const Cannon* c) const {
  const auto found = std::find(cannons.begin(), cannons.end(), c);
  return c && found != cannons.end() ? int(found - cannons.begin()) : -1;
}

Cannon* HardPoint::GetActiveCannon() const {
  return activeIndex >= 0 && activeIndex < int(cannons.size()) ? cannons[size_t(activeIndex)].Get() : nullptr;
}

void HardPoint::SetActiveCannon(int i, Weapons* weapons) {
  // An unknown cannon arrives here as -1 and leaves the present mount as it is.
  if (i < 0 || i >= int(cannons.size())) return;
  // Must come before activeIndex changes, which GetActiveCannon reads. Mounting the same cannon
  // again takes it off first, so `weapons` does not hold it twice.
  if (Cannon* old = GetActiveCannon()) {
    old->Object().SetActive(false);
    if (weapons) weapons->RemoveCannon(*old);
  }
  activeIndex = i;
  if (Cannon* mounted = GetActiveCannon()) {
    mounted->Object().SetActive(true);
    if (weapons) weapons->AddCannon(*mounted);
  }
}

}  // namespace game
