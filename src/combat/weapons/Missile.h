// A shot in flight: a bolt, a shell, a rocket or a torpedo. It comes from a pool and goes back by switching itself off.
//
// A volley from several barrels is one projectile with several visible bullets and a single ray. Each frame the ray
// tests the way ahead, and somewhat farther, since a ship that flies at the shot would otherwise jump over it. The ray
// goes on behind what the shot passes through, and a hit is timed by the way flown: so a slow device sees the same
// hits and the same damage as a fast one.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "combat/hulls/eParty.h"
#include "combat/weapons/eMissile.h"
#include "mission/effects/eFX.h"
#include "mission/sound/eSoundFX.h"
#include "physics/Physics.h"
#include "scene/Behaviour.h"

namespace game {

class EnergyShield;
class Hull;

class Missile : public engine::Behaviour {
  BEHAVIOUR(Missile, Behaviour)

 public:
  // Fires one, unless the pool has none. `o`: where each bullet flies, beside the line of fire; none for rockets.
  static void Setup(eMissile type, engine::Vec3 pos, const engine::Quat& rot, engine::Vec3 vel, eParty p,
                    engine::SceneObject* shooter, engine::SceneObject* target, const std::vector<engine::Vec3>* o);
  static Missile* Get(eMissile type);     // a free one of the pool
  static float GetDamage(eMissile type);  // to hull and shield together
  static bool IsHomingMissile(eMissile type);
  static engine::SceneObject* GetDummy(eMissile type, bool hiResVersion);
  static std::vector<Missile*> GetMissilesByGroup(eMissileGroup mg);

  engine::SceneObject* GetShooter() const { return shooter.Get(); }
  eParty GetParty() const { return party; }
  const std::string& GetIcon() const { return icon; }
  bool HasTarget() const { return bool(target); }
  void SetTarget(engine::SceneObject* t) { target = t; }
  bool IsEnergetic() const { return type < kFirstShell; }
  bool IsRocket() const { return group >= eMissileGroup::rockets_tier_I && group <= eMissileGroup::rockets_tier_III; }
  bool HasRangeDependentDamage() const { return group == eMissileGroup::none; }
  bool IsPlayer() const;  // fired by the ship that the player flies
  bool Hidden() const { return !Object().IsActive(); }
  void Hide() { Object().SetActive(false); }
  const std::string& GetNameID();
  const std::string& GetTypeNameID() { return GetNameID(); }
  std::string GetShortName();
  float GetGroundH();  // below it; looked up twice a second at most

  void Hit(engine::Collider* other, engine::Vec3 hitPoint);

  void OnCreate() override;
  void OnFrame() override;

  float price = 1;  // of one round
  eMissile type = eMissile::none;
  eSoundFX soundID = eSoundFX::shoot_plasma;
  eMissileGroup group = eMissileGroup::none;
  bool isHoming = false;
  eFX expl = eFX::none, explTimeOut = eFX::none, explGround = eFX::none, explWater = eFX::none, explShield = eFX::none;
  float speed = 200;        // units a second
  float startSpeedMul = 1;  // below 1 it gathers speed, and flies where its nose points
  float range = 600;
  float damage = 10;        // of each bullet
  float shieldDamage = 0;   // below 1 it flies through shields
  float shieldThruMul = 0;  // share of the damage that is left behind a shield which it does not damage
  bool doesCriticalStrike = false;
  std::vector<engine::Ref<engine::SceneObject>> bullets;
  engine::Ref<engine::SceneObject> dummy, dummyHiRes;  // its model in flight and in the hangar
  engine::Ref<engine::SceneObject> smoke;              // its trail
  std::string icon;    // its path among the icons of the interface; empty for what only computer pilots fire
  std::string myName;  // the key of its text
  bool flak = false;   // it bursts ahead of its target
  float flakForwardDistance = 200;

  static constexpr std::array<float, 5> damagePerBulletMul{0, 1, 0.9f, 0.8f, 0.7f};  // by the number of bullets
  static inline bool muteSound = false;

 private:
  void Launch(engine::Vec3 pos, const engine::Quat& rot, engine::Vec3 vel);
  void LayOutBullets(const std::vector<engine::Vec3>& offsets);
  bool Home();  // false: it has burst
  bool CheckFlak(float dist);
  void TestPath(engine::LayerMask mask, bool homing);
  bool Passes(const engine::SceneObject& met, bool homing) const;
  void HitShield(EnergyShield& shield, engine::Vec3 hitPoint);
  void HitHull(Hull& hull, engine::Vec3 hitPoint);
  float VolleyDamage(float ofOneBullet, engine::Vec3 hitPoint) const;
  void Bum(engine::SceneObject* t, const Hull* hull, const EnergyShield* es);

  eParty party = eParty::none;
  engine::Vec3 vSpeed{0};
  double time = 0.5;  // when its life ends
  engine::Ref<engine::SceneObject> target, shooter;
  std::string_view partyID = "e";  // the name of the shields that let it pass
  int bulletsNum = 1;
  float hullDamage = 0;
  float speedMul = 1;
  float flown = 0;     // seconds
  float aimSpeed = 0;  // grows, so that a homing missile cannot circle its target for ever
  double lastGetHTime = 0;
  float lastGetH = 0;
};

}  // namespace game
