/*
 * Takes the mouth of a hangar from closed to open to docking. OnEnable shuts it, SetUp settles
 * which zone is the shared instance, and OnFrame checks at intervals until the fleet allows
 * docking and no enemy is alive. From then on its colliders are live, and the player's ship flying
 * in, or AutoDock, leads to DockNow, which saves and loads the base scene. The static functions
 * work on the shared instance, so whichever zone holds it decides where AutoDock docks and where
 * ships leave.
 */
#include "universe/docking/DockingTrigger.h"

#include "base/Log.h"
#include "combat/hulls/Hull.h"
#include "combat/targeting/RadarArrows.h"
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/SceneName.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/pilot/PlayerSquadron.h"
#include "graphics/Renderer.h"
#include "mission/control/Mission.h"
#include "mission/sound/Radio.h"
#include "physics/BoxCollider.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/common/Show.h"
#include "universe/docking/DockingPermission.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetID.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

using engine::Time;

constexpr double kFirstCheck = 4, kFirstCheckFromHangar = 8, kCheckEvery = 1.37;  // seconds
// Compared with the dot product of two directions: flying straight in gives -1, crossing sideways
// gives 0. At -0.3 the ship may be up to about 72 degrees off the straight line.
constexpr float kHeadOn = -0.3f;  // how much the ship must fly against the mouth's direction

}  // namespace

BEHAVIOUR_TABLE(DockingTrigger) {
  table.Fields<&DockingTrigger::landFromFrontOnly, &DockingTrigger::hangar, &DockingTrigger::inBase,
               &DockingTrigger::exitVector, &DockingTrigger::dockedPosition>();
}

void DockingTrigger::OnEnable() {
  instance = this;
  if (engine::Renderer* renderer = Object().Get<engine::Renderer>()) renderer->SetEnabled(false);
  // The colliders stay off until OnFrame opens the zone, so a ship that passes through before that
  // sets off no docking.
  SetCollidersEnable(false);
  isDockingAllowed = false;
  isDockingInProgress = false;
  time = Time::Now() + (Mission::startFromHangar ? kFirstCheckFromHangar : kFirstCheck);
  // GetExitVector can then hand out a place even for a zone that was given none.
  if (!exitVector) exitVector = Object();
  Show(hangar, false);
  Show(dockedPosition, false);
}

void DockingTrigger::OnStart() {
  Run(SetUp());
}

// Where the player is docked, or has just come from: ships keep the name of their hangar until they jump.
bool DockingTrigger::IsPlayersPort() const {
  const std::string fleet = FleetID::GetFleetID(Object());
  const auto comesFromIt = [&fleet](const PlayerShipPtr& ship) { return ship->CanFly() && ship->dockFleetID == fleet; };
  // Has to come before the comparison: a zone without a fleet id would otherwise match a player
  // whose dockFleetID is empty too.
  if (fleet.empty()) return false;
  return fleet == Player::dockFleetID || (Mission::startFromHangar && std::ranges::any_of(Player::planes, comesFromIt));
}

bool DockingTrigger::CanDock() const {
  return DockingPermission::CanDockAtFleet(FleetManager::GetFleetByID(FleetID::GetFleetID(Object())));
}

// The player's port claims the instance before the first wait, so others that get to the end later
// find it taken and leave it alone. In the base the routine stops after showing the inBase object.
// In flight, the zone of an enemy hull removes itself, and if the instance is not the player's
// port, each remaining zone takes it over in turn.
engine::Routine DockingTrigger::SetUp() {
  if (IsPlayersPort()) instance = this;
  co_await engine::NextFrame();
  const bool isInBase = Player::IsInBase();
  Show(hangar, false);
  Show(inBase, isInBase);
  if (isInBase) co_return;
  co_await engine::Frames(4);
  const Hull* hull = Hull::Get(&Object());
  if (hull && hull->party == eParty::enemy) {
    engine::SceneObject::Destroy(this);
  } else if (!instance || !instance->IsPlayersPort()) {
    instance = this;
  }
}

void DockingTrigger::SetCollidersEnable(bool b) {
  for (engine::Collider* collider : Object().GetAll<engine::Collider>()) collider->SetEnabled(b);
}

// Once the zone is open the checks end, and only OnEnable or OnDisable closes it again.
void DockingTrigger::OnFrame() {
  if (isDockingAllowed && !instance) instance = this;
  if (isDockingAllowed || Time::Now() < time) return;
  // Set before the early returns, so a check that fails also waits 1.37 seconds for the next one.
  time = Time::Now() + kCheckEvery;
  if (Player::IsInBase() || Radio::IsPlaying() || !CanDock()) return;
  // A zone that can be docked at replaces one that cannot. This must happen before the radio part,
  // where only the instance speaks.
  if (!instance || !instance->CanDock()) instance = this;

  const bool isAnyEnemyAlive = Mission::IsAnyEnemyAlive();
  if (playStartRadio && instance == this) {
    playStartRadio = false;
    enemiesAround = isAnyEnemyAlive;
    const bool isSolo = PlayerSquadron::GetShipsCount() < 2;
    Radio::Message(enemiesAround ? eRadio::NPC_Docking_Enemies
                   : isSolo      ? eRadio::NPC_Docking_Possible_Solo
                                 : eRadio::NPC_Docking_Possible);
  }
  if (isAnyEnemyAlive) return;
  // Set only along with the warning about enemies, so the all-clear is sent just once and only to
  // a player who has heard that warning.
  if (enemiesAround) {
    enemiesAround = false;
    Radio::Message(eRadio::NPC_Docking_Possible_No_Enemies);
  }
  isDockingAllowed = true;
  Show(hangar, true);
  SetCollidersEnable(true);
  // A moving carrier is halted as its hangar opens.
  if (PlaneBody* carrier = Object().GetUpwards<PlaneBody>()) carrier->Stop();
}

void DockingTrigger::OnLateFrame() {
  if (isDockingAllowed) RadarArrows::AddNearestHangar(Object());
}

void DockingTrigger::OnTriggerEnter(engine::Collider& other) {
  const PlaneBody* ship = other.Object().GetUpwards<PlaneBody>();
  // Other ships may touch the zone as well; only the body that the player steers docks.
  if (isDockingInProgress || !ship || ship != PlayerSquadron::GetPlaneBody()) return;
  if (PlaneCamera::IsWatchingFall()) return;  // nobody has steered it in here
  if (landFromFrontOnly && glm::dot(Place().Forward(), ship->Place().Forward()) > kHeadOn) return;
  DockNow();
}

void DockingTrigger::DockNow() {
  // While a jump is on its way already, its save is written and must stay the last one.
  if (isDockingInProgress || MUI_click_LoadScene_Fade::IsLoading() || Mission::IsShipLost()) return;
  // Raised before the work below, so a second contact with the colliders or a call of AutoDock
  // cannot save and load again.
  isDockingInProgress = true;
  const std::string station = FleetID::GetFleetID(Object());
  Player::DockToFleetID(station);
  PlayerSquadron::SaveAmmoAndHP();
  FleetManager::UpdateFleetsAfterBattle();
  // Comes after the dock, the ammo and hit points and the fleets are brought up to date, so that
  // the save is written from the new state.
  Player::Save();
  engine::Log::Info(station);

  Radio::Stop();
  const FleetPtr fleet = FleetManager::GetFleetByID(station);
  const bool isOwn = fleet && fleet->IsPlayerFleet();
  Radio::Message(isOwn ? eRadio::NPC_Docking_Start_Player_Station : eRadio::NPC_Docking_Start);
  MUI_click_LoadScene_Fade::LoadScane(SceneName::base, 1, true);
  PlaneSteering::steeringEnabled = false;
  if (PlaneBody* ship = PlayerSquadron::GetPlaneBody()) ship->Stop();
}

void DockingTrigger::AutoDock() {
  if (IsDockingAllowed()) instance->DockNow();
}

engine::Transform* DockingTrigger::GetDockedPos() {
  return instance && instance->dockedPosition ? &instance->dockedPosition->Place() : nullptr;
}

// Changes state as well: the zone of the player's port becomes the instance, and its greeting is
// dropped, since a player who is just leaving needs no invitation to dock.
engine::Transform* DockingTrigger::GetExitVector() {
  for (DockingTrigger* zone : engine::SceneObject::FindAll<DockingTrigger>())
    if (zone->IsPlayersPort()) instance = zone;
  if (!instance) return nullptr;
  instance->playStartRadio = false;
  return instance->exitVector ? &instance->exitVector->Place() : nullptr;
}

// Works in the zone's own space, measured from the centre of its box, where the open front lies at
// +half.z. With half.z 10 and a ship at z 110 flying along -1, toFront is (10 - 110) / -1 = 100,
// and x and y at that point must lie within the opening. A ship already past the front, say at z
// 5, gets -5 and is refused.
bool DockingTrigger::IsAheadOf(const engine::Transform& ship, float distance) {
  const auto* zone = IsDockingAllowed() ? instance->Object().Get<engine::BoxCollider>() : nullptr;
  if (!zone) return false;
  const engine::Ray way{zone->Place().PointFromWorld(ship.Position()) - zone->Center(),
                        zone->Place().DirectionFromWorld(ship.Forward())};
  // Also keeps the division below away from zero, as z is at most -0.3 after it.
  if (way.direction.z > kHeadOn) return false;
  const engine::Vec3 half = zone->Size() / 2.0f;
  const float toFront = (half.z - way.origin.z) / way.direction.z;
  const engine::Vec3 entry = glm::abs(way.At(toFront));
  return toFront > 0 && toFront < distance && entry.x < half.x && entry.y < half.y;
}

void DockingTrigger::ClearInstance() {
  if (instance) instance->Object().SetActive(false);
}

}  // namespace game
