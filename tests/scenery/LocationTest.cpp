// The places as a flight gets them.
#include "PlaceStage.h"
#include "app/App.h"
#include "combat/hulls/HullManager.h"
#include "combat/squadrons/Ship.h"
#include "combat/squadrons/StickToGround.h"
#include "core/services/MUI_data.h"
#include "data/JsonResource.h"
#include "data/JsonUse.h"
#include "flight/ship/Masks.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Quality.h"
#include "physics/Physics.h"
#include "scenery/forest/ForestChunk.h"
#include "scenery/forest/ForestGenerator.h"
#include "scenery/forest/TreeCollision.h"
#include "scenery/ground/GroundStation.h"
#include "scenery/ground/TownGenerator.h"
#include "scenery/ground/TrackVehicle.h"
#include "scenery/ground/TrackVehicleBoat.h"
#include "scenery/light/CloudArea.h"
#include "scenery/light/GraphicQuality.h"
#include "scenery/light/Weather.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Vec3;
using testing::IsEmpty;

// Casts a ray straight down from a height of 1000, so the height of the given point does not
// matter. Where nothing is hit the result is -1000. A hole therefore fails the checks for land
// above some height, but passes those for land below one, such as open water.
float LandHeight(Vec3 at, engine::LayerMask layers = Masks::groundLayerMask) {
  engine::RayHit hit;
  return engine::Physics::Raycast({{at.x, 1000, at.z}, -engine::kUp}, 2000, layers, hit) ? hit.point.y : -1000;
}

const engine::Json& PlaceFile() {
  return engine::JsonMember(engine::JsonResource("art/places"), "places");
}

class EveryPlace : public testing::TestWithParam<eLocation> {};

TEST(Places, OnABodyHaveOneNumberInBothLists) {
  // The cast goes by number and the comparison by name, so an entry moved in just one of the two
  // lists is noticed.
  for (const eLocationOn kind : engine::ValuesOf<eLocationOn>())
    EXPECT_EQ(engine::NameOf(kind), engine::NameOf(eLocation(int(kind))));
}

TEST_P(EveryPlace, BuildsItselfAndLeavesRoomForStationsAndArrivals) {
  // Watching has to begin before the place is read. Otherwise members that were used would be
  // reported as unread at the end.
  engine::JsonUse::Watch();
  PlaceStage game;
  ASSERT_TRUE(Location::GetLocationPrefab(GetParam()));
  game.Enter(GetParam());
  game.Step(PlaceStage::kFramesToBuild);
  EXPECT_THAT(game.Errors(), IsEmpty());
  const int number = int(GetParam());
  // Numbers below 20 are in space. Land exists from 20 to 53 and from 154 on; the numbers between
  // have none, though their weather is not that of space.
  ASSERT_EQ(Location::HasTerrain(), (number >= 20 && number < 54) || number >= 154);
  EXPECT_EQ(Weather::instance->type == eWeather::space, number < 20);
  EXPECT_NEAR(glm::length(Weather::sun->Place().LocalPosition()), number < 20 ? 1000 : 2000, 0.1f);
  // Goes round in 32 directions, and not at all without terrain. The ring at 900 must be level at
  // 20 for the stations. The circle of 800 round z = -1500 must stay below 260, which keeps the
  // arrivals clear.
  for (float angle = 0; Location::HasTerrain() && angle < 6.28f; angle += 0.2f) {
    const Vec3 outward(std::sin(angle), 0, std::cos(angle));
    EXPECT_NEAR(LandHeight(outward * 900.0f), 20, 0.5f);
    EXPECT_LT(LandHeight(Vec3(0, 0, -1500) + outward * 800.0f), 260);
  }
  // What nothing reads may be a typing error; these two are for people and pictures.
  std::vector<std::string> unread =
      engine::JsonUse::UnreadIn(engine::JsonMember(PlaceFile(), engine::NameOf(GetParam())));
  std::erase_if(unread, [](const std::string& member) { return member == "look" || member == "view"; });
  EXPECT_THAT(unread, IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(All, EveryPlace, testing::ValuesIn(PlaceStage::Kinds()),
                         [](const auto& test) { return engine::NameOf(test.param); });

TEST(Locations, LeaveNeitherGroundNorTreesBehind) {
  PlaceStage game;
  EXPECT_FALSE(Location::GetLocationPrefab(eLocation::planet));
  game.Enter(eLocation::earth_winter);
  game.Step(PlaceStage::kFramesToBuild);
  // A point 8 above the foot of a tree. It is copied out now, because the forest it comes from is
  // gone once the next place is entered.
  const Vec3 crown = ForestGenerator::instance->chunk[5]->posArr.at(0) + Vec3(0, 8, 0);
  EXPECT_TRUE(TreeCollision::Check(crown));
  game.Enter(eLocation::orbit);
  // No frame is stepped after entering orbit, so ground and trees must be gone as soon as Enter
  // returns.
  EXPECT_FALSE(Location::HasTerrain());
  EXPECT_FALSE(TreeCollision::Check(crown));
}

TEST(Locations, HaveSolidTownsWhoseCarsAndBoatsKeepToTheirWays) {
  PlaceStage game;
  game.Enter(eLocation::earth_pacific);
  game.Step(PlaceStage::kFramesToBuild);
  EXPECT_GT(LandHeight({3, 0, 3}, Masks::hullLayerMask), 100);  // the tower
  EXPECT_LE(SceneObject::FindFirst<TownGenerator>()->Object().Get<engine::MeshRenderer>()->Materials().size(), 6u);
  const auto cars = SceneObject::FindAll<TrackVehicle>();
  const auto boats = SceneObject::FindAll<TrackVehicleBoat>();
  ASSERT_FALSE(cars.empty() || boats.empty());
  const Vec3 start = cars[0]->Place().Position();
  for (int second = 0; second < 60; ++second) {
    game.StepSeconds(1);
    // The plain lies at 20 and the road slightly higher, so more than 20.2 under a car means it is
    // still on the road.
    for (const TrackVehicle* car : cars) ASSERT_GT(LandHeight(car->Place().Position()), 20.2f) << "off the road";
    for (const TrackVehicleBoat* boat : boats) ASSERT_LT(LandHeight(boat->Place().Position()), 0.1f) << "aground";
  }
  // A car that never moved would pass the checks above as well, so it must also have left its
  // start.
  EXPECT_GT(glm::distance(start, cars[0]->Place().Position()), 10);
  for (const TrackBoat* round : SceneObject::FindAll<TrackBoat>())
    for (const auto& point : round->point) EXPECT_LT(LandHeight(point->Place().Position()), 0.1f);
}

TEST(Locations, HaveGuardsThatStayAfloatOrOnLandAndOutOfTheFight) {
  PlaceStage game;
  // The Pacific comes last on purpose: the warships are looked for after the loop, in the place
  // that was entered last.
  for (const eLocation kind : {eLocation::earth_winter, eLocation::earth_desert, eLocation::earth_pacific}) {
    game.Enter(kind);
    game.Step(PlaceStage::kFramesToBuild);
    // The guards have hulls, yet none may be counted among those of the fight.
    EXPECT_EQ(HullManager::Count(), 0);
    ASSERT_TRUE(SceneObject::FindFirst<StickToGround>());
    for (const StickToGround* post : SceneObject::FindAll<StickToGround>()) EXPECT_GT(post->Place().Position().y, 10);
  }
  std::vector<Ship*> warships = SceneObject::FindAll<Ship>();
  std::erase_if(warships, [](const Ship* ship) { return ship->boat; });
  ASSERT_EQ(warships.size(), 3u);
  for (int step = 0; step < 500; ++step) {  // a whole round
    // 500 steps of 0.3 make 150 seconds.
    engine::App::Simulate(0.3);
    for (const Ship* ship : warships) {
      ASSERT_GT(ship->GetSpeed(), 5);
      // Measures 70 ahead of the ship's middle, since the bow reaches the shallows before the
      // middle does.
      ASSERT_LT(LandHeight(ship->Place().PointToWorld({0, 0, 70})), 0.1f) << "aground in step " << step;
      ASSERT_TRUE(ship == warships[0] ||
                  glm::distance(ship->Place().Position(), warships[0]->Place().Position()) > 100);
    }
  }
  EXPECT_THAT(game.Errors(), IsEmpty());
}

TEST(Locations, GiveThePlainToStationsThatComeBeforeTheTerrain) {
  PlaceStage game;
  game.Enter(eLocation::earth_desert);
  std::vector<GroundStation*> stations;
  for (int i = 0; i < 20; ++i) {
    // The pointer stays in the list so that the later numbers do not shift, but it must not be
    // read any more. Number 7 is therefore missing from the sites below.
    if (i == 13) SceneObject::DestroyNow(&stations[7]->Object());  // later sites lie between the earlier ones
    stations.push_back(&PlaceStage::Make<GroundStation>([](GroundStation& station) {
      station.Place().SetPosition({9000, 0, 0});
      station.connector = SceneObject::Create("Connector", &station.Object());
    }));
  }
  game.Step(PlaceStage::kFramesToBuild);
  EXPECT_FALSE(SceneObject::FindFirst<TownGenerator>());
  struct Site {
    size_t number;
    Vec3 station;
    std::optional<Vec3> connector;
  };
  // Neighbours are 250 apart and a connector lies halfway between two of them. Station 18 at 375,
  // 216.5 is joined to number 12 at 500, 0, which puts its connector at 437.5, 108.3. Station 0 is
  // the centre and needs none. Number 19 gets no site: it keeps its x of 9000, is put at -100 and
  // has its connector switched off.
  for (const Site& site : {Site{0, {0, 20, 0}, {}},
                           {1, {125, 20, 216.5f}, Vec3(62.5f, 20, 108.3f)},
                           {12, {500, 20, 0}, Vec3(375, 20, 0)},
                           {13, {0, 20, 433}, Vec3(125, 20, 433)},
                           {18, {375, 20, 216.5f}, Vec3(437.5f, 20, 108.3f)},
                           {19, {9000, -100, 0}, {}}}) {
    const GroundStation& station = *stations[site.number];
    EXPECT_LT(glm::distance(station.Place().Position(), site.station), 0.1f) << site.number;
    ASSERT_EQ(station.connector->IsActive(), site.connector.has_value()) << site.number;
    if (!site.connector) continue;
    EXPECT_LT(glm::distance(station.connector->Place().Position(), *site.connector), 0.1f) << site.number;
    // The connector must also point at its own station, to within half a degree.
    EXPECT_LT(engine::AngleBetween(station.connector->Place().Forward(), site.station - *site.connector), 0.5f);
  }
}

TEST(Locations, GrowSimpleWithSimpleGraphicsAndRichAgain) {
  PlaceStage game;
  MUI_data::Init();
  game.Enter(eLocation::earth_europe);
  SceneObject::Create("Quality").Add<GraphicQuality>();
  // Simple comes twice, so that the change is tested in both directions and not just from the
  // first state.
  for (const bool simple : {true, false, true}) {
    MUI_data::Set(int(eCheck::optimizedMode), simple);
    game.Step(PlaceStage::kFramesToBuild);
    EXPECT_EQ(ForestGenerator::instance->IsActive(), !simple);
    // Trees that are not shown must not be hit either. The chunks can still be read while the
    // forest is inactive, which is how the same tree is found in each round.
    EXPECT_EQ(TreeCollision::Check(ForestGenerator::instance->chunk[5]->posArr.at(0) + Vec3(0, 8, 0)), !simple);
    EXPECT_EQ(CloudArea::instance->IsActive(), !simple);
    EXPECT_EQ(engine::Quality::ShaderDetail(), simple ? 200 : 300);
    // Simple graphics use one fog colour for both; rich graphics must have two different ones.
    EXPECT_EQ(engine::Material::GetGlobalColor("_ColorFog") == engine::Material::GetGlobalColor("_ColorFogSun"),
              simple);
  }
}

}  // namespace
}  // namespace game
