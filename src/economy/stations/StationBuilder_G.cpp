/*
 * Builds a ground station in one go and settles it on the terrain some frames later. Build starts
 * AdjustHeight only where there is terrain, then sets a row of hubs, has PlaceSectors attach the
 * modules and widens the rock if there is one. The boxes in room link the stages: WidenRock takes
 * the station's reach from them, and ClearLand uses them to decide what stands in the way.
 */
#include "economy/stations/StationBuilder_G.h"

#include "base/Random.h"
#include "combat/squadrons/BigShipKeepDistanse.h"
#include "combat/squadrons/StickToGround.h"
#include "economy/stations/StationTemplates.h"
#include "economy/stations/Station_G_Sector.h"
#include "physics/Physics.h"
#include "scenery/forest/ForestGenerator.h"
#include "scenery/forest/Lightmap.h"
#include "scenery/ground/GroundStation.h"
#include "scenery/ground/Location.h"
#include "scenery/models/PieceRenderer.h"

namespace game {
namespace {

using engine::Random;
using engine::Routine;
using engine::SceneObject;
using engine::Vec3;

enum GroundHub { kFirstHub, kMiddleHub, kLastHub, kLoneHub };

}  // namespace

BEHAVIOUR_TABLE(StationBuilder_G) {
  table.Fields<&StationBuilder_G::hubs>();
}

void StationBuilder_G::AddSector(SceneObject& sector) {
  if (auto* builder = Need<StationBuilder_G>(eShip::station_G_builder, Vec3(0), 0)) builder->AddSectorI(sector);
}

void StationBuilder_G::AddSectorI(SceneObject& t) {
  if (!t.Get<Station_G_Sector>()) return;
  sectors.emplace_back(t);
  rebuild = true;
}

void StationBuilder_G::OnFrame() {
  if (rebuild) Build();
}

void StationBuilder_G::Build() {
  const Random::Seeded draws(seed);
  BigShipKeepDistanse::StationOrTerrain();
  // May start before the pieces exist, since it waits four frames before it touches room or the
  // models.
  if (Location::HasTerrain()) Run(AdjustHeight());
  GroundStation::NeedGround();
  rebuild = false;
  room = {};
  BuildHubRow();
  PlaceSectors(hubs, kLoneHub);
  // Joints left over get no end pieces in this style.
  slots.clear();
  WidenRock();
  Finish();
}

void StationBuilder_G::BuildHubRow() {
  constexpr float kHubsApart = 500;
  // Up to 6 modules get one hub at 0, 7 to 9 get two at -250 and 250, and from 10 on there are
  // three at -500, 0 and 500.
  const int count = sectors.size() < 7 ? 1 : sectors.size() < 10 ? 2 : 3;
  for (int i = 0; i < count; ++i) {
    const GroundHub kind = count == 1 ? kLoneHub : i == 0 ? kFirstHub : i == count - 1 ? kLastHub : kMiddleHub;
    AddHub(hubs, kind, engine::kForward * kHubsApart * (float(i) - float(count - 1) / 2));
  }
}

void StationBuilder_G::WidenRock() {
  if (!GroundStation::asteroid) return;
  engine::Transform& rock = GroundStation::asteroid->Place();
  // The larger scale wins, so a rebuild cannot shrink the rock. A reach of 1.5 times the level
  // radius asks for a scale of 1.5.
  rock.SetLocalScale(std::max(rock.LocalScale().x, room.Reach(rock.Position()) / StationTemplates::kLevelRockRadius));
}

// The terrain is built in the first frames of the scene.
Routine StationBuilder_G::AdjustHeight() {
  co_await engine::Frames(4);
  const engine::Ray down{{0, 1000, 0}, -engine::kUp};
  engine::RayHit ground;
  // The ray covers heights from 1000 down to -1000. On a miss the station keeps its height, and
  // nothing is cleared or shaded.
  if (!engine::Physics::Raycast(down, 2000, engine::Layers::Mask(engine::Layers::kGround), ground)) co_return;
  Place().SetPosition(ground.point);
  // The boxes in room date from before the station was moved to the ground; IsNear drops the
  // height difference, so they still serve.
  ClearLand();
  // Follows SetPosition because the shadows are taken from the places and the height the station
  // has now.
  ThrowShadows();
}

// The arms of a large station reach beyond the clearing, among trees and the emplacements of guards.
void StationBuilder_G::ClearLand() const {
  constexpr float kClearWithin = 55;
  const auto isInTheWay = [this](Vec3 place) { return room.IsNear(place, kClearWithin); };
  ForestGenerator::Fell(isInTheWay);
  for (StickToGround* post : SceneObject::FindAll<StickToGround>())
    if (isInTheWay(post->Place().Position())) SceneObject::Destroy(&post->Object());
}

// They stay for the whole flight: a module that is destroyed leaves its shell.
void StationBuilder_G::ThrowShadows() const {
  for (const PieceRenderer* piece : Object().GetAllBelow<PieceRenderer>())
    Lightmap::AddShadowMesh(*piece->mesh, piece->Place(), Place().Position().y);
  Lightmap::Apply();
}

}  // namespace game
