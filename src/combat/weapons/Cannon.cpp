/*
 * Turns a request to fire into missiles, with delay, ammunition, muzzle flash and recharging kept
 * per cannon. Shoot and ShootBack go through ShootReturnTime, which checks delay and ammunition
 * and then hands launchers to LaunchRocket and the other kinds to FireVolley. Both of these spend
 * ammunition, set nextShootTime and let Missile::Setup create the shot. They rely on OnCreate,
 * which finds the hull and either the rails or the barrel with its muzzles. OnFrame ends the flash
 * and gives energy weapons their charge back.
 */
#include "combat/weapons/Cannon.h"

#include "base/Numbers.h"
#include "combat/hulls/Hull.h"
#include "combat/weapons/Missile.h"
#include "combat/weapons/WalkTree.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pilot/EnergyConfig.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/pilot/PlayerSquadron.h"
#include "graphics/Renderer.h"
#include "mission/sound/Radio.h"
#include "scene/Scenes.h"
#include "scene/Time.h"
#include "state/player/Player.h"

namespace game {

namespace {

using engine::SceneObject;
using engine::Time;
using engine::Vec3;

constexpr int kLongestFire = 5;        // seconds, of a new energy weapon
constexpr float kSilentBeyond = 1500;  // units from the camera
constexpr double kFlashSeconds = 0.07;
const engine::Name kShotTime("_ShotTime");

std::vector<engine::Ref<SceneObject>> AllNamed(SceneObject& top, std::string_view name) {
  std::vector<engine::Ref<SceneObject>> found;
  WalkTree(top, [&](SceneObject& object) {
    if (object.GetName() == name) found.push_back(object);
    return true;
  });
  return found;
}

bool IsFarFromCamera(Vec3 place) {
  return PlaneCamera::t && glm::distance(PlaneCamera::t->Place().Position(), place) > kSilentBeyond;
}

}  // namespace

BEHAVIOUR_TABLE(Cannon) {
  table.Fields<&Cannon::cannonType, &Cannon::missileType, &Cannon::backCannon, &Cannon::maxAmmo,
               &Cannon::overHeatTimeSec>();
}

float Cannon::GetShootDelay() const {
  return CannonKind::Of(cannonType).interval;
}
bool Cannon::IsEnergetic() const {
  return CannonKind::Of(cannonType).feed == CannonKind::Feed::energy;
}
bool Cannon::IsKinetic() const {
  return CannonKind::Of(cannonType).feed == CannonKind::Feed::shells;
}
bool Cannon::IsLauncher() const {
  return CannonKind::Of(cannonType).feed == CannonKind::Feed::missiles;
}
Hull* Cannon::GetHull() const {
  return hull.Get();
}

// --- Setting up.

void Cannon::OnCreate() {
  shootDelay = GetShootDelay();
  overHeatTimeSec = std::min(overHeatTimeSec, kLongestFire);
  ammo = maxAmmo;
  nextShootTime = Time::Now() + shootDelay;
  hull = Hull::Get(&Object());
  if (IsLauncher()) {
    ammoSlots = AllNamed(Object(), "_Slot");
    BuildDummies();
  } else {
    SetUpBarrels();
  }
  if (IsEnergetic()) SetShootTime(overHeatTimeSec);
}

void Cannon::SetUpBarrels() {
  missileCreatePos = Object().FindBelow("_Barrel");
  if (!missileCreatePos) missileCreatePos = SceneObject::Create("_Barrel", &Object());
  missileCreatePos->SetActive(false);
  // The muzzles are gathered before they move under the barrel, so that the walk does not run over
  // a tree that is changing. Their offsets lose the z part and so lie in the plane across the line
  // of fire.
  for (const engine::Ref<SceneObject>& muzzle : AllNamed(Object(), "_Muzzle")) {
    muzzle->SetParent(missileCreatePos.Get());
    mOffsets.push_back(muzzle->Place().LocalPosition() * Vec3(1, 1, 0));
    auto* flash = muzzle->Get<engine::Renderer>();  // sprites are not animated, and keep sharing their material
    if (flash && flash->GetMaterial() && flash->GetMaterial()->Has(kShotTime))
      muzzleMats.push_back(flash->OwnMaterial());
  }
  // A gun without muzzles still counts as one barrel; GetShootingTime divides by this number, so
  // it must not be 0.
  activeBarrelsCount = std::clamp(int(mOffsets.size()), 1, 4);
}

void Cannon::BuildDummies() {
  if (ammoSlots.empty() || cannonType == eCannonType::rocket_sm) return;
  for (const engine::Ref<SceneObject>& dummy : dummies) SceneObject::Destroy(dummy.Get());
  // One entry a rail, null where no missile is seen: TakeRail uses the same index for both lists.
  // Only the first `ammo` rails are filled, so ammo has to be set before.
  dummies.assign(ammoSlots.size(), nullptr);
  const SceneObject* model = Missile::GetDummy(missileType, Player::IsInBase());
  for (size_t i = 0; model && i < ammoSlots.size() && int(i) < ammo; ++i) {
    SceneObject* rail = ammoSlots[i].Get();
    if (!rail) continue;
    dummies[i] = SceneObject::CopyAt(*model, rail->Place().Position(), rail->Place().Turn(), rail);
    dummies[i]->SetActive(true);
  }
}

void Cannon::OnEnable() {
  if (missileCreatePos) missileCreatePos->SetActive(false);
}

void Cannon::OnStart() {
  usePowerConfig = hull && hull->isPlayerShip;
}

void Cannon::SetMissileType(eMissile t) {
  missileType = t;
  BuildDummies();
}

Vec3 Cannon::GetBarrelForwardVector() const {
  return (missileCreatePos ? missileCreatePos->Place() : Place()).Forward();
}

void Cannon::ParentBarrel(SceneObject* t) {
  if (missileCreatePos) missileCreatePos->SetParent(t);
}

// --- Firing.

bool Cannon::CanShoot() const {
  return nextShootTime < Time::Now() && ammo > 0;
}

// True tells only that the delay was over: without ammunition, or for a gun far from the camera,
// nothing is fired.
bool Cannon::Shoot(Vec3 vTarget) {
  if (nextShootTime > Time::Now()) return false;
  ShootReturnTime(vTarget);
  target = nullptr;
  return true;
}

// Clearing the target first makes a missile that is fired backwards leave without one.
bool Cannon::ShootBack(Vec3 vTarget, bool /*aim*/) {
  target = nullptr;
  return Shoot(vTarget);
}

double Cannon::ShootReturnTime(Vec3 vTarget) {
  if (nextShootTime > Time::Now() || ammo < 1) return nextShootTime;
  if (IsLauncher()) return LaunchRocket(vTarget);
  // Set before the check of the distance, so a gun that holds its fire far from the camera loses
  // its next recharge tick as well. Its nextShootTime stays in the past, and it can fire as soon
  // as the camera is near.
  blockRecharge = true;
  if (hull && missileCreatePos && !IsFarFromCamera(Place().Position())) FireVolley(vTarget);
  return nextShootTime;
}

void Cannon::FireVolley(Vec3 vTarget) {
  // One charge left is enough for a full volley: with 2 barrels, 1 becomes -1, and the tests for
  // ammo below 1 still hold.
  ammo -= activeBarrelsCount;
  NoAmmoRadio();
  nextShootTime = Time::Now() + shootDelay;

  const engine::Transform& barrel = missileCreatePos->Place();
  Missile::Setup(missileType, barrel.Position(), engine::LookAlong(vTarget - barrel.Position(), barrel.Up()), Vec3(0),
                 hull->party, &hull->Object(), nullptr, &mOffsets);
  target = nullptr;

  missileCreatePos->SetActive(true);
  hideBarrelTime = Time::Now() + kFlashSeconds;
  for (const engine::MaterialPtr& flash : muzzleMats)
    flash->SetFloat(kShotTime, float(engine::Scenes::SecondsSinceLoad()));
  if (cannonType == eCannonType::railgun && PlaneSteering::IsCannonControlledByPlayer(this))
    ControllerInput::OnPlaneShootGun();
}

double Cannon::LaunchRocket(Vec3 /*targetPos*/) {
  if (!hull) hull = Hull::Get(&Object());
  if (!hull || ammo < 1) return nextShootTime;
  --ammo;
  nextShootTime = Time::Now() + shootDelay;
  NoAmmoRadio();
  const engine::Transform& rail = TakeRail().Place();
  Missile::Setup(missileType, rail.Position(), rail.Turn(), Vec3(0), hull->party, &hull->Object(), target.Get(),
                 nullptr);
  if (PlaneSteering::IsCannonControlledByPlayer(this)) ControllerInput::OnPlaneLaunchRocket();
  return nextShootTime;
}

// The rails take turns; once no more missiles are left than are seen, they empty from the highest down.
const SceneObject& Cannon::TakeRail() {
  // The caller has already taken the missile off `ammo`, which is therefore the index of the one
  // that leaves. With 4 rails and 6 missiles, ammo is now 5: rail 5 % 4 = 1 is used and no dummy
  // goes. Two launches later ammo is 3, and dummy 3 vanishes as rail 3 fires.
  if (size_t(ammo) < dummies.size()) SceneObject::Destroy(dummies[size_t(ammo)].Get());
  const SceneObject* rail = ammoSlots.empty() ? nullptr : ammoSlots[size_t(ammo) % ammoSlots.size()].Get();
  return rail ? *rail : Object();
}

void Cannon::NoAmmoRadio() const {
  const eRadio line = CannonKind::Of(cannonType).whenEmpty;
  if (ammo < 1 && line != eRadio::none && hull && hull == PlayerSquadron::GetPlayerShipHull()) Radio::Message(line);
}

// --- Ammunition and charge.

int Cannon::MissingAmmo() const {
  if (cannonType == eCannonType::plasmaGun || cannonType == eCannonType::ionCannon) return 0;
  return std::max(0, maxAmmo - std::max(ammo, 0));
}

// Each barrel spends one charge a volley: 5 seconds with 2 barrels and a delay of 0.25 make 5 * 2
// / 0.25 = 40 charges. The barrels must be counted before this is called. GetShootingTime reckons
// the other way: 0.25 * 40 / 2 = 5.
void Cannon::SetShootTime(int i) {
  rechargeable = true;
  overHeatTimeSec = i;
  rechargeTime = Time::Now();
  maxAmmo = ammo = engine::ToInt(float(i * activeBarrelsCount) / shootDelay);
}

int Cannon::GetShootingTime() const {
  return engine::ToInt(engine::RoundHalfEven(shootDelay * float(maxAmmo) / float(activeBarrelsCount)));
}

void Cannon::OnFrame() {
  if (rechargeable && Time::Now() > rechargeTime) Recharge();
  if (hideBarrelTime > 0 && Time::Now() > hideBarrelTime) {
    if (missileCreatePos) missileCreatePos->SetActive(false);
    hideBarrelTime = 0;
  }
}

void Cannon::Recharge() {
  // Stepping from the last due time, not from now, lets late ticks be made up, one a frame. A shot
  // tried since the last tick costs this one.
  rechargeTime += 2 * shootDelay;
  if (std::exchange(blockRecharge, false) || ammo >= maxAmmo) return;
  const float power = usePowerConfig ? EnergyConfig::GetWeaponMul() : 1;
  // At a power of 1 a tick returns one volley. At 1.5 with one barrel it adds 15 tenths: 1 charge
  // now and 5 tenths carried, so the next tick reaches 20 and gives 2.
  rechargeVal += engine::ToInt(power * 10 * float(activeBarrelsCount));
  ammo += rechargeVal / 10;
  rechargeVal %= 10;
}

}  // namespace game
