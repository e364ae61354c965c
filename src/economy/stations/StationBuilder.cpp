/*
 * Holds the steps that station builders share: taking a seed, copying pieces, adopting sectors and
 * finishing the whole. Finish comes after the pieces are in place, since it decorates, paints and
 * merges what hangs under this object.
 */
#include "economy/stations/StationBuilder.h"

#include "base/Random.h"
#include "economy/stations/StationModule.h"
#include "physics/Collider.h"
#include "scenery/ships/ChangeShipTexture.h"
#include "scenery/space/AsteroidField.h"
#include "state/player/Player.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/ships/ShipsManager.h"

namespace game {

using engine::Random;
using engine::SceneObject;
using engine::Vec3;

BEHAVIOUR_TABLE(StationBuilder) {
  table.Fields<&StationBuilder::mergeMesh, &StationBuilder::toHide, &StationBuilder::stationBuilderModules>();
}

void StationBuilder::CreateFromCatalogue(eShip id, Vec3 position, float yaw) {
  if (const SceneObject* builder = ShipsManager::GetPrefab(id, true))
    SceneObject::CopyAt(*builder, position, engine::AngleAxis(yaw, engine::kUp));
}

// A seed made from the fleet's id lets the same station be built alike again. Without a fleet it
// is random.
void StationBuilder::TakeSeed() {
  const FleetPtr station = FleetManager::GetPlayerFleet();
  seed = station ? Random::SeedOf(station->id) : Random::Int(0, INT32_MAX);
}

SceneObject* StationBuilder::AddPiece(const Pieces& pieces, int index, Vec3 position, float yaw) {
  // A negative index becomes a huge one in the cast and is refused too, so callers have to expect
  // null.
  if (size_t(index) >= pieces.size() || !pieces[size_t(index)]) return nullptr;
  SceneObject& piece = SceneObject::Copy(*pieces[size_t(index)], &Object());
  piece.Place().SetLocalPosition(position);
  piece.Place().SetLocalEuler({0, yaw, 0});
  return &piece;
}

void StationBuilder::Adopt(SceneObject& sector) {
  sector.SetParent(&Object());
  if (StationModule* module = sector.Get<StationModule>()) module->MoveOriginToMiddle();
  // The last adopted sector that has paints decides the nation in which Finish colours the
  // station.
  if (const ChangeShipTexture* paints = sector.Get<ChangeShipTexture>()) nation = paints->nation;
}

void StationBuilder::AddModules() {
  if (stationBuilderModules) stationBuilderModules->Decorate(Object());
}

void StationBuilder::Finish() {
  AddModules();
  if (toHide) toHide->SetActive(false);
  Object().GetOrAdd<ChangeShipTexture>().SetNationColor(nation);
  // Comes last, so that the decorations are there to be merged.
  if (mergeMesh) Object().Send(engine::Name("MergeMeshNow"));
}

void StationBuilder::TurnWithTime() {
  constexpr int kDegreesAnHour = 11;
  // The remainder changes nothing in the angle, as 360 hours make exactly 11 full turns, but it
  // keeps the float small. The turn is added to the present one, so a second call would turn the
  // station further.
  Place().RotateLocally({0, float(Player::GetTime() % 360 * kDegreesAnHour), 0});
}

void StationBuilder::ClearRocks() const {
  constexpr float kRoomToFly = 200;  // also for those who leave a hangar
  if (!AsteroidField::instance) return;
  for (const engine::Collider* part : Object().GetAllBelow<engine::Collider>()) {
    const engine::Bounds bounds = part->WorldBounds();
    // Half the diagonal of the box reaches its corners, so the sphere encloses the whole part
    // before the room to fly is added.
    AsteroidField::instance->Clear(bounds.Center(), glm::length(bounds.Size()) / 2 + kRoomToFly);
  }
}

}  // namespace game
