/*
 * Carries a pooled shot from launch to burst. Setup takes a free missile, fills in who fired it at
 * what, and launches it; switching it on starts its flight. Each frame then steers it if it homes,
 * tests the way ahead with a ray, and only then moves it. What the ray meets is either passed
 * through or goes to Hit, which deals the damage, shows the effect and hides the missile, and that
 * makes it free for the next shot. So whatever one flight changes must be set anew at launch.
 */
#include "combat/weapons/Missile.h"

#include "base/Numbers.h"
#include "base/Random.h"
#include "combat/hulls/EnergyShield.h"
#include "combat/weapons/MissileManager.h"
#include "core/services/Trl.h"
#include "flight/hud/ComboKill.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/Masks.h"
#include "mission/control/DefeatHint.h"
#include "mission/effects/FX_Effect.h"
#include "mission/sound/SoundManager.h"
#include "scene/Time.h"
#include "scenery/ground/Location.h"
#include "state/player/Skills.h"

namespace game {

namespace {

using engine::SceneObject;
using engine::Time;
using engine::Vec3;

constexpr float kFastestApproach = 330;  // units a second: the fastest ship, boosting
constexpr int kMostPassed = 4;           // colliders in one frame
constexpr float kFlakReach = 70;         // it bursts within this distance of its aim
constexpr float kWaterLevel = 5;         // a hit below this height splashes

// Linear, the short way round.
engine::Quat Blend(const engine::Quat& from, const engine::Quat& to, float share) {
  share = engine::Clamp01(share);
  // A quaternion and its negative are the same turn; flipping `to` when the dot product is
  // negative keeps the blend from going the long way.
  return glm::normalize(from * (1 - share) + (glm::dot(from, to) < 0 ? -to : to) * share);
}

}  // namespace

BEHAVIOUR_TABLE(Missile) {
  table.Fields<&Missile::price, &Missile::type, &Missile::soundID, &Missile::group, &Missile::isHoming, &Missile::expl,
               &Missile::explTimeOut, &Missile::explGround, &Missile::explWater, &Missile::explShield, &Missile::speed,
               &Missile::startSpeedMul, &Missile::range, &Missile::damage, &Missile::shieldDamage,
               &Missile::shieldThruMul, &Missile::doesCriticalStrike, &Missile::bullets, &Missile::dummy,
               &Missile::dummyHiRes, &Missile::smoke, &Missile::icon, &Missile::myName, &Missile::flak,
               &Missile::flakForwardDistance>();
}

Missile* Missile::Get(eMissile type) {
  return MissileManager::Get(type);
}
float Missile::GetDamage(eMissile type) {
  return MissileManager::GetDamage(type);
}
bool Missile::IsHomingMissile(eMissile type) {
  return MissileManager::IsHomingMissile(type);
}
std::vector<Missile*> Missile::GetMissilesByGroup(eMissileGroup mg) {
  return MissileManager::GetMissilesByGroup(mg);
}

// The model belongs to a free missile of the pool, not to a copy made for the caller; null if the
// pool has none to give.
SceneObject* Missile::GetDummy(eMissile type, bool hiResVersion) {
  const Missile* missile = Get(type);
  if (!missile) return nullptr;
  return hiResVersion && missile->dummyHiRes ? missile->dummyHiRes.Get() : missile->dummy.Get();
}

bool Missile::IsPlayer() const {
  const Hull* flownShip = PlayerSquadron::GetPlayerShipHull();
  // Compares the hull at or above the shooter, as a shot may be fired by a part of the ship.
  return shooter && flownShip && shooter->GetUpwards<Hull>() == flownShip;
}

const std::string& Missile::GetNameID() {
  if (myName.empty()) myName = engine::NameOf(type);
  return myName;
}

std::string Missile::GetShortName() {
  const std::string shortKey = GetNameID() + "_S";
  // GetNameID has just filled myName, so the fallback is never an empty name that was not yet
  // derived.
  return Trl::Get(Trl::Has(shortKey) ? shortKey : myName);
}

float Missile::GetGroundH() {
  constexpr float kProbeHeight = 2000;
  if (Time::Now() - lastGetHTime < 0.5) return lastGetH;
  const Vec3 at = Place().Position();
  engine::RayHit ground;
  // Looks down from height 2000 to 0, whatever the missile's own height; ground outside that span
  // is not met.
  engine::Physics::Raycast({{at.x, kProbeHeight, at.z}, -engine::kUp}, kProbeHeight, Masks::groundLayerMask, ground);
  lastGetHTime = Time::Now();
  return lastGetH = ground.point.y;
}

void Missile::OnCreate() {
  if (dummy) dummy->SetActive(true);
  if (dummyHiRes) dummyHiRes->SetActive(false);
  // Bum shows its effects at the bullets, so the list needs at least one entry: the model, or else
  // the missile itself.
  if (bullets.empty()) bullets.push_back(dummy ? dummy.Get() : &Object());
  // To the pool, switched off means free.
  Hide();
}

// --- Firing.

void Missile::Setup(eMissile type, Vec3 pos, const engine::Quat& rot, Vec3 vel, eParty p, SceneObject* shooter,
                    SceneObject* target, const std::vector<Vec3>* o) {
  Missile* missile = Get(type);
  if (!missile) return;
  missile->shooter = shooter;
  missile->target = target;
  missile->party = p;
  missile->partyID = EnergyShield::NameFor(p);
  if (o) missile->LayOutBullets(*o);
  missile->Launch(pos, rot, vel);
}

// Bullets beyond the offsets are switched off. With three offsets and two bullets, two are seen
// but the volley still counts as three. The missile itself may be in the list and is left out:
// Launch places it and switches it on.
void Missile::LayOutBullets(const std::vector<Vec3>& offsets) {
  bulletsNum = int(offsets.size());
  for (size_t i = 0; i < bullets.size(); ++i) {
    if (!bullets[i] || bullets[i] == &Object()) continue;
    if (i < offsets.size()) bullets[i]->Place().SetLocalPosition(offsets[i]);
    bullets[i]->SetActive(i < offsets.size());
  }
}

void Missile::Launch(Vec3 pos, const engine::Quat& rot, Vec3 vel) {
  const Vec3 forward = rot * engine::kForward;
  Place().SetPlace(pos + forward * engine::Random::Float(0, 3), rot);
  // HitShield may have lowered it during the last flight.
  hullDamage = damage;
  speedMul = startSpeedMul + glm::length(vel);
  aimSpeed = flown = 0;
  vSpeed = forward * speed + vel;
  // By its own speed alone: 600 / 200 gives 3 seconds with the defaults, and the velocity of the
  // ship adds to the way.
  time = Time::Now() + range / speed;
  Object().SetActive(true);  // last, so that the components beside this one find the shot complete
  if (!muteSound) SoundManager::Play(soundID, Object());
}

// --- Flying.

void Missile::OnFrame() {
  const float dt = Time::Delta();
  if (dt == 0) return;
  if (Time::Now() > time) {  // it may still hit in this frame
    FX_Effect::Get(explTimeOut, Place().Position());
    Hide();
  }
  // Once the target is gone it flies on without steering, and can hit whatever is in its way.
  const bool homing = isHoming && target;
  if (homing && !Home()) return;
  // Only here does the nose set the course, so only such a missile follows the turns that Home
  // makes. From 0.4 it takes 0.6 seconds to full speed.
  if (startSpeedMul < 1) {
    vSpeed = Place().Forward() * speed * speedMul;
    if (speedMul < 1) speedMul += dt;
  }
  // Below 1 the mask leaves the shields out, so the ray does not meet them at all. The test comes
  // before the move, as it covers the way that this frame is about to fly.
  TestPath(shieldDamage < 1 ? Masks::hullGroundLayerMask : Masks::hullGroundShieldLayerMask, homing);
  Place().Move(vSpeed * dt);
  flown += dt;
}

bool Missile::Home() {
  constexpr float kClose = 200, kHighestArc = 50;
  const float dt = Time::Delta();
  const engine::Transform& prey = target->Place();
  const Vec3 way = prey.Position() + (flak ? prey.Forward() * flakForwardDistance : Vec3(0)) - Place().Position();
  const float dist = glm::length(way);
  if (flak && CheckFlak(dist)) return false;
  // Aims above the target by a tenth of the distance: 30 units at 300, and 50 from 500 on. The arc
  // flattens as it comes near.
  const engine::Quat wanted = engine::LookAlong(way + prey.Up() * std::min(kHighestArc, dist / 10));
  // The share of the turn grows with the time of flight: after one second far from the target, a
  // frame of 0.02 seconds makes 8 percent of it. Within 200 units it grows three times as fast.
  Place().SetTurn(Blend(Place().Turn(), wanted, aimSpeed * dt * 4));
  aimSpeed += dist < kClose ? 3 * dt : dt;
  return true;
}

bool Missile::CheckFlak(float dist) {
  if (dist >= kFlakReach) return false;
  // The distance was taken to the point ahead of the target, yet the target itself is struck,
  // wherever it is.
  if (Hull* hull = target->Get<Hull>()) hull->HitNoArmor(1);
  FX_Effect::Get(explTimeOut, Place().Position());
  Hide();
  return true;
}

void Missile::TestPath(engine::LayerMask mask, bool homing) {
  constexpr float kStepInside = 0.05f;  // a ray that begins inside a collider does not meet it
  engine::Ray ray{Place().Position(), engine::Normalized(vSpeed)};
  // At speed 200 and 0.02 seconds a frame the ray is 10.6 units long, while the missile moves 4.
  float length = (glm::length(vSpeed) + kFastestApproach) * Time::Delta();
  engine::RayHit met;
  // Up to four colliders can be passed and a fifth still hit; what lies behind waits for the next
  // frame.
  for (int passed = 0; passed <= kMostPassed && length > 0; ++passed) {
    if (!engine::Physics::Raycast(ray, length, mask, met)) return;
    if (!Passes(*met.object, homing)) return Hit(met.collider.Get(), met.point);
    ray.origin = ray.At(met.distance + kStepInside);
    length -= met.distance + kStepInside;
  }
}

bool Missile::Passes(const SceneObject& met, bool homing) const {
  // A homing missile passes everything but its target, the ground included.
  if (shooter == &met || met.GetName() == partyID || (homing && target != &met)) return true;
  const Hull* hull = met.Get<Hull>();
  return hull && hull->party == party;
}

// --- Hitting.

void Missile::Hit(engine::Collider* other, Vec3 hitPoint) {
  // The order decides: a hull first, then a shield that the shot can affect. All else, a null
  // collider too, counts as ground.
  if (Hull* hull = other ? other->Object().Get<Hull>() : nullptr) return HitHull(*hull, hitPoint);
  EnergyShield* shield = other ? other->Object().Get<EnergyShield>() : nullptr;
  if (shield && (shieldDamage > 0 || shieldThruMul > 0)) return HitShield(*shield, hitPoint);
  Place().SetPosition(hitPoint);
  Bum(nullptr, nullptr, nullptr);
  Hide();
}

void Missile::HitShield(EnergyShield& shield, Vec3 hitPoint) {
  if (shieldDamage <= 0) {
    shield.Hit(0, hitPoint);
    // With damage 10 and a share of 0.3, 3 are left for the hull. The rest of the way is tested at
    // once from the hit point, without shields, so that this one is not met again.
    hullDamage = damage * shieldThruMul;
    Place().SetPosition(hitPoint);
    return TestPath(Masks::hullGroundLayerMask, false);
  }
  // Before the missile is moved: VolleyDamage measures the way from its place to the hit point.
  shield.Hit(engine::ToInt(VolleyDamage(shieldDamage, hitPoint)), hitPoint);
  Place().SetPosition(hitPoint);
  Bum(nullptr, nullptr, &shield);
  if (expl == eFX::ionHit) SoundManager::Play(eSoundFX::ion_hit_shields, Object());  // one hears what drains it
  Hide();
}

void Missile::HitHull(Hull& hull, Vec3 hitPoint) {
  if (hull.party == party) return;
  // Also before the move, for the same reason as in HitShield.
  const float dealt = VolleyDamage(hullDamage, hitPoint);
  // Read before the damage, so that a hit on a wreck does not reach ComboKill.
  const bool wasAlive = hull.IsAlive();
  Place().SetPosition(hitPoint);
  Bum(hull.IsSmallShip() ? &hull.Object() : nullptr, &hull, nullptr);
  if (&hull == PlayerSquadron::GetPlayerShipHull()) DefeatHint::OnShot(*this);
  hull.Hit(dealt);
  if (wasAlive && IsPlayer()) ComboKill::Kill(&hull, doesCriticalStrike);
  Hide();
}

// Bolts lose their force: threefold at the muzzle, plain after 0.2 seconds, and half from 0.25 seconds on.
float Missile::VolleyDamage(float ofOneBullet, Vec3 hitPoint) const {
  if (IsEnergetic() && IsPlayer()) ofOneBullet = Skills::IncreaseEnergeticDamage(ofOneBullet);
  // Four bullets of 10 deal 10 * 4 * 0.7 = 28; beyond four the last factor stays, so six deal 42.
  const size_t count = std::min(size_t(bulletsNum), damagePerBulletMul.size() - 1);
  const float volley = ofOneBullet * float(bulletsNum) * damagePerBulletMul[count];
  if (!HasRangeDependentDamage()) return volley;
  // `flown` holds the frames already completed; the way to the hit point adds the part of this
  // one. After 0.1 seconds and 10 more units at speed 200 the age is 0.15, and the factor 1.5.
  const float age = flown + glm::distance(Place().Position(), hitPoint) / speed;
  return volley * std::max(3 - 10 * age, 0.5f);
}

void Missile::Bum(SceneObject* t, const Hull* hull, const EnergyShield* es) {
  const bool onHull = hull && expl != eFX::none;
  // One effect where neither hull nor shield is struck, or where the shot has none for a hull;
  // otherwise one for each bullet.
  if (!onHull && !es) {
    const Vec3 at = Place().Position();
    const bool asOnHull = Object().Layer() == engine::Layers::kHull && expl != eFX::none;
    const bool onWater = at.y < kWaterLevel && explWater != eFX::none && Location::HasTerrain();
    FX_Effect::Get(asOnHull ? expl : onWater ? explWater : explGround, at);
    return;
  }
  for (size_t i = 0; i < std::min(size_t(bulletsNum), bullets.size()); ++i) {
    if (!bullets[i]) continue;
    engine::Transform& bullet = bullets[i]->Place();
    // Draws the effects in towards the line of fire. The next LayOutBullets sets the full offsets
    // again.
    if (bullets[i] != &Object()) bullet.SetLocalPosition(bullet.LocalPosition() / 2.0f);
    FX_Effect* effect = FX_Effect::Get(onHull ? expl : explShield, bullet.Position());
    if (!effect) continue;
    // `es` is set here: without hull effect and shield the method has already returned.
    if (!onHull) effect->Place().LookAt(es->Place().Position());
    effect->Follow(onHull ? t : &es->Object());
  }
}

}  // namespace game
