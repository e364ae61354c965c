/*
 * Brings the ships of a squadron into the scene wave by wave. StartSquadron resets the counts,
 * enters the squadron in the static list `started` and runs CheckNextWave, which looks every few
 * seconds and runs Deploy when none of the last wave flies. A ship passes from `count` to `planes`
 * when it is spawned, and survivors pass to `home` when the next wave takes over `planes`. HasRoom
 * goes through `started` to share the room among squadrons of the same party and the same
 * isStation.
 */
#include "combat/squadrons/Squadron.h"

#include <limits>
#include <span>

#include "base/Random.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/Renderer.h"
#include "mission/sound/Radio.h"
#include "physics/Collider.h"
#include "scenery/space/AsteroidField.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetColor.h"

namespace game {
namespace {

using engine::Random;

constexpr double kWaveCheck = 3;  // seconds

// The room of one side, in small ships. The modules of stations have as much for themselves: they may stay for ever.
constexpr int kRoomOfASide = 64, kRoomOfABigShip = 10;

// Counted in steps from the first ship; PlaceOf multiplies them by `spread`.
struct FormationPlace {
  int across, along;
};

std::span<const FormationPlace> PlacesOf(eFormation formation) {
  // The formation's value is the index, so the rows must keep the order of eFormation. The table
  // is static because the returned span points into it.
  static const std::vector<FormationPlace> aFormation[] = {
      {{0, 0}, {1, 0}, {-1, 0}, {2, 0}, {-2, 0}, {3, 0}, {-3, 0}, {4, 0}, {-4, 0}, {5, 0}, {-5, 0}, {6, 0}, {-6, 0}},
      {{0, 0}, {0, -1}, {0, -2}, {0, -3}, {0, -4}, {0, -5}, {0, -6}, {0, -7}, {0, -8}, {0, -9}, {0, -10}},
      {{0, 0}, {1, -1}, {-1, -1}, {2, -2}, {-2, -2}, {3, -3}, {-3, -3}, {4, -4}, {-4, -4}, {5, -5}, {-5, -5}},
      {{0, 0}, {1, 0}, {0, 1}, {1, 1}, {-1, 0}, {-1, 1}, {0, 2}, {1, 2}, {-1, 2}, {0, 3}, {1, 3}, {-1, 3}}};
  return aFormation[size_t(formation)];
}

bool IsAlive(const engine::Ref<engine::SceneObject>& ship) {
  if (!ship) return false;
  const PlaneBody* body = ship->Get<PlaneBody>();
  // An object without a PlaneBody counts as alive for as long as it exists.
  return !body || body->IsAlive();
}

// One that has flown home is switched off.
bool IsFlying(const engine::Ref<engine::SceneObject>& ship) {
  return IsAlive(ship) && ship->IsActive();
}

// The rocks are placed in the scene's first frames, when the first ships are there already.
void ClearRocksRound(const engine::Ref<engine::SceneObject>& ship) {
  const auto* const shape = ship ? ship->Get<engine::Collider>() : nullptr;
  if (!shape || !AsteroidField::instance) return;
  const engine::Bounds room = shape->WorldBounds();
  // Half the diagonal of the box is the radius that encloses it: a box of 20 by 10 by 20 has a
  // diagonal of 30 and clears 15.
  AsteroidField::instance->Clear(room.Center(), glm::length(room.Size()) / 2);
}

}  // namespace

BEHAVIOUR_TABLE(Squadron) {
  table.Fields<&Squadron::party, &Squadron::nation, &Squadron::shipTemplate, &Squadron::countStart, &Squadron::waveSize,
               &Squadron::formation, &Squadron::spread, &Squadron::randomXY, &Squadron::randomR, &Squadron::onRoad,
               &Squadron::deployImmediately, &Squadron::isStation, &Squadron::radioMsg, &Squadron::ace,
               &Squadron::fleetID, &Squadron::model>();
}

void Squadron::StartSquadron() {
  Refresh();
  // An earlier entry of this squadron goes too, or a second start would count its ships twice in
  // HasRoom.
  std::erase_if(started, [this](const engine::Ref<Squadron>& other) { return !other || other == this; });
  started.emplace_back(this);
  if (engine::Renderer* shape = Object().Get<engine::Renderer>()) shape->SetEnabled(false);
  if (shipTemplate) shipTemplate->Send("Prepare");  // now, behind the fade, rather than when the wave comes
  // Otherwise a second start would leave two checks running side by side.
  startSquadron.Stop();
  startSquadron = Run(CheckNextWave());
  if (deployImmediately) Run(Deploy());
}

void Squadron::Refresh() {
  count = countStart;
  home = 0;
  planes.clear();
}

engine::Routine Squadron::CheckNextWave() {
  while (count > 0) {
    co_await engine::Seconds(kWaveCheck);
    if (GetFlyingCount() > 0) continue;
    const engine::RoutineHandle wave = Run(Deploy());
    // Deploy pauses between ships. If those already there were shot down meanwhile, a check that
    // didn't wait could start a second Deploy, which would overwrite `planes`.
    co_await engine::Ended(wave);
  }
}

engine::Routine Squadron::Deploy() {
  // Without room nothing has changed yet, so CheckNextWave simply tries again after its next
  // pause.
  if (count < 1 || !shipTemplate || !HasRoom()) co_return;
  if (!planes.empty() && radioMsg != eRadio::none) Radio::Message(radioMsg);
  // This has to come before `planes` is overwritten. If one of three ships was shot down and two
  // flew home, `home` grows by 2 and GetCount stays the same.
  home += CountAlive();
  // A waveSize of 0 or less is taken as 1, or `count` would never fall and CheckNextWave never
  // end.
  planes.assign(size_t(std::max(waveSize, 1)), nullptr);
  // Room is checked before each ship, as other squadrons may have taken it during the pause. Slots
  // that are not reached stay null and count as neither alive nor flying.
  for (size_t number = 0; number < planes.size() && count > 0 && HasRoom(); ++number) {
    planes[number] = Spawn(PlaceOf(number));
    --count;
    co_await engine::Seconds(Random::Float(0.02f, 0.1f));
    ClearRocksRound(planes[number]);
  }
}

// A wave that is larger than its formation goes on diagonally from the last place.
engine::Vec3 Squadron::PlaceOf(size_t number) const {
  const std::span<const FormationPlace> places = PlacesOf(formation);
  const size_t index = std::min(number, places.size() - 1);
  // In lineFollow, which has 11 places, number 12 starts from the last one, {0, -10}, with beyond
  // = 4. That gives 4 across and -6 along, or 160 to the right and 360 back with the default
  // spread.
  const int beyond = 2 * int(number - index);
  return Place().Position() + engine::kUp * Random::Float(-1, 1) * spread.y +
         Place().Forward() * float(places[index].along + beyond) * spread.z +
         Place().Right() * float(places[index].across + beyond) * spread.x;
}

engine::SceneObject& Squadron::Spawn(engine::Vec3 position) const {
  Fleet::currentShipModel = model;
  engine::SceneObject& ship = engine::SceneObject::CopyAt(*shipTemplate, position, Place().Turn());
  if (!fleetID.empty()) ship.Send("SetFleetID", fleetID);
  ship.Send("SetParty", party);
  ship.Send("SetNationColor", FleetColor::GetNation(fleetID, nation));
  ship.Send("SetHeading", Place().Euler().y);
  if (ace) ship.Send("SetAce", {}, engine::Receiver::required);
  if (!onRoad) ship.Send("DestroyRoadVechicle");
  // The shift goes along x and z, by up to half the spread either way: 20 and 30 with the default
  // values.
  if (randomXY) ship.Place().Move({Random::Float(-0.5f, 0.5f) * spread.x, 0, Random::Float(-0.5f, 0.5f) * spread.z});
  if (randomR) ship.Place().RotateLocally({0, 10 * float(Random::Int(0, 36)), 0});
  return ship;
}

// A big ship brings its turrets and systems, each with a hull of its own.
int Squadron::RoomOfAShip() const {
  const PlaneBody* body = shipTemplate ? shipTemplate->Get<PlaneBody>() : nullptr;
  // Without a PlaneBody on the template a ship counts as big, unless the squadron is a station.
  const bool isSmall = body && body->shipType < eShipType::capital;
  return isSmall || isStation ? 1 : kRoomOfABigShip;
}

bool Squadron::HasRoom() const {
  // The sum starts with the ship that wants to come. With five big ships flying it is 60 and a
  // sixth may come; with six it is 70 and the next has to wait.
  int taken = RoomOfAShip();
  for (const engine::Ref<Squadron>& other : started)
    if (other && other->party == party && other->isStation == isStation)
      taken += other->GetFlyingCount() * other->RoomOfAShip();
  return taken <= kRoomOfASide;
}

int Squadron::GetFlyingCount() const {
  return int(std::ranges::count_if(planes, IsFlying));
}
int Squadron::CountAlive() const {
  return int(std::ranges::count_if(planes, IsAlive));
}

int Squadron::GetInterceptorsCount() const {
  const PlaneBody* body = shipTemplate ? shipTemplate->Get<PlaneBody>() : nullptr;
  // The template decides for the whole squadron, so the result is either the full count or 0.
  return body && body->IsInterceptor() ? GetCount() : 0;
}

void Squadron::Eliminate() {
  // Ships still in `count` are not touched, so a running CheckNextWave can bring the next wave
  // afterwards.
  for (size_t i = planes.size(); i-- > 0;)
    if (Hull* hull = planes[i] ? planes[i]->Get<Hull>() : nullptr) hull->HitNoArmor(std::numeric_limits<float>::max());
}

}  // namespace game
