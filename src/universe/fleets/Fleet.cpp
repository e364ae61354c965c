/*
 * Keeps the state of one fleet on the star map and carries it into flight scenes and saves. Its
 * type follows from the ships, and speed and the ability to fly follow from the type. FlyToFleet
 * sets the destination, and Move then advances the position step by step. GenerateSquadrons
 * creates one squadron for each entry of ships, after which the two lists are matched by index:
 * UpdateShipsFromSquadrons brings the losses back and RemoveEmptyShips shortens both together. The
 * save string is read back in the order in which it is written.
 */
#include "universe/fleets/Fleet.h"

#include <array>

#include "base/Log.h"
#include "base/Numbers.h"
#include "base/Random.h"
#include "combat/squadrons/Squadron.h"
#include "core/services/Trl.h"
#include "state/nations/Nations.h"
#include "state/player/Player.h"
#include "state/saves/SaveFields.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/ships/ShipsManager.h"

namespace game {
namespace {

constexpr int kMostOfAKind = 10'000;  // that is believed of a file
// The save writes the number of entries as one character from 'A' on; the next one would be its separator '|'.
constexpr int kMostEntries = '|' - 'A' - 1;

struct TypeData {
  bool canFly;
  float speed;  // of the slowest kind of ship, in 33 units per hour
};
// Indexed by the number of the eFleetType, so the rows must stay in the order of that enum.
constexpr std::array<TypeData, 12> kTypes{{{true, 0},    // uninspected
                                           {true, 2},    // fighters
                                           {true, 1},    // mixed
                                           {true, 1},    // bigships
                                           {true, 1},    // carrier
                                           {false, 0},   // station_B
                                           {false, 0},   // station_G
                                           {false, 0},   // jumpGate
                                           {false, 0},   // outpost
                                           {false, 0},   // depot
                                           {false, 0},   // station_A
                                           {true, 1}}};  // civilShip

const TypeData& DataOf(eFleetType type) {
  return kTypes[size_t(type)];
}

// What never flies is recognised by its first ship that is still there.
std::optional<eFleetType> TypeOfBuilding(eShip ship) {
  const int id = int(ship);
  if (id <= ShipsManager::GetLastJumpGateID()) return eFleetType::jumpGate;
  if (id <= ShipsManager::GetLastStation_A_ID()) return eFleetType::station_A;
  if (id <= ShipsManager::GetLastStation_B_ID()) return eFleetType::station_B;
  if (id <= ShipsManager::GetLastGroundStationID()) return eFleetType::station_G;
  if (ship == eShip::outpost) return eFleetType::outpost;
  if (ship == eShip::depot) return eFleetType::depot;
  return std::nullopt;
}

bool StandsStill(eShip ship) {
  return int(ship) < 99 || ship == eShip::outpost || ship == eShip::depot;
}

// Zero counts as positive, so a squadron that stands still is moved off the axis even when the
// coordinate is 0.
float SignOf(float number) {
  return number < 0 ? -1.0f : 1.0f;
}

}  // namespace

Fleet::Fleet(const std::string& fID, const std::string& startLoc, eFleetState st, bool fromLocation)
    : id(fID), state(st) {
  if (const StarSystemPtr ss = SpaceMap::GetDefaultStarSystem()) StartAt(*ss, startLoc, fromLocation);
}

Fleet::Fleet(const std::string& fID, const StarSystem& ss, const std::string& startLoc, eFleetState st,
             bool fromLocation)
    : id(fID), state(st) {
  StartAt(ss, startLoc, fromLocation);
}

void Fleet::StartAt(const StarSystem& ss, const std::string& start, bool isLocation) {
  if (!isLocation) {
    FleetPtr fleet = FleetManager::GetFleetByID(ss, start);
    const bool isPlayerHere = ss.id == Player::currentStarSystemID;
    if (!fleet && isPlayerHere) fleet = FleetManager::GetPlayerFleet();  // it has fallen, as a rule to the player
    if (!fleet) {
      if (isPlayerHere) {
        // Neither the fleet nor a place to stand at is known here, so spaceLocationID stays empty
        // and only the position is set. In another star system without any places the position
        // remains at zero.
        position = Player::spacePosition;
      } else if (!ss.loc.empty()) {
        position = ss.loc.front()->GetSpacePosition();
      }
      return;
    }
    // Another star system than the player's may have a place with the same id.
    const SpaceLocationPtr place = fleet->spaceLocationID.empty() ? nullptr : ss.GetLocation(fleet->spaceLocationID);
    position = place ? place->GetSpacePosition() : fleet->position;
    if (place) spaceLocationID = place->id;  // places move on by the hour: it would lose whom it waits for
    return;
  }
  // The id is kept even if the star system has no such place; the position then stays at zero.
  spaceLocationID = start;
  if (const SpaceLocationPtr place = ss.GetLocation(start)) position = place->GetSpacePosition();
}

Fleet::Fleet(const std::string& fID, engine::Vec3 pos, eFleetState st) : id(fID), position(pos), state(st) {}

Fleet::Fleet(const SpaceLocation& startLoc)
    : id("tmpFleet"), position(startLoc.GetSpacePosition()), spaceLocationID(startLoc.id), state(eFleetState::hidden) {}

std::string Fleet::GetMyName() const {
  return Trl::Get(nameID);
}
bool Fleet::IsEnemy() const {
  return Nations::AreEnemy(eNation::player, nation);
}

// A squadron takes its party from the nation when it is created and keeps it, while IsEnemy
// follows the present relations. The two differ once those have changed. Squadrons with no ships
// left do not count.
bool Fleet::HasChangedSides() const {
  return std::ranges::any_of(squadrons, [this](const engine::Ref<Squadron>& squadron) {
    return squadron && squadron->GetCount() > 0 && (squadron->party == eParty::enemy) != IsEnemy();
  });
}

eFleetType Fleet::GetFleetRealType() const {
  // A fleet without entries still needs a type; this one also lets CanFly answer yes.
  if (ships.empty()) return eFleetType::fighters;
  for (const sShip& ship : ships) {
    if (ship.count < 1) continue;
    if (const auto building = TypeOfBuilding(ship.shipID)) return *building;
  }
  bool hasWarships = false, hasSmallCraft = false, hasCivilShips = false;
  for (const sShip& ship : ships) {
    const int shipNumber = int(ship.shipID);
    // One carrier entry decides the type at once, whatever else flies along.
    if (shipNumber <= ShipsManager::GetLastCarrierID()) return eFleetType::carrier;
    if (ship.shipID == eShip::transporter || ship.shipID == eShip::passengerShip) {
      hasCivilShips = true;
    } else if (shipNumber < ShipsManager::GetLastBigShipID()) {
      hasWarships = true;
    } else {
      hasSmallCraft = true;
    }
  }
  if (hasCivilShips && !hasWarships) return eFleetType::civilShip;
  if (!hasSmallCraft) return eFleetType::bigships;
  return hasWarships ? eFleetType::mixed : eFleetType::fighters;
}

bool Fleet::CanFly() const {
  return DataOf(GetFleetType()).canFly;
}

int Fleet::GetSize() const {
  int size = 0;
  for (const sShip& ship : ships) size += ship.count;
  return size;
}

bool Fleet::HasShip(eShip ship) const {
  return std::ranges::find(ships, ship, &sShip::shipID) != ships.end();
}
bool Fleet::HasHangar() const {
  return std::ranges::any_of(ships, &ShipsManager::HasHangar, &sShip::shipID);
}
bool Fleet::HasFuelShip() const {
  return HasShip(ShipsManager::GetFuelShipID());
}
bool Fleet::HasShipyard() const {
  return HasShip(eShip::station_A_shipyard) || HasShip(eShip::station_B_shipyard);
}

void Fleet::CalculateSpeed() {
  // Asks for the real type because an unknown fleet would otherwise be uninspected, whose speed is
  // 0, and never move. Fighters make 2 * 33 = 66 units per hour, and any fleet without a
  // destination makes 0.
  speed = ships.empty() || destFleetID.empty() ? 0 : DataOf(GetFleetRealType()).speed * 33;
}

bool Fleet::IsMoving() {
  CalculateSpeed();
  return speed > 0;
}

engine::Vec3 Fleet::GetPosition() {
  if (spaceLocationID.empty()) return position;
  // Places are looked up in the current star system only. If the id is not found there, the last
  // known position is returned and an error logged.
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  if (const SpaceLocationPtr place = ss ? ss->GetLocation(spaceLocationID) : nullptr) {
    position = place->GetSpacePosition();
  } else {
    engine::Log::Error(fmt::format("NotFound spacelocation [{}] in fleet [{}]", spaceLocationID, id));
  }
  return position;
}

float Fleet::DistanceTo(engine::Vec3 pos) {
  return glm::distance(GetPosition(), pos);
}
bool Fleet::IsNearFleet(Fleet& fleet) {
  return DistanceTo(fleet.GetPosition()) < mergeFleetDistance;
}

bool Fleet::DoesReachedDestination() {
  const FleetPtr destination = FleetManager::GetFleetByID(destFleetID);
  return destination && IsNearFleet(*destination);
}

std::string Fleet::GetSpaceLocationID(bool current) {
  if (current) return spaceLocationID;
  const FleetPtr destination = FleetManager::GetFleetByID(destFleetID);
  // Within 10 units of the destination this is the destination's place, which may be empty if that
  // fleet is at a free point.
  return destination && IsNearFleet(*destination) ? destination->spaceLocationID : spaceLocationID;
}

int Fleet::GetTimeToDestignation() {
  const FleetPtr destination = FleetManager::GetFleetByID(destFleetID);
  if (!destination) return 0;
  // FlyToFleet leaves -1 behind, so the speed is computed on first use after an order.
  if (speed < 0) CalculateSpeed();
  return speed > 0 ? engine::ToInt(glm::distance(destination->GetPosition(), GetPosition()) / speed) : 0;
}

engine::Vec3 Fleet::GetPositionInTime(float deltaTime, int iteration) {
  GetPosition();  // a fleet at a place starts from where that is now
  if (deltaTime < 1) return position;
  const FleetPtr destination = FleetManager::GetFleetByID(destFleetID);
  if (!destination) return position;
  // With iteration 0 it heads for where the destination is now, otherwise for where that will be
  // after the same time. Each level lowers the number by one, so two fleets that chase each other
  // cannot recurse forever.
  const engine::Vec3 target =
      iteration < 1 ? destination->GetPosition() : destination->GetPositionInTime(deltaTime, iteration - 1);
  if (speed < 0) CalculateSpeed();
  if (speed <= 0) return position;

  const engine::Vec3 way = target - position;
  const float length = glm::length(way), flown = speed * deltaTime;
  // Arrival also covers a way of length 0, which would otherwise be divided by below.
  if (flown >= length) return target;
  const float part = flown / length;
  // Fleets fly round the star rather than past it: the way bows outwards, most in its middle.
  engine::Vec3 side = engine::Vec3(-way.y, way.x, 0) / 8.0f;
  // The side is perpendicular to the way in the x-y plane and an eighth as long. It is turned over
  // if it points towards the origin: from (0, -5) along (80, 0) it changes from (0, 10) to (0,
  // -10), and halfway the fleet is 10 units off the straight line.
  if (glm::dot(position, side) < 0) side = -side;
  const float fromMiddle = 2 * part - 1;
  return position + way * part + side * (1 - fromMiddle * fromMiddle);
}

// The limit comes to 58, which the save writes as '{', the last character before '|'.
bool Fleet::IsFull() const {
  return int(ships.size()) >= kMostEntries;
}

void Fleet::AddShips(eShip type, int count, int model) {
  if (IsFull()) {
    engine::Log::Error(fmt::format("Fleet {} is full: {} was not added", id, engine::NameOf(type)));
    return;
  }
  // Each call makes an entry of its own, even for a type the fleet already has. Counts are forced
  // into the range that loading accepts, so -3 becomes 0.
  ships.push_back({type, std::clamp(count, 0, kMostOfAKind), model < 0 ? engine::Random::Int(0, 2000) : model});
}

void Fleet::SetExtraData(int c, int s, const std::string& n) {
  cashOnDestroy = c;
  scoreOnDestroy = s;
  nameID = n;
}

void Fleet::FlyToFleet(const std::string& fID) {
  if (!CanFly()) {
    engine::Log::Error(fmt::format("Station fleet ordered to fly. Action rejected.  FleetID: {}  type{}", id,
                                   engine::NameOf(GetFleetType())));
    return;
  }
  // Marks the speed as unknown, since the old value may be 0 from a time without a destination.
  speed = -1;
  destFleetID = fID;
}

void Fleet::Move(float deltaTime) {
  if (destFleetID.empty() || deltaTime < 1) return;
  position = GetPositionInTime(deltaTime, 0);
  // Cleared only after the step, which starts from the place's present position. If the id stayed,
  // GetPosition would put the fleet back there.
  spaceLocationID.clear();
}

void Fleet::DestroyShips() {
  // Counts down by index and skips references whose squadron is gone.
  for (size_t i = squadrons.size(); i-- > 0;)
    if (Squadron* squadron = squadrons[i].Get()) squadron->Eliminate();
}

std::vector<engine::Ref<Squadron>> Fleet::GenerateSquadrons(engine::Vec3 pos) {
  if (ships.empty()) return {};
  // Whoever is met in flight is known from now on. It is set before the squadrons are made because
  // AddSquadron reads the state.
  state = eFleetState::known;
  // Sized to the ships at once, since squadron i has to belong to entry i.
  squadrons.assign(ships.size(), nullptr);
  for (size_t i = 0; i < ships.size(); ++i) {
    sShip& ship = ships[i];
    engine::Vec3 place(SignOf(pos.x) * 50, pos.y, SignOf(pos.z) * 50);
    if (!StandsStill(ship.shipID)) {
      // Rows of five, from the middle outwards on alternating sides.
      const float row = float(i / 5), column = float(i % 5);
      const float side = i % 5 % 2 == 0 ? -1 : 1;
      // The first row gets x = -500, 1000, -1500, 2000 and -2500; the next starts at 200 - 500 =
      // -300. Of the given position only y and z matter for ships that fly.
      place.x = 200 * row + side * 500 * (column + 1);
      place.y = pos.y + float(engine::Random::Int(-20, 80));
      place.z = pos.z + 1000 * row + float(engine::Random::Int(-500, 500));
    }
    engine::SceneObject* prefab = ShipsManager::GetPrefab(ship.shipID, true);
    if (!prefab) {
      // The entry itself changes, so a ship without a prefab remains a fighter after the flight
      // and in the save.
      ship.shipID = eShip::CII_fighter;
      prefab = ShipsManager::GetPrefab(ship.shipID, true);
    }
    Squadron& squadron = AddPlanes(place, prefab, ship.count);
    squadron.model = ship.model;
    squadron.isStation = ShipsManager::IsStation(ship.shipID);
    // Those on the positive side of z are turned round to face the other way.
    if (pos.z > 0) squadron.Place().SetLocalEuler({0, 180, 0});
    squadrons[i] = squadron;
  }
  return squadrons;
}

Squadron& Fleet::AddPlanes(engine::Vec3 place, engine::SceneObject* prefab, int count) {
  Squadron& squadron = AddSquadron(place, prefab, {80, 10, 80}, count);
  squadron.formation = eFormation::v;
  return squadron;
}

Squadron& Fleet::AddSquadron(engine::Vec3 place, engine::SceneObject* prefab, engine::Vec3 spread, int count) {
  engine::SceneObject& object = engine::SceneObject::CreateInactive("Sqaudron_" + id);
  object.Place().SetPosition(place);
  Squadron& squadron = object.Add<Squadron>();
  squadron.shipTemplate = prefab;
  squadron.party = IsEnemy() ? eParty::enemy : eParty::friend_;
  // Relies on the order of eFleetType: carriers, buildings and civil ships come after bigships and
  // are deployed at once, while fighters, mixed fleets and big ships are not.
  squadron.deployImmediately = state != eFleetState::unknown && GetFleetRealType() > eFleetType::bigships;
  squadron.nation = nation;
  squadron.randomXY = false;
  squadron.spread = spread;
  squadron.countStart = count;
  squadron.isStation = false;
  squadron.waveSize = 4;
  squadron.fleetID = id;
  return squadron;
}

void Fleet::UpdateShipsFromSquadrons() {
  // The shorter list sets the limit, and an entry whose squadron is gone keeps its old count.
  for (size_t i = 0; i < std::min(ships.size(), squadrons.size()); ++i)
    if (const Squadron* squadron = squadrons[i].Get()) ships[i].count = squadron->GetCount();
}

void Fleet::RemoveEmptyShips() {
  // Goes backwards, so that erasing an entry does not shift those still to be checked.
  for (size_t i = ships.size(); i-- > 0;) {
    if (ships[i].count > 0) continue;
    ships.erase(ships.begin() + ptrdiff_t(i));
    // Its squadron goes with it, so that each of the others still belongs to the entry at its place.
    if (i < squadrons.size()) squadrons.erase(squadrons.begin() + ptrdiff_t(i));
  }
}

// Nation, state and number of entries take one character each from 'A' on. Nation 0, known, with
// one entry of three ships of type 5 at (10, -4) gives "ACB@10@-4@5@3@", then id and name,
// provided that type is saved with a count. The destination follows only if there is one; z is not
// kept.
std::string Fleet::GetSaveString() const {
  std::string text{char('A' + int(nation)), char('A' + int(state)), char('A' + int(ships.size())), '@'};
  if (spaceLocationID.empty()) {
    text += fmt::format("{}@{}@", engine::ToInt(position.x), engine::ToInt(position.y));
  } else {
    text += WithoutSeparators(spaceLocationID) + "@@";
  }
  for (const sShip& ship : ships) {
    text += fmt::format("{}@", int(ship.shipID));
    if (ShipsManager::UseCount(ship.shipID)) {
      text += fmt::format("{}@", ship.count);
    } else if (ShipsManager::UseModel(ship.shipID)) {
      text += fmt::format("{}@", ship.model);
    }
  }
  text += id + "@" + WithoutSeparators(nameID);
  if (!destFleetID.empty()) text += "@" + WithoutSeparators(destFleetID);
  return text;
}

// Expects a fresh fleet, since ships are appended to the list and fields that the text lacks keep
// their defaults.
void Fleet::LoadFromString(std::string_view str) {
  const SaveFields fields(str, '@');
  const std::string_view head = fields.View(0);
  if (head.size() != 3) throw DamagedSave("a fleet has no head");
  const auto nationNumber = engine::EnumByNumber<eNation>(head[0] - 'A');
  const auto stateNumber = engine::EnumByNumber<eFleetState>(head[1] - 'A');
  if (!nationNumber || !stateNumber) throw DamagedSave("a fleet's head stands for nothing");
  nation = *nationNumber;
  state = *stateNumber;

  // A place is written with an empty second field, a free point with two numbers, and this tells
  // them apart.
  if (fields.View(2).empty()) {
    spaceLocationID = fields.Text(1);
  } else {
    position = {float(fields.Int(1)), float(fields.Int(2)), 0};
  }

  int next = 3;
  for (int left = head[2] - 'A'; left > 0; --left) {
    sShip ship{eShip(fields.Int(next++)), 1, 0};
    // Has to ask the same questions in the same order as GetSaveString, or every later field would
    // be read from the wrong position. A type with neither field gets count 1 and model 0.
    if (ShipsManager::UseCount(ship.shipID)) {
      ship.count = fields.Int(next++, 0, kMostOfAKind);
    } else if (ShipsManager::UseModel(ship.shipID)) {
      ship.model = fields.Int(next++);
    }
    ships.push_back(ship);
  }
  id = fields.Text(next);
  nameID = fields.Text(next + 1);
  if (fields.Count() > next + 2) destFleetID = fields.Text(next + 2);
}

}  // namespace game
