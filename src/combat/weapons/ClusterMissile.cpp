/*
 * Turns one missile in flight into a fan of smaller ones. Switching the object on sets the moment
 * of the split, each frame compares the clock with it, and the split fires the warheads from the
 * shared pool before it hides the carrier.
 */
#include "combat/weapons/ClusterMissile.h"

#include "mission/sound/SoundManager.h"
#include "scene/Time.h"

namespace game {

BEHAVIOUR_TABLE(ClusterMissile) {
  table.Fields<&ClusterMissile::warhead, &ClusterMissile::num, &ClusterMissile::splitTime>();
}

void ClusterMissile::OnEnable() {
  // Set at each switching on, since a pooled missile is launched many times.
  time = engine::Time::Now() + splitTime;
}

void ClusterMissile::OnFrame() {
  if (missile && engine::Time::Now() >= time) Split();
}

void ClusterMissile::Split() {
  constexpr float kDegreesApart = 4;
  engine::Transform& place = Place();
  SoundManager::Play(eSoundFX::shoot_bomb, Object());  // the case opens
  // With six warheads it turns back 12 degrees, and the shots leave at -12, -8, -4, 0, 4 and 8.
  place.RotateLocally({0, -kDegreesApart / 2 * float(num), 0});
  for (int i = 0; i < num; ++i) {
    Missile::Setup(warhead, place.Position() + place.Right() * float(i - num / 2), place.Turn(), engine::Vec3(0),
                   missile->GetParty(), missile->GetShooter(), nullptr, nullptr);
    Missile::muteSound = true;  // one sound for all
    place.RotateLocally({0, kDegreesApart, 0});
  }
  // The flag is shared by all missiles: left set, it would silence every later launch.
  Missile::muteSound = false;
  missile->Hide();
}

}  // namespace game
