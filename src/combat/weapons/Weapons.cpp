/*
 * Keeps the list of a ship's cannons and fires them in groups, one group for each type and
 * direction. Creation finds the hard points first and then lists the cannons, because mounted
 * cannons are reached through their hard points. In each frame the fire requests of the ship's
 * input are taken and cleared, and each group that has waited long enough shoots. The time of a
 * group's next shot lies in one array, which the check reads and the shot moves on. Questions
 * about weapons and ammunition run over the same list and pass over references that have gone
 * empty.
 */
#include "combat/weapons/Weapons.h"

#include "base/Numbers.h"
#include "combat/hulls/Hull.h"
#include "combat/weapons/Missile.h"
#include "combat/weapons/WalkTree.h"
#include "flight/ship/ShipInputInterface.h"
#include "scene/Time.h"
#include "state/saves/SaveFields.h"

namespace game {

namespace {

constexpr std::string_view kHardPoint = "_HardPoint";

// Front groups use the first `num` places of `nextShootTime` and back groups the next `num`. With
// 5 types, type 2 would have place 2 in front and place 7 at the back.
size_t SlotOf(eCannonType type, bool back) {
  return size_t(type) + (back ? size_t(eCannonType::num) : 0);
}

bool IsOfGroup(const Cannon& cannon, eCannonType type, bool back) {
  return cannon.cannonType == type && cannon.backCannon == back;
}

}  // namespace

BEHAVIOUR_TABLE(Weapons) {}

// Null means that no cannon passed. Several callers return this pointer as a bool, so "is there
// one" and "which is the first" share this search.
template <class Test>
Cannon* Weapons::First(Test test) const {
  for (const engine::Ref<Cannon>& cannon : cannons)
    if (cannon && test(*cannon)) return cannon.Get();
  return nullptr;
}

template <class Count>
int Weapons::Sum(Count count) const {
  int sum = 0;
  for (const engine::Ref<Cannon>& cannon : cannons)
    if (cannon) sum += count(*cannon);
  return sum;
}

void Weapons::OnCreate() {
  sii = Object().Get<ShipInputInterface>();
  // The search stops at a hard point, so one nested below another is not listed. The order of this
  // walk gives the hard points their indexes, which saves use; moving them in the tree changes
  // what an old save mounts.
  WalkTree(Object(), [this](engine::SceneObject& object) {
    if (object.GetName() != kHardPoint) return true;
    hardPoints.push_back(object.GetOrAdd<HardPoint>());
    return false;
  });
  ListCannons();
}

void Weapons::ListCannons() {
  // The list is built anew, so a cannon that came through AddCannon stays only if the walk or a
  // hard point finds it again.
  cannons.clear();
  WalkTree(Object(), [this](engine::SceneObject& object) {
    // Cannons below a hard point are candidates, and only the active one counts. The loop after
    // the walk adds it, which also keeps mounted cannons behind the fixed ones.
    if (object.GetName() == kHardPoint) return false;
    Cannon* cannon = object.Get<Cannon>();
    if (cannon) cannons.push_back(cannon);
    // Nothing below a cannon is searched, so a cannon inside another is not listed.
    return !cannon;
  });
  for (const engine::Ref<HardPoint>& hardPoint : hardPoints)
    if (Cannon* mounted = hardPoint ? hardPoint->GetActiveCannon() : nullptr) cannons.push_back(mounted);
}

// --- Firing.

void Weapons::OnFrame() {
  if (!sii) return;
  Serve(sii->firePlasma, eFireButtonType::plasma);
  Serve(sii->fireIon, eFireButtonType::ion);
  Serve(sii->fireGun, eFireButtonType::kinetic);
  Serve(sii->fireRocket, eFireButtonType::rocket);
}

void Weapons::Serve(bool& request, eFireButtonType button) {
  // The request is cleared even if no group can shoot now, so a press during the wait is dropped
  // and not kept for later.
  if (!std::exchange(request, false)) return;
  for (const CannonKind& kind : CannonKind::FiredBy(button))
    if (CanShoot(kind.type, sii->fireBack)) Shoot(kind.type, sii->firePos, sii->fireTarget.Get(), sii->fireBack);
}

bool Weapons::CanShoot(eFireButtonType button, bool backCannon) const {
  return std::ranges::any_of(CannonKind::FiredBy(button),
                             [&](const CannonKind& kind) { return CanShoot(kind.type, backCannon); });
}

bool Weapons::CanShoot(eCannonType cType, bool backCannon) const {
  // Compares only the time. A group without cannons or ammunition keeps its old time and still
  // answers yes, so callers that care must ask Has or HasAmmo too.
  return nextShootTime.at(SlotOf(cType, backCannon)) < engine::Time::Now();
}

void Weapons::Shoot(eCannonType cType, engine::Vec3 pos, const Hull* h, bool backCannon) {
  double& next = nextShootTime.at(SlotOf(cType, backCannon));
  for (const engine::Ref<Cannon>& cannon : cannons) {
    if (!cannon || !IsOfGroup(*cannon, cType, backCannon)) continue;
    // A front cannon without a new target keeps the one it had, while a back cannon loses it.
    if (h || backCannon) cannon->SetTarget(h ? &h->Object() : nullptr);
    // The group waits for its slowest cannon: if two return 10.2 and 10.5, the next shot must come
    // after 10.5. The maximum also keeps a later time that was already set.
    next = std::max(next, cannon->ShootReturnTime(pos));
  }
}

void Weapons::Shoot(eCannonType cType) {
  constexpr float kFarAhead = 1000;
  double& next = nextShootTime.at(SlotOf(cType, false));
  for (const engine::Ref<Cannon>& cannon : cannons) {
    if (!cannon || cannon->cannonType != cType) continue;
    // Clears a target left by an earlier shot, which a guided missile might otherwise follow.
    cannon->SetTarget(nullptr);
    // Each cannon aims at a point 1000 units along its own barrel, so cannons that point different
    // ways do not converge.
    next = std::max(next,
                    cannon->ShootReturnTime(cannon->Place().Position() + cannon->GetBarrelForwardVector() * kFarAhead));
  }
}

// --- Hard points.

std::string Weapons::GetHardPointsSaveString() const {
  std::string saved = fmt::format("{}@", hardPoints.size());
  // A hard point that is gone still writes -1, so that the entries after it keep their index.
  for (const engine::Ref<HardPoint>& hardPoint : hardPoints)
    saved += fmt::format("{}@", hardPoint ? hardPoint->GetActiveCannonIndex() : -1);
  return saved;
}

void Weapons::LoadHardPointsFromString(std::string_view s) {
  if (s.empty()) return;
  const SaveFields fields(s, '@');
  // The stated count is held to the fields that are there: "3@1" promises three hard points but
  // has one entry, so only that one is read. An unreadable count becomes 0.
  const int count = std::min(engine::IntOr(fields.View(0), 0), fields.Count() - 1);
  for (int i = 0; i < count; ++i) ActivateHardPointCannon(i, engine::IntOr(fields.View(i + 1), -1));
}

void Weapons::ActivateHardPointCannon(int hardPointIndex, int cannonIndex) {
  // A negative cannon index changes nothing, so an entry of -1 leaves the hard point as it is and
  // does not empty it.
  if (hardPointIndex < 0 || cannonIndex < 0 || hardPointIndex >= int(hardPoints.size())) return;
  if (HardPoint* hardPoint = hardPoints[size_t(hardPointIndex)].Get()) hardPoint->SetActiveCannon(cannonIndex, nullptr);
  // The cannon that was active before must leave the list and the new one must enter it.
  ListCannons();
}

HardPoint* Weapons::GetHardPointForCannon(const Cannon* c) const {
  for (const engine::Ref<HardPoint>& hardPoint : hardPoints)
    if (hardPoint && hardPoint->ContainsCannon(c)) return hardPoint.Get();
  return nullptr;
}

// Takes the cannon off the list only; the object stays, and so does the group's waiting time. A
// cannon that is not listed is ignored.
void Weapons::RemoveCannon(const Cannon& c) {
  const auto found = std::find(cannons.begin(), cannons.end(), &c);
  if (found != cannons.end()) cannons.erase(found);
}

// --- What it has.

Cannon* Weapons::GetCannon(int index) const {
  // Null comes back for an index out of range and also for a listed cannon that no longer exists.
  return index >= 0 && index < GetCannonsCount() ? cannons[size_t(index)].Get() : nullptr;
}

Cannon* Weapons::GetFirstCannon(eCannonType cType, bool backCannon) const {
  return First([=](const Cannon& cannon) { return IsOfGroup(cannon, cType, backCannon); });
}

// The order of the button's kinds decides before the order of the list, so an earlier cannon of a
// later kind loses.
Cannon* Weapons::GetFirstCannon(eFireButtonType button, bool backCannon) const {
  for (const CannonKind& kind : CannonKind::FiredBy(button))
    if (Cannon* const first = GetFirstCannon(kind.type, backCannon)) return first;
  return nullptr;
}

Cannon* Weapons::GetFirstBackCannon() const {
  return First([](const Cannon& cannon) { return cannon.backCannon; });
}

bool Weapons::HasEnergetic() const {
  return First([](const Cannon& cannon) { return cannon.IsEnergetic(); });
}

bool Weapons::HasHomingRockets() const {
  return First(
      [](const Cannon& cannon) { return cannon.IsLauncher() && Missile::IsHomingMissile(cannon.missileType); });
}

bool Weapons::Contains(const Cannon* c) const {
  return First([c](const Cannon& cannon) { return &cannon == c; });
}

// The first cannon speaks for its whole group, even if others are loaded with something else.
eMissile Weapons::GetMissileType(eCannonType cType, bool backCannon) const {
  const Cannon* first = GetFirstCannon(cType, backCannon);
  return first ? first->missileType : eMissile::none;
}

int Weapons::GetBarrelsNum(eCannonType cType) const {
  return Sum([cType](const Cannon& cannon) { return cannon.cannonType == cType ? cannon.GetBarrelsCount() : 0; });
}

// --- Ammunition.

int Weapons::GetAmmoCount(bool rocket, bool backCannon) const {
  return Sum([=](const Cannon& cannon) {
    const bool counts = cannon.backCannon == backCannon && (rocket ? cannon.IsLauncher() : cannon.IsKinetic());
    // A negative count adds nothing, so it cannot eat into the others: 5 and -1 make 5, not 4.
    return counts ? std::max(cannon.ammo, 0) : 0;
  });
}

bool Weapons::HasAmmo(eCannonType cType, bool backCannon) const {
  return First([=](const Cannon& cannon) { return IsOfGroup(cannon, cType, backCannon) && cannon.ammo > 0; });
}

bool Weapons::HasAnyAmmoLeft() const {
  return First([](const Cannon& cannon) { return (cannon.IsLauncher() || cannon.IsKinetic()) && cannon.ammo > 0; });
}

bool Weapons::NeedReload() const {
  return First([](const Cannon& cannon) { return cannon.NeedReload(); });
}

int Weapons::GetMissingAmmo(eCannonType cType, bool backCannon) const {
  return Sum([=](const Cannon& cannon) { return IsOfGroup(cannon, cType, backCannon) ? cannon.MissingAmmo() : 0; });
}

// Affects front and back cannons alike. Each call adds to the maximum again, and the reload then
// applies the new maximum at once.
void Weapons::ExtendShootTime(eCannonType cType, int t) {
  for (const engine::Ref<Cannon>& cannon : cannons) {
    if (!cannon || cannon->cannonType != cType) continue;
    cannon->maxAmmo += t;
    cannon->Reload();
  }
}

void Weapons::ReloadAll() {
  for (const engine::Ref<Cannon>& cannon : cannons)
    if (cannon && cannon->NeedReload()) cannon->Reload();
}

// Reloads the group without asking whether it needs it, unlike ReloadAll.
void Weapons::Reload(eCannonType cType, bool backCannon) {
  for (const engine::Ref<Cannon>& cannon : cannons)
    if (cannon && IsOfGroup(*cannon, cType, backCannon)) cannon->Reload();
}

}  // namespace game
