// Stations of the three styles are put together from their modules.
#include <set>

#include "../universe/SmallGalaxy.h"
#include "Yard.h"
#include "base/Random.h"
#include "combat/hulls/Hull.h"
#include "combat/squadrons/StickToGround.h"
#include "economy/stations/StationBuilder_A.h"
#include "economy/stations/StationBuilder_B.h"
#include "economy/stations/StationBuilder_G.h"
#include "flight/pilot/PlaneCamera.h"
#include "graphics/MeshRenderer.h"
#include "scenery/forest/ForestChunk.h"
#include "scenery/forest/TreeCollision.h"
#include "scenery/ground/Location.h"
#include "scenery/ships/Armament.h"
#include "scenery/space/AsteroidField.h"
#include "state/player/Player.h"

namespace game {
namespace {

using engine::Random;
using engine::SceneObject;
using engine::Vec3;
using testing::ElementsAre;
using testing::IsEmpty;

struct StationStyle {
  eShip builder, hangar;  // the modules' ids lie between them
  // Counts round the kinds between builder and hangar and yields neither of these: with a hangar 5
  // above its builder, numbers 0 to 3 give the four kinds and 4 starts again. The number must not
  // be negative, and at least one id has to lie in between, or the remainder would be by zero.
  eShip Module(int number) const { return eShip(int(builder) + 1 + number % (int(hangar) - int(builder) - 1)); }
};
constexpr StationStyle kRing{eShip::station_A_builder, eShip::station_A_landing_hangar},
    kBranching{eShip::station_B_builder, eShip::station_B_landing_hangar},
    kOnGround{eShip::station_G_builder, eShip::station_G_landing_hangar};

// Stands on Yard or YardPictures alike. As the base is a template parameter, its members are found
// only through this->.
template <class Base>
class WithStations : public Base {
 protected:
  // The first module is a hangar; the others go through the kinds, or are drawn and may be hangars, too.
  StationBuilder& Build(const StationStyle& style, int modules, bool drawn = false) {
    for (int i = 0; i < modules; ++i) {
      // Nothing is drawn here unless asked for, so plain stations leave the random numbers as they
      // are.
      const bool isHangar = i == 0 || (drawn && Random::Int(0, 10) == 0);
      this->Spawn(isHangar ? style.hangar : style.Module(drawn ? Random::Int(0, 40) : i - 1), 0, nation);
    }
    // The builder comes with the modules and needs frames to join them, so modules must be 1 or
    // more.
    this->game.Step(2);
    return *SceneObject::FindFirst<StationBuilder>();
  }

  // Read while Build spawns, so a test sets it beforehand.
  eNation nation = eNation::player;
};
using Stations = WithStations<Yard>;
using StationPictures = WithStations<YardPictures>;

// The builder's own pieces whose names begin so, each with its yaw and its height or depth.
std::vector<std::string> PiecesOf(const StationBuilder& builder, std::string_view start) {
  std::vector<std::string> pieces;
  for (const SceneObject* piece : builder.Object().Children()) {
    const Vec3 at = piece->Place().LocalPosition();
    // Height and depth are added up, as for rings and hubs just one of them matters: a ring at
    // height 150 shows as 150, a hub at depth -250 as -250. The remainder turns a yaw rounded up
    // to 360 into 0.
    if (piece->GetName().starts_with(start))
      pieces.push_back(fmt::format("{} {} {}", piece->GetName(), std::lround(piece->Place().LocalEuler().y) % 360,
                                   std::lround(at.y + at.z)));
  }
  return pieces;
}

TEST_F(Stations, RingsAreOpenUntilTheyAreFullAndThenStacked) {
  // Places on a ring are 45 degrees apart; a few modules leave it open, with one end at 135 and
  // the other at 270.
  EXPECT_THAT(PiecesOf(Build(kRing, 3), "a_"),
              ElementsAre("a_open 135 0", "a_gap 180 0", "a_gap 225 0", "a_close 270 0"));
  Clear();
  EXPECT_THAT(PiecesOf(Build(kRing, 8), "a_"),
              testing::AllOf(testing::SizeIs(9), testing::Each(testing::StartsWith("a_gap"))));
  Clear();
  const StationBuilder& two = Build(kRing, 9);
  EXPECT_THAT(PiecesOf(two, "a_close"), ElementsAre("a_close 225 0", "a_close 270 150"));
  EXPECT_THAT(PiecesOf(two, "a_center"), ElementsAre("a_center_low 0 0", "a_center_top 90 150"));
  EXPECT_THAT(PiecesOf(two, "a_spoke"),
              ElementsAre("a_spoke 0 0", "a_spoke 225 0", "a_spoke 45 150", "a_spoke 315 150"));
  Clear();
  // The top ring lies at 7 * 150 = 1050 and is the eighth, so 56 modules come to seven a ring.
  EXPECT_THAT(PiecesOf(Build(kRing, 56), "a_close"), ElementsAre("a_close 270 1050"));
}

TEST_F(Stations, BranchesAreClosedAndTurnWithTheHours) {
  // Set before Build, as the yaw checked below holds 33 for these hours beside a fixed 20.
  Player::time = 3;
  const StationBuilder& station = Build(kBranching, 2);
  EXPECT_THAT(PiecesOf(station, "x"), ElementsAre(testing::StartsWith("x 0 "), testing::StartsWith("x 60 ")));
  EXPECT_NEAR(station.Place().PointFromWorld(SceneObject::Find("b_hangar")->Place().Position()).z, 36, 0.01);
  EXPECT_EQ(PiecesOf(station, "b_end").size(), 6);
  EXPECT_EQ(station.Place().Position(), Vec3(200, 100, 0));
  EXPECT_NEAR(station.Place().Euler().y, 20 + 33, 0.01);

  // A second builder has to give way by itself and leave instance with the first.
  const engine::Ref<SceneObject> second = SceneObject::Copy(*ShipsManager::GetPrefab(kBranching.builder, true));
  game.Step();
  EXPECT_FALSE(second);
  EXPECT_EQ(StationBuilder_B::instance.Get(), &station);
}

TEST_F(Stations, OnTheGroundGetMoreHubsAsTheyGrowAndOneRock) {
  // Hubs are 500 apart and centred: two at -250 and 250, three at -500, 0 and 500. The rows stand
  // on both sides of the changes at 7 and 10 modules.
  const std::pair<int, std::vector<std::string>> rows[] = {
      {6, {"g_hub 0 0"}},
      {7, {"g_hub_first 0 -250", "g_hub_last 0 250"}},
      {9, {"g_hub_first 0 -250", "g_hub_last 0 250"}},
      {10, {"g_hub_first 0 -500", "g_hub_mid 0 0", "g_hub_last 0 500"}}};
  for (const auto& [modules, hubs] : rows) {
    Clear();
    EXPECT_FALSE(StationBuilder_G::Exist());
    EXPECT_EQ(PiecesOf(Build(kOnGround, modules), "g_hub"), hubs);
    // With no terrain a rock has to be the ground; the next test has terrain and no rock.
    EXPECT_TRUE(StationBuilder_G::Exist() && SceneObject::Find("Asteroid_Base"));
  }
}

TEST_F(Stations, StandOnTheTerrainAndLetShipsOutAboveIt) {
  SceneObject::Copy(*Location::GetLocationPrefab(eLocation::surface_mars));
  const StationBuilder& station = Build(kOnGround, 58);
  const DockingTrigger& dock = *SceneObject::FindFirst<DockingTrigger>();
  // Taken before the five frames below, so the way out must be right from the start.
  const float undockedAt = dock.exitVector->Place().Position().y;
  game.Step(5);
  EXPECT_FALSE(SceneObject::Find("Asteroid_Base"));
  const float ground = station.Place().Position().y;
  EXPECT_NEAR(ground, 20, 0.5f);
  EXPECT_GT(undockedAt, ground + 25);
  const engine::TexturePtr shadows = engine::Material::GetGlobalTexture("_Shadows");
  EXPECT_LT(shadows->GetPixel(512, 512).r, 0.5f) << "below the middle hub";
  EXPECT_EQ(shadows->GetPixel(100, 100).r, 1);
  for (const Hull* module : station.Object().GetAllBelow<Hull>()) {
    // The ray starts 500 above the module and looks only for Ground, so that the module itself
    // does not stop it.
    engine::RayHit hit;
    ASSERT_TRUE(engine::Physics::Raycast({module->Place().PointToWorld({0, 500, 0}), -engine::kUp}, 1000,
                                         engine::Layers::Mask("Ground"), hit));
    // Allows from 12 below to 4 above the station's level.
    EXPECT_NEAR(hit.point.y, ground - 4, 8) << "within the depth of its foot";
  }
}

TEST_F(Stations, ClearTheLandUnderTheirArms) {
  SceneObject::Copy(*Location::GetLocationPrefab(eLocation::earth_winter));
  const StationBuilder& station = Build(kOnGround, 58);
  game.Step(10);

  std::vector<Vec3> standing;
  for (const ForestChunk* chunk : SceneObject::FindAll<ForestChunk>())
    standing.insert(standing.end(), chunk->posArr.begin(), chunk->posArr.end());
  // Without plenty of trees, none_of below would pass on an empty list.
  ASSERT_GT(standing.size(), 3000);
  // One tree that can be hit 8 above its foot shows that posArr holds places in the world.
  EXPECT_TRUE(TreeCollision::Check(standing[standing.size() / 2] + Vec3(0, 8, 0)));
  for (const StickToGround* post : SceneObject::FindAll<StickToGround>()) standing.push_back(post->Place().Position());
  for (const Hull* module : station.Object().GetAllBelow<Hull>()) {
    const Vec3 middle = module->Center();
    EXPECT_TRUE(std::ranges::none_of(standing, [&](Vec3 at) { return glm::distance(at, middle) < 50; }));
  }
}

TEST_F(Stations, StandClearOfTheRocksOfAField) {
  auto& field = *SceneObject::Copy(*Location::GetLocationPrefab(eLocation::asteroidsField)).GetBelow<AsteroidField>();
  field.smallNum = 1000;  // so that some are in the way
  const StationBuilder& station = Build(kBranching, 58);

  const auto rocks = field.Object().GetAllBelow<engine::Collider>();
  // Most of the 1000 small rocks must be left, or an emptied field would pass the check below.
  EXPECT_THAT(rocks.size(), testing::AllOf(testing::Gt(800), testing::Lt(1020)));
  for (const Hull* module : station.Object().GetAllBelow<Hull>()) {
    const auto isNear = [&](const auto* rock) {
      return glm::distance(rock->Place().Position(), module->Center()) < 200;
    };
    EXPECT_TRUE(std::ranges::none_of(rocks, isNear));
  }
}

TEST_F(Stations, LookTheSameAtEveryVisitAndLeaveTheGamesDrawsAlone) {
  std::set<int> drawsAfterwards;
  const auto visit = [&](const std::string& id) {
    Clear();
    FleetManager::ClearIndex();
    BuildSmallGalaxy();
    AddFleet(id, Player::spacePosition, {kBranching.hangar});
    // Refreshes the fleets near the player before Build, so that the station can find its fleet
    // and take its look from the id.
    FleetManager::CalculateFleetsAroundPlayer();
    const auto ends = PiecesOf(Build(kBranching, 2), "b_end");
    // Had the builder seeded the game's own numbers by the id, both visits to Home would be
    // followed by the same draw. Three different values for three visits rule that out.
    drawsAfterwards.insert(Random::Int(0, INT32_MAX));
    return ends;
  };
  const auto first = visit("Home");
  EXPECT_NE(visit("Abroad"), first);
  EXPECT_EQ(visit("Home"), first);
  EXPECT_EQ(drawsAfterwards.size(), 3);
}

TEST_F(Stations, OfAnySizeKeepTheirHangarsFreeAndTheirModulesApart) {
  for (const StationStyle& style : {kRing, kBranching, kOnGround}) {
    // 58 comes twice because the modules are drawn, so the second station can differ.
    for (const int modules : {1, 5, 9, 20, 58, 58}) {
      SCOPED_TRACE(fmt::format("{} with {}", engine::NameOf(style.builder), modules));
      Clear();
      const StationBuilder& station = Build(style, modules, true);
      ASSERT_EQ(PiecesOf(station, "x").size(), modules);
      std::vector<Vec3> middles;
      for (const SceneObject* module : station.Object().Children()) {
        if (!module->Get<Hull>()) continue;
        const Vec3 middle = module->Get<engine::Collider>()->WorldBounds().Center();
        for (const Vec3 other : middles) EXPECT_GT(glm::distance(middle, other), 35);
        middles.push_back(middle);
        EXPECT_LT(glm::distance(module->Get<Hull>()->Center(), middle), 40) << "where pilots aim";
        if (const auto* dock = module->GetBelow<DockingTrigger>()) ExpectFreeWayOut(*dock);
        if (const auto* armament = module->Get<Armament>()) {
          // GetAllBelow counts the module's own Hull, hence the 1.
          EXPECT_EQ(module->GetAllBelow<Hull>().size(), 1 + armament->smallTurrets + armament->bigTurrets);
        }
        if (style.builder != kOnGround.builder) continue;
        // From height 1 the ray reaches down to -11, so ground must lie within that span below
        // each module.
        EXPECT_TRUE(
            engine::Physics::Raycast({{middle.x, 1, middle.z}, -engine::kUp}, 12, engine::Layers::Mask("Ground")));
      }
    }
  }
  EXPECT_THAT(game.Errors(), IsEmpty());
}

TEST_F(Stations, WearTheirNationsPaintsAndLoseSingleModules) {
  nation = eNation::pirates;
  const StationBuilder& station = Build(kBranching, 8);
  // Switched-off renderers are passed over, as merged pieces such as b_start are no longer drawn
  // by their own.
  for (const auto* shown : station.Object().GetAllBelow<engine::MeshRenderer>())
    if (shown->IsEnabled()) {
      EXPECT_THAT(shown->GetMaterial()->name, testing::EndsWith("pirates")) << shown->Object().GetName();
    }
  EXPECT_FALSE(station.Object().Child("b_start")->Get<engine::MeshRenderer>()->IsEnabled()) << "it is merged";
  const engine::Ref<Hull> armed = SceneObject::Find("b_military")->GetUpwards<Hull>();
  armed->HitNoArmor(1e6);
  game.StepSeconds(5.2);
  EXPECT_FALSE(armed);
  EXPECT_FALSE(SceneObject::Find("b_military")->GetBelow<Hull>()) << "only a shell is left";
}

// A library of masts, which carry a place for the next one, and of caps.
TEST_F(Stations, DecorationsEndWithElementsThatLeaveNoSlotOpen) {
  using enum StationSlot::eStationSlotType;
  const auto add = [](SceneObject& parent, const char* name, StationSlot::eStationSlotType type) -> SceneObject& {
    SceneObject& object = SceneObject::Create(name, &parent);
    object.Add<StationSlot>().slotType = type;
    return object;
  };
  SceneObject& library = SceneObject::Create("Library");
  // A mast carries an endslot, which takes the next mast, so chains grow until something without a
  // place ends them.
  add(add(library, "mast", element), "place", endslot);
  SceneObject& cap = add(library, "cap", element);
  // After three masts the chain closes with the cap; with no cap it still stops, at five masts
  // with the last place left empty.
  for (const auto& [hasCap, path] :
       {std::pair(true, "mast/mast/mast/cap"), std::pair(false, "mast/mast/mast/mast/mast")}) {
    cap.SetActive(hasCap);
    SceneObject& model = SceneObject::Create("Model");
    add(model, "place", slot);
    add(model, "place without elements", slot).Get<StationSlot>()->slotSize = StationSlot::eStationSlotSize::tall;
    auto& decorator = model.Add<StationBuilder_Modules>();
    decorator.addons = library;
    // Zeros take the first choice each time, so that the chain is known.
    Random::Script({0, 0, 0, 0, 0});
    decorator.Decorate(model);
    ASSERT_TRUE(model.Descendant(path));
    EXPECT_FALSE(model.Descendant(path)->Child("mast"));
    // The two places and one mast; the tall place finds no element of its size and stays empty.
    EXPECT_EQ(model.ChildCount(), 3);
  }
}

TEST_F(StationPictures, ShowEveryStyle) {
  for (const StationStyle& style : {kRing, kBranching, kOnGround}) {
    for (const int modules : std::getenv("PICTURES") ? std::vector{1, 6, 9, 58} : std::vector{9}) {
      Clear();
      engine::Camera& camera = CreateSpace();
      engine::Bounds all;
      for (const auto* part : Build(style, modules).Object().GetAllBelow<engine::Collider>())
        all.Add(part->WorldBounds());
      // The camera's distance grows with the diagonal of the station's box, so that small and
      // large ones fill the picture alike.
      Shoot(camera, all.Center(), Vec3(-0.6f, 0.75f, 1.1f) * glm::length(all.Size()),
            fmt::format("station_{}_{}", int(style.builder), modules));
    }
  }
}

TEST_F(StationPictures, ShowThemOnAPlanet) {
  for (const int modules : std::getenv("PICTURES") ? std::vector{1, 9, 58} : std::vector{1}) {
    Clear();
    engine::Camera& camera = CreateCamera();
    PlaneCamera::t = camera.Object();
    SceneObject::Copy(*Location::GetLocationPrefab(modules > 1 ? eLocation::earth_winter : eLocation::surface_mars));
    for (Hull* hull : Build(kOnGround, modules).Object().GetAllBelow<Hull>()) hull->radarType = eRadarType::none;
    game.Step(10);
    // The factor is 432 for one module and 2256 for 58.
    Shoot(camera, {0, 50, 0}, Vec3(-0.6f, 0.3f, 1) * (400 + 32 * float(modules)), fmt::format("planet_{}", modules));
  }
}

}  // namespace
}  // namespace game
