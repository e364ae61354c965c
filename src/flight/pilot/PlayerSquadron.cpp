/*
 * Keeps the roster of the player's ships in static state and hands the controls from one ship to
 * another. AddPlane fills the slots. SetPlane is where the flown ship, its hull and its shield
 * generator are set together, so the three stay in step; SelectNextShip only chooses a ship and
 * passes it on to SetPlane. The functions that damage or save the whole squadron go through
 * ForEachHull.
 */
#include "flight/pilot/PlayerSquadron.h"

#include "base/Log.h"
#include "base/Random.h"
#include "combat/hulls/EnergyShieldGenerator.h"
#include "combat/hulls/Hull.h"
#include "flight/pilot/Accelerate.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/ship/Masks.h"
#include "mission/effects/L_O_D_Fighter.h"
#include "mission/hud/Crosshair.h"
#include "physics/Physics.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"

namespace game {
namespace {

// Asks only for a ship and its hull, not for IsInScene, so ships that have jumped out are visited
// too.
template <class Use>
void ForEachHull(Use use) {
  for (const Ref<PlaneBody>& ship : PlayerSquadron::GetPlanes())
    if (Hull* hull = ship ? ship->Object().Get<Hull>() : nullptr) use(*ship, *hull);
}

bool IsInScene(const Ref<PlaneBody>& ship) {
  return ship && !PlayerSquadron::IsJumpedOut(ship->Object());
}

}  // namespace

BEHAVIOUR_TABLE(PlayerSquadron) {}

void PlayerSquadron::OnCreate() {
  // The roster is static and outlives the component. AddPlane sizes it only while it is empty, so
  // slots kept from an earlier scene would keep their old number.
  planes.clear();
  missionStart = true;
}

void PlayerSquadron::OnDestroy() {
  PlaneSteering::ReleaseCursor();
}

// --- The roster.

void PlayerSquadron::AddPlane(PlaneBody& p) {
  // With 3 ships owned and 2 added, the third slot stays empty. Once all slots are taken, a
  // further ship leaves the roster as it is.
  if (planes.empty()) planes.resize(size_t(Player::GetPlanesCount()));
  const auto slot = std::ranges::find_if(planes, [](const Ref<PlaneBody>& ship) { return !ship; });
  if (slot != planes.end()) *slot = p;
}

PlaneBody* PlayerSquadron::GetBodyOf(const PlayerShip& record) {
  const auto isIts = [&record](const Ref<PlaneBody>& ship) { return ship && ship->GetPlayerPlane().get() == &record; };
  const auto found = std::ranges::find_if(planes, isIts);
  return found == planes.end() ? nullptr : found->Get();
}

Vec3 PlayerSquadron::Pos() {
  // The origin stands for "no ship" here; a caller that must tell the two apart asks GetPlaneBody.
  return plane ? plane->Place().Position() : Vec3(0);
}

// AIPilot::FlyHome puts it there.
bool PlayerSquadron::IsJumpedOut(const SceneObject& node) {
  return node.Place().Position().z > 9999;
}

bool PlayerSquadron::IsPlayer(const Hull* h) {
  // Compares the objects that carry the two components, which saves a search for each ship's hull.
  return h && std::ranges::any_of(planes, [h](const auto& ship) { return ship && &ship->Object() == &h->Object(); });
}

bool PlayerSquadron::IsCurrentPlayerShip(const Hull* h) {
  return h && plane && playerShipHull == h;
}

int PlayerSquadron::GetShipsCount() {
  return int(std::ranges::count_if(planes, [](const auto& ship) { return bool(ship); }));
}

// The result counts the ships that have jumped out as well: with the text "2/3" it is 3.
int PlayerSquadron::GetShipsCount(std::string& text) {
  const int all = GetShipsCount(), present = int(std::ranges::count_if(planes, IsInScene));
  text = present == all ? std::to_string(all) : fmt::format("{}/{}", present, all);
  return all;
}

// --- Taking a ship over.

void PlayerSquadron::SetPlane(PlaneBody& p) {
  using enum ShipInputInterface::eContolledBy;
  if (PlaneSteering::instance) PlaneSteering::instance->BackCannonsOff();
  // The ship left behind goes to the AI without a held request to fire back. If p is that same
  // ship, controlledBy becomes player again just below.
  if (plane) {
    plane->sii->controlledBy = ai;
    plane->sii->fireBack = false;
  }
  plane = p;
  p.sii->controlledBy = player;
  if (auto* detail = p.Object().Get<L_O_D_Fighter>()) detail->SetCloseLOD();
  playerShipHull = Hull::Get(&p.Object());
  energyShieldGenerator = p.Object().Get<EnergyShieldGenerator>();
  // The first ship taken over in a mission keeps its place. Later ones are moved before the camera
  // is pointed at them.
  if (!std::exchange(missionStart, false)) MovePlaneToSavePosition(p);

  PlaneCamera::SetTarget(p.rollNode ? p.rollNode.Get() : &p.Object(), p.zoom);
  Crosshair::Setup(&p, eCrosshairType::forward);
  Accelerate::Reset();
  PlaneSteering::UpdateUIStatic(&p, true);
  PlaneSteering::UpdateAmmoTextsStatic();
  // SelectNextShip looks for this record first when no ship is flown.
  Player::SetDefaultPlane(p.GetPlayerPlane());
}

// Backs it away until there is room ahead to react in.
void PlayerSquadron::MovePlaneToSavePosition(PlaneBody& ship) {
  constexpr float kRoom = 600, kAboveGround = 100;
  SceneObject& node = ship.Object();
  // The cast starts at the ship itself, so hits on its own parts must not count.
  const auto isBlocked = [&node](Vec3 from, Vec3 direction, float radius) {
    engine::RayHit hit;
    return engine::Physics::SphereCast({from, direction}, radius, kRoom, Masks::hullGroundLayerMask, hit) &&
           !hit.object->IsWithin(node);
  };
  const Vec3 ahead = node.Place().Forward();
  for (int attempt = 0; attempt < 11; ++attempt) {
    const Vec3 at = node.Place().Position();
    // The 600 units ahead are tested from both ends, so that a surface met from one side only
    // still counts.
    if (!isBlocked(at, ahead, 50) && !isBlocked(at + ahead * kRoom, -ahead, 50)) return;
    // Must be known before the ship moves, since the cast starts from its old place.
    const bool isFreeBehind = !isBlocked(at, -ahead, 80);
    const Vec3 behind = at - ahead * kRoom;
    node.Place().SetPosition(behind);
    // The ship has to stand there already, because GetGroundH measures at its present place. Over
    // ground at 30, a height of 40 becomes 130.
    node.Place().SetPosition({behind.x, std::max(behind.y, ship.GetGroundH(0) + kAboveGround), behind.z});
    // The stretch just crossed was clear and now serves as room ahead. Otherwise the new place is
    // tested in turn, and after 11 moves the ship stays where it is.
    if (isFreeBehind) return;
  }
}

// Once the flown ship is gone, the player's chosen one comes first, or else the first that is there.
void PlayerSquadron::SelectNextShip() {
  if (planes.empty()) return;
  PlaneBody* next = nullptr;
  for (const Ref<PlaneBody>& ship : planes) {
    // While a ship is still flown, this skips every entry and leaves the choice to GetNextShip
    // below.
    if (plane || !IsInScene(ship)) continue;
    const bool isDefault = ship->GetPlayerPlane() == Player::GetDefaultPlane();
    if (isDefault || !next) next = ship.Get();
    if (isDefault) break;
  }
  if (!next) next = GetNextShip();
  // GetNextShip comes round to the flown ship last, so next can be that ship itself; then nothing
  // changes.
  if (next && plane != next) SetPlane(*next);
}

PlaneBody* PlayerSquadron::GetNextShip() {
  // Without the check of plane, an empty reference would match an empty slot.
  const auto flown = plane ? std::ranges::find(planes, plane) : planes.end();
  // With 3 slots and the last one flown, first is 3 and the search visits 0, 1, 2. An empty roster
  // never reaches the modulo.
  const size_t first = flown == planes.end() ? 0 : size_t(flown - planes.begin()) + 1;
  for (size_t i = 0; i < planes.size(); ++i) {
    const Ref<PlaneBody>& ship = planes[(first + i) % planes.size()];
    if (IsInScene(ship) && ship->IsAlive()) return ship.Get();
  }
  return nullptr;  // the player may ask for the next ship just as the last one is lost
}

// --- Damage and records.

int PlayerSquadron::GetMaxDamagePercent() {
  float most = 0;
  ForEachHull([&most](PlaneBody&, const Hull& hull) { most = std::max(most, hull.GetDamage()); });
  // Damage is a fraction and the cast rounds down: 0.299 gives 29. Without hulls the result is 0.
  return int(most * 100);
}

void PlayerSquadron::DestroyPlayerShip() {
  if (Hull* hull = plane ? plane->Object().Get<Hull>() : nullptr) hull->HitNoArmor(1000000);
}

void PlayerSquadron::DamageAllFlyingShips(int damagePercent) {
  ForEachHull([damagePercent](PlaneBody&, Hull& hull) { hull.ApplyDamagePercent(damagePercent); });
}

void PlayerSquadron::RandomDamageAllFlyingShips() {
  ForEachHull([](PlaneBody&, Hull& hull) { hull.ApplyDamagePercent(engine::Random::Int(0, 30)); });
}

void PlayerSquadron::SaveAmmoAndHP() {
  // The hull goes unused, but it decides who is visited: a ship without one is not saved.
  ForEachHull([](const PlaneBody& ship, Hull&) {
    if (const PlayerShipPtr record = ship.GetPlayerPlane()) record->Save_Ammo_HP_Hardpoints(ship);
  });
}

}  // namespace game
