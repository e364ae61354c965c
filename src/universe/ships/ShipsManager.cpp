/*
 * Keeps one static list of ship entries, taken from the catalogue template at the first lookup.
 * Ids and names are found by walking that list, and the template itself comes from the ShipPair.
 * The group functions work on number ranges and need no catalogue, and the random fighters rely on
 * how the ids are spaced.
 */
#include "universe/ships/ShipsManager.h"

#include <array>

#include "base/Log.h"
#include "base/Random.h"
#include "flight/ship/PlaneBody.h"
#include "scene/Templates.h"
#include "state/player/Skills.h"
#include "universe/ships/ShipPair.h"
#include "universe/ships/ShipTemplates.h"

namespace game {
namespace {

std::string NameOfShip(eShip ship) {
  const std::string& name = engine::NameOf(ship);
  return name.empty() ? std::to_string(int(ship)) : name;
}

// Entries whose reference is empty are skipped; null means that the id is not listed.
ShipPair* FindPair(const std::vector<engine::Ref<ShipPair>>& pairs, eShip ship) {
  for (const engine::Ref<ShipPair>& pair : pairs)
    if (pair && pair->shipID == ship) return pair.Get();
  return nullptr;
}

constexpr int kKindsOfFighters = 5;
constexpr int kClassesOfFighters = 5;

}  // namespace

void ShipsManager::Init() {
  // Any entry counts as loaded, including one from AddPair. If the catalogue is not found, the
  // list stays empty and the next call tries again.
  if (!pairs.empty()) return;
  const engine::SceneObject* catalogue = engine::Templates::Find(ShipTemplates::kCatalogue);
  if (!catalogue) return;
  for (ShipPair* pair : catalogue->GetAll<ShipPair>()) AddPair(*pair);
}

void ShipsManager::AddPair(ShipPair& sp) {
  pairs.push_back(sp);
}

engine::SceneObject* ShipsManager::GetPrefab(eShip s, bool showError) {
  Init();
  ShipPair* pair = FindPair(pairs, s);
  if (!pair) {
    if (showError) engine::Log::Error("Ship not fund in ship manager: " + NameOfShip(s));
    return nullptr;
  }
  engine::SceneObject* prefab = pair->GetPrefab();
  if (!prefab && showError) engine::Log::Error("Prefab null for ship: " + NameOfShip(s));
  return prefab;
}

eShip ShipsManager::GetShipID(std::string_view prefabID) {
  Init();
  for (const engine::Ref<ShipPair>& pair : pairs)
    if (pair && pair->GetPrefabName() == prefabID) return pair->shipID;
  // An unknown name falls back to a real ship, so the result cannot tell a caller that nothing
  // matched.
  return eShip::P_interceptor_A;
}

std::string ShipsManager::GetShipName(eShip ship) {
  const engine::SceneObject* prefab = GetPrefab(ship, false);
  const PlaneBody* body = prefab ? prefab->Get<PlaneBody>() : nullptr;
  return body ? body->GetPlaneName() : "";
}

const std::vector<engine::Ref<ShipPair>>& ShipsManager::GetPrefabList() {
  Init();
  return pairs;
}

ShipsManager::Group ShipsManager::GetGroup(eShip ship) {
  const int id = int(ship);
  if (id < 20) return Group::None;
  if (id < 100) return Group::SpaceStation;
  if (id < 200) return Group::GroundStation;
  if (id < 300) return Group::Carrier;
  return id < 399 ? Group::Capital : Group::Minor;
}

ShipsManager::GroupKey ShipsManager::GetGroupBounds(Group group) {
  constexpr std::array bounds{std::pair{0, 19},    std::pair{20, 99},   std::pair{100, 199},
                              std::pair{200, 299}, std::pair{300, 399}, std::pair{400, 785}};
  // A value past the table, such as Num, gets 0 to -1, an empty range.
  const auto [start, end] = size_t(group) < bounds.size() ? bounds[size_t(group)] : std::pair{0, -1};
  return {eShip(start), eShip(end)};
}

// Cuts the range at its first unused number: Carrier starts as 200 to 299 and ends at 202, because
// 201 is the last id before a gap. Setting end also stops the loop.
ShipsManager::GroupKey ShipsManager::GetGroupData(Group group) {
  GroupKey key = GetGroupBounds(group);
  for (int id = int(key.start); id < int(key.end); ++id)
    if (!engine::EnumByNumber<eShip>(id)) key.end = eShip(id);
  return key;
}

bool ShipsManager::HasHangar(eShip ship) {
  using enum eShip;
  constexpr std::array ships{jumpGate,
                             station_A_landing_hangar,
                             station_B_landing_hangar,
                             station_G_landing_hangar,
                             lightCarrier,
                             carrier,
                             fuelShip,
                             outpost};
  return std::ranges::find(ships, ship) != ships.end();
}

eShip ShipsManager::GetLightMilitaryShipID() {
  constexpr std::array ships{eShip::destroyer, eShip::frigate, eShip::frigate_heavy};
  // Needs Random::Int to leave out its upper bound, or index 3 would be past the array.
  return ships[size_t(engine::Random::Int(0, int(ships.size())))];
}

int ShipsManager::GetBaseClass() {
  // Level 7 gives 7 / 3 + 1 = 3, so classes 0 to 2; from level 12 on the limit stays at 5.
  return engine::Random::Int(0, std::clamp(Skills::GetLevel() / 3 + 1, 0, kClassesOfFighters));
}

eShip ShipsManager::GetRandomFighter() {
  const int fighterClass = GetBaseClass();
  const int kind = engine::Random::Int(0, kKindsOfFighters);
  // Classes are 10 ids apart: class 2 and kind 3 give 730 + 20 + 3 = 753, CIII_gunboat.
  int id = int(eShip::CI_interceptor) + 10 * fighterClass + kind;
  // A repeat moves within the same class: 753 becomes 754, while 754, the last kind, becomes 752.
  if (id == int(lastRandomFighter)) id += kind < kKindsOfFighters - 1 ? 1 : -2;
  return lastRandomFighter = eShip(id);
}

}  // namespace game
