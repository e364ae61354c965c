// A planet's surface: terrain, forest, the places of towns, and boats on the sea.
#include "combat/squadrons/Ship.h"
#include "graphics/ReflectionProbe.h"
#include "mission/effects/Killwater.h"
#include "physics/Layers.h"
#include "physics/MeshCollider.h"
#include "scene/Templates.h"
#include "scenery/behaviours/adapting/RandomDelete.h"
#include "scenery/forest/ForestGenerator.h"
#include "scenery/forest/ForestLightEvaluation.h"
#include "scenery/ground/TerrainGen4.h"
#include "scenery/ground/TownLoader.h"
#include "scenery/ground/TrackVehicleBoat.h"
#include "scenery/light/UpdateReflectionProbe.h"
#include "scenery/models/Tangent.h"
#include "scenery/places/BuildPlace.h"

namespace game::places {
namespace {

using engine::Color;
using engine::Curve;

// The three materials keep a fixed order: dry ground, green ground, water. A z of exactly 0 in
// "uSpan" picks the "_even" shaders for both kinds of ground, so the two change together; the
// water shader is the same either way.
void AddTerrain(SceneObject& top, PlaceData ground) {
  const bool isEven = ground["uSpan"].Vector().z == 0;
  SceneObject& object = SceneObject::Create("Terrain", &top);
  object.SetLayer(engine::Layers::kGround);
  object.Add<MeshRenderer>().SetMaterials({ground.MaterialOf(isEven ? "ground_dry_even" : "ground_dry"),
                                           ground.MaterialOf(isEven ? "ground_even" : "ground"),
                                           ground.MaterialOf("ground_water")});
  object.Add<engine::MeshCollider>();
  object.Add<Tangent>();
  // The shape comes from the one "terrain" entry common to the places, not from `ground`, so a
  // change there alters the terrain of each place that has land.
  const PlaceData data = PlaceData::All()["terrain"];
  auto& terrain = object.Add<TerrainGen4>();
  terrain.scale = data["scale"].Vector();
  terrain.removeWater = bool(data["removeWater"]);
  terrain.initialGrid = data["initialGrid"].Whole();
  terrain.errorPercent = data["errorPercent"].Number();
  terrain.flip = bool(data["flip"]);
}

void AddForest(SceneObject& top, PlaceData data) {
  SceneObject& forest = AddShown(top, "Forest", nullptr, data.MaterialOf("tree")).Object();
  forest.Add<ForestGenerator>().denseForest = bool(data["denseForest"]);
  auto& light = forest.Add<ForestLightEvaluation>();
  // All three curves run over inputs from -1 to 1. `direct` rises from 0.3 to 0.75, `directS`
  // passes through 0 in the middle, and `ambient` falls slightly, from 1 to 0.8.
  light.direct = Curve::EaseInOut(-1, 0.3f, 1, 0.75f);
  light.directS = Curve::Line(-1, -0.4f, 1, 0.4f);
  light.ambient = Curve::Line(-1, 1, 1, 0.8f);
}

void AddTowns(SceneObject& top, PlaceData towns, std::string_view name) {
  for (const PlaceData middle : towns["at"].Items()) {
    auto& loader = SceneObject::Create("Place of a town", &top).Add<TownLoader>();
    // An item of "at" is a pair on the map: its second number becomes z, and the height is 0.
    loader.Place().SetLocalPosition({middle.Vector().x, 0, middle.Vector().y});
    loader.town = engine::Templates::Find(fmt::format("TOWNS/{}", name));
  }
  // One probe serves the whole land, however many towns it has. Its mask leaves out models on
  // other layers, so houses don't appear in it, but streets do, as BuildTown.cpp puts them on the
  // ground layer.
  SceneObject& probe = SceneObject::Create("What windows mirror", &top);
  probe.Add<engine::ReflectionProbe>().layers = engine::Layers::Mask({"Sky", "Ground"});
  probe.Add<UpdateReflectionProbe>();
}

// `round` holds the middle's x, its z, and the radius. The waypoints are 45 degrees apart at sea
// level, so waypoint 2 lies at heading 90.
TrackBoat& AddSeaRound(SceneObject& top, PlaceData round) {
  constexpr int kWaypoints = 8;
  const Vec3 circle = round.Vector();
  std::vector<Vec3> positions;
  for (int i = 0; i < kWaypoints; ++i)
    positions.push_back(Vec3(circle.x, 0, circle.y) +
                        PlaceData::Direction(360.0f * float(i) / kWaypoints, 0) * circle.z);
  auto& track = SceneObject::Create("Sea round", &top).Add<TrackBoat>();
  track.point = AddWaypoints(track.Object(), positions);
  return track;
}

void AddSea(SceneObject& top, PlaceData sea) {
  if (sea["ours"]) AddSeaRound(top, sea["ours"]).ourShip = true;
  if (sea["enemy"]) AddSeaRound(top, sea["enemy"]).enemyShip = true;
  const MaterialPtr paint = MakePaint("boat", Color::Hex(0xF0F0EA), Color::Hex(0x2B4259), Color::Hex(0xC8461A));
  for (const PlaceData round : sea["boats"].Items()) {
    TrackBoat& track = AddSeaRound(top, round);
    // Waypoints 0, 3 and 5 spread three boats over the eight. The yaw is the waypoint's own
    // heading plus 90, so a boat starts along the circle: 3 * 45 + 90 = 225. The 45 must change
    // together with kWaypoints.
    for (const size_t start : {0u, 3u, 5u}) {
      const Vec3 position = track.point[start]->Place().LocalPosition();
      auto& boat = AddModel(top, "fishing_boat", paint, position, float(start) * 45 + 90).Add<TrackVehicleBoat>();
      boat.track = track;
      boat.turnSpeed = 25;
      boat.Object().Add<Ship>().boat = true;
      // The boat at waypoint 0 gets no such chance, so a round isn't emptied by it.
      if (start > 0) boat.Object().Add<RandomDelete>().deleteChancePercent = 30;  // not all are out every day
      Killwater::Create(boat.Object(), 28, 9);
    }
  }
}

}  // namespace

void BuildLand(SceneObject& top, PlaceData place, std::string_view name) {
  AddTerrain(top, place["ground"]);
  if (place["forest"]) AddForest(top, place["forest"]);
  if (place["towns"]) AddTowns(top, place["towns"], name);
  if (place["sea"]) AddSea(top, place["sea"]);
}

}  // namespace game::places
