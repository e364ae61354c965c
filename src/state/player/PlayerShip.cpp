/*
 * Keeps a ship as plain values and moves them between the body that flies in a scene, the hangar
 * with its prices, and the text of a save. Save_Ammo_HP_Hardpoints copies damage, cargo, mounts
 * and ammunition from the body into the record, and ApplyDataToPlaneBody puts them on the next
 * body. The highest HP comes from the model's prefab plus upgrades, so the saved HP alone does not
 * tell how damaged a ship is. GetSaveString and LoadFromString must agree on the order of their
 * '|' fields.
 */
#include "state/player/PlayerShip.h"

#include "base/Numbers.h"
#include "combat/hulls/CargoHold.h"
#include "combat/hulls/Hull.h"
#include "combat/weapons/Weapons.h"
#include "economy/hangar/AmmoShop.h"
#include "economy/paint/PlaneColorSetup.h"
#include "economy/trade/Shop.h"
#include "flight/ship/PlaneBody.h"
#include "mission/dialogue/Dialogue.h"
#include "scene/SceneObject.h"
#include "state/player/Player.h"
#include "state/player/Skills.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

constexpr int kMaxUpgrade = 3;
constexpr int kHPPerUpgrade = 20;
constexpr int kLeastHP = 5;          // of a ship that was loaded
constexpr int kMostSaved = 1000000;  // of a number in the record, so that prices can be made from it

template <class T>
T* OnPrefab(const PlayerShip& ship) {
  const engine::SceneObject* prefab = ship.GetPrefab();
  return prefab ? prefab->Get<T>() : nullptr;
}

int TemplateHP(const PlayerShip& ship) {
  const Hull* hull = OnPrefab<Hull>(ship);
  return hull ? hull->maxHP : kLeastHP;
}

int AtOwnStation(int price) {
  // Whole numbers, rounded down: 100 becomes 66 and 3 becomes 2, but 1 would become 0.
  return 2 * price / 3;
}

// Damaged cargo and weapons have to show up when the save is read, not in flight.
void CheckLoad(const PlayerShip& ship) {
  Shop(ship.cargoSaveString, true);
  if (ship.hardPointSaveString.empty()) return;
  const SaveFields cannons(ship.hardPointSaveString, '@');
  // The first '@' field tells how many numbers follow. They are read from the last to the first as
  // a check, and then dropped.
  for (int i = cannons.Size(0); i > 0; --i) cannons.Int(i);
}

// The leading energy weapons get the ship's time of fire, which wipes out the shots that upgrades gave them; weapons on
// mounts were not there yet when those were given.
void ChargeEnergyWeapons(const PlayerShip& ship, const Weapons& weapons, int shootTime) {
  const int energy = ship.GetUpgrade(eShipParam::shootTime);
  bool isLeading = true;
  for (const engine::Ref<Cannon>& cannon : weapons.GetCannonsList()) {
    // Stays true only up to the first cannon that is missing or no energy weapon. Energy weapons
    // behind it count only when they sit on a mount.
    isLeading = isLeading && cannon && cannon->IsEnergetic();
    if (isLeading) {
      cannon->SetShootTime(shootTime + energy);
    } else if (!cannon || !cannon->IsEnergetic() || !weapons.GetHardPointForCannon(cannon.Get())) {
      continue;
    }
    const bool isIon = cannon->cannonType == eCannonType::ionCannon;
    // At ion level 3 an ion cannon gains 12 shots, leading or mounted. Another mounted energy
    // weapon gains 5 per shootTime level, while a leading one gains none here, as its level went
    // into SetShootTime above. Reload follows so that it works with the raised maximum.
    cannon->maxAmmo += isIon ? 4 * ship.GetUpgrade(eShipParam::ion) : isLeading ? 0 : 5 * energy;
    cannon->Reload();
  }
}

}  // namespace

engine::SceneObject* PlayerShip::GetPrefab() const {
  return ShipsManager::GetPrefab(shipID, true);
}

std::string PlayerShip::GetPrefabID() const {
  const engine::SceneObject* prefab = GetPrefab();
  return prefab ? prefab->GetName() : "";
}

std::string PlayerShip::GetPlaneName() const {
  const PlaneBody* body = OnPrefab<PlaneBody>(*this);
  return body ? body->GetPlaneName() : "";
}

std::string PlayerShip::GetName(const std::string& prefabID) {
  if (prefabID != cachedPrefabID || !cachedPrefab) {
    cachedPrefabID = prefabID;
    cachedPrefab = ShipsManager::GetPrefab(ShipsManager::GetShipID(prefabID), true);
  }
  const PlaneBody* body = cachedPrefab ? cachedPrefab->Get<PlaneBody>() : nullptr;
  return body ? body->GetPlaneName() : "";
}

void PlayerShip::ChangeState() {
  const FleetPtr fleet = FleetManager::GetFleetByID(Player::GetDockFleetID());
  // Without a fleet, or at a jump gate, there is nowhere to park, so the ship is set to fly along
  // whatever its state was before.
  if (!fleet || fleet->GetFleetType() == eFleetType::jumpGate) {
    Dialogue::Show("tD_NoParking");
    state = 1;
  } else if (state == 0 || state == 1) {
    state = 1 - state;
  }
}

void PlayerShip::AddUpgrade(eShipParam i) {
  if (!upgrades) InitUpgrades();
  if (CanUpgrade(i)) ++(*upgrades)[size_t(i)];
}

bool PlayerShip::CanUpgrade(eShipParam i) const {
  return GetUpgrade(i) < kMaxUpgrade;
}

void PlayerShip::InitHP() {
  HP = TemplateHP(*this);
}
// With a hull of 100 and HP level 2 this gives 140. InitHP leaves the upgrades out, so a ship that
// has HP upgrades still counts as damaged after it.
int PlayerShip::GetMaxHP() const {
  return TemplateHP(*this) + kHPPerUpgrade * GetUpgrade(eShipParam::HP);
}

bool PlayerShip::FinishRepair() {
  if (!IsDamaged()) return false;
  HP = GetMaxHP();
  return true;
}

// Three per missing point, then the skill, then two thirds at the player's own fleet. Ten missing
// points cost 30; repairPrice level 1 takes off 8 percent, leaving 27, and the own fleet asks 18.
int PlayerShip::GetRepairCost() const {
  if (!IsDamaged()) return 0;
  const int price = Skills::ModifyRepairPrice(3 * (GetMaxHP() - HP));
  return std::max(1, Player::IsDockedOnPlayerFleet() ? AtOwnStation(price) : price);
}

void PlayerShip::ReloadAll() {
  if (missingAmmo) std::ranges::fill(*missingAmmo, 0);
}

int PlayerShip::GetFullReloadPrice() const {
  if (!missingAmmo || !missileType) return 0;
  int sum = 0;
  // Both lists are read by the same index, so they must be equally long, as saving and loading
  // make them.
  for (size_t i = 0; i < missingAmmo->size(); ++i) {
    const int missing = (*missingAmmo)[i];
    if (missing > 0) sum += engine::ToInt(AmmoShop::GetMissilePrice(eMissile((*missileType)[i])) * float(missing));
  }
  // Sums of 1 and 2 keep their full price, because a third off would turn 1 into 0.
  return sum >= 3 && Player::IsDockedOnPlayerFleet() ? AtOwnStation(sum) : sum;
}

bool PlayerShip::NeedReload() const {
  return missingAmmo && std::ranges::any_of(*missingAmmo, [](int missing) { return missing > 0; });
}

void PlayerShip::Save_Ammo_HP_Hardpoints(const PlaneBody& pb) {
  const engine::SceneObject& body = pb.Object();
  if (const Hull* hull = body.Get<Hull>()) HP = std::max(hull->GetHP(), 1);
  const CargoHold* hold = body.Get<CargoHold>();
  cargoSaveString = hold ? hold->GetSaveString() : "";
  const Weapons* weapons = body.Get<Weapons>();
  hardPointSaveString = weapons ? weapons->GetHardPointsSaveString() : "0";
  const size_t cannons = weapons ? size_t(weapons->GetCannonsCount()) : 0;
  // An empty cannon slot keeps its two zeros, so that an index in the lists still means the same
  // cannon on the next body.
  missingAmmo.emplace(cannons, 0);
  missileType.emplace(cannons, 0);
  for (size_t i = 0; i < cannons; ++i) {
    const Cannon* cannon = weapons->GetCannon(int(i));
    if (!cannon) continue;
    (*missingAmmo)[i] = cannon->GetMissingAmmo();
    (*missileType)[i] = int(cannon->GetMissileType());
  }
}

void PlayerShip::ApplyDataToPlaneBody(PlaneBody& pb) const {
  const engine::SceneObject& body = pb.Object();
  if (Hull* hull = body.Get<Hull>()) hull->SetHP(HP);
  if (CargoHold* hold = body.Get<CargoHold>()) hold->LoadFromString(cargoSaveString);
  Weapons* weapons = body.Get<Weapons>();
  if (!missingAmmo || !missileType || !weapons) return;
  // Mounted weapons have to be in place before the cannons are counted, otherwise their saved
  // ammunition would find no cannon.
  weapons->LoadHardPointsFromString(hardPointSaveString);
  const int known = std::min(int(missingAmmo->size()), weapons->GetCannonsCount());
  for (int i = 0; i < known; ++i) {
    Cannon* cannon = weapons->GetCannon(i);
    if (!cannon) return;
    cannon->SetMissingAmmo((*missingAmmo)[size_t(i)]);
    cannon->SetMissileType(engine::EnumByNumber<eMissile>((*missileType)[size_t(i)]).value_or(cannon->missileType));
  }
  // Comes last, as it reloads energy weapons whatever was set as missing above.
  ChargeEnergyWeapons(*this, *weapons, pb.shootTime);
}

void PlayerShip::FixCargoSaveString() {
  const CargoHold* hold = OnPrefab<CargoHold>(*this);
  cargoSaveString = hold ? hold->GetSaveString() : "";
}

std::string PlayerShip::GetSaveString() const {
  std::string saved = fmt::format("{}|{}|", int(shipID), dockFleetID);
  const auto add = [&saved](const auto& value) { fmt::format_to(std::back_inserter(saved), "{}|", value); };
  add(upgrades ? 1 : 0);
  if (upgrades) std::ranges::for_each(*upgrades, add);
  add(colorSetup ? colorSetup->GetSaveString() : "0");
  add(state);
  add(cargoSaveString);
  add(hardPointSaveString);
  add(HP);
  add(missingFuel);
  const bool hasCannons = missingAmmo && missileType && !missingAmmo->empty();
  add(hasCannons ? missingAmmo->size() : 0);
  if (hasCannons) {
    std::ranges::for_each(*missingAmmo, add);
    std::ranges::for_each(*missileType, add);
  }
  return saved;
}

void PlayerShip::LoadFromString(std::string_view s) {
  const SaveFields fields(s, '|');
  shipID = fields.Enum<eShip>(0);
  dockFleetID = fields.Text(1);
  // The first field whose place depends on the upgrades: paint is field 3 without them and field
  // 12 behind the nine levels.
  int next = 3;
  if (fields.Int(2) >= 1) {
    InitUpgrades();
    for (int& level : *upgrades) level = fields.Int(next++, 0, kMaxUpgrade);
  }
  colorSetup.reset();
  if (fields.View(next) != "0") {
    colorSetup = std::make_shared<PlaneColorSetup>();
    colorSetup->LoadFromString(fields.View(next));
  }
  state = fields.Int(++next);
  cargoSaveString = fields.Text(++next);
  hardPointSaveString = fields.Text(++next);
  CheckLoad(*this);
  HP = fields.Int(++next, kLeastHP, kMostSaved);
  missingFuel = fields.Int(++next, 0, kMostSaved);
  const int cannons = fields.Size(++next);
  missingAmmo.emplace();
  missileType.emplace();
  for (int i = 0; i < cannons; ++i) missingAmmo->push_back(fields.Int(++next, 0, kMostSaved));
  for (int i = 0; i < cannons; ++i) missileType->push_back(fields.Int(++next));
}

}  // namespace game
