// The maps of a galaxy in which the nations have spread. To look at them:
//   PICTURES=/tmp game_tests --gtest_filter='Sizes/FullMaps.*'
#include <SDL2/SDL_stdinc.h>
#include <gtest/gtest.h>

#include "app/GameDriver.h"
#include "base/Random.h"
#include "core/services/Trl.h"
#include "graphics/Atlas.h"
#include "graphics/Camera.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "logic/runtime/LogicManager.h"
#include "physics/BoxCollider.h"
#include "physics/Physics.h"
#include "scene/Scenes.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Input.h"
#include "universe/SmallGalaxy.h"
#include "universe/expansion/ExpanseModule.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/screens/FleetIcon.h"
#include "universe/screens/StarMap.h"
#include "universe/screens/ZoomMap.h"
#include "universe/travel/JumpManager.h"

namespace game {
namespace {

// Runs every case on a grown galaxy at each window size; the parameter is width and height. The
// constructor does the slow work once per case: it starts the scene, lets the nations spread and
// leaves the player at SS0. The cases then call Open after each change of system or fleets.
class FullMaps : public testing::TestWithParam<std::pair<int, int>> {
 protected:
  FullMaps() : game(GetParam().first, GetParam().second) {
    // A graphics device is opened only when pictures are wanted; otherwise the layout is checked
    // without one. SDL reads the driver's name when its video starts, so the variable must be set
    // before Open.
    if (std::getenv("PICTURES")) {
      SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
      engine::GraphicsDevice::Open(
          {.width = GetParam().first, .height = GetParam().second, .waitForDisplay = false, .visible = false});
    }
    // Registering only stores this function. It runs inside game.Start, and map is empty until
    // then.
    engine::Scenes::Register("map", [this] {
      MUI_data::Init();
      SceneObject::Create("Player").Add<Player>();
      SceneObject::Create("Nations").Add<ExpanseModule>();
      map = StarMap::Create(Build::UiCamera());
    });
    // A fixed seed, set before the world is built, lets the nations spread the same way in every
    // run and at both sizes.
    engine::Random::Seed(3);
    game.Start("map");
    SpaceMap::BuildWorld();
    LogicManager::StepLogic();
    // Fifteen weeks of 168 hours, 2520 hours in all, go by in steps so that the nations can settle
    // more of the map.
    for (int week = 0; week < 15; ++week) Player::PassTime(168);
    SpaceMap::ShowWormholes();
    // The end of a wormhole bears the name of the star behind it only once the link was jumped.
    // Marking all links puts as many names on the map as there can be.
    for (const WormholePtr& link : SpaceMap::GetWormholesList()) JumpedWormholes::Add(link);
    SpaceMap::OrbitPlanets();
    Player::SetPlayerPosition("SS0");
  }
  // The map is hidden first so that Show builds it anew for the current system and fleets; the
  // steps let it settle before anything is measured.
  void Open() {
    map->Hide();
    map->Show();
    game.Step(3);
  }
  void Capture(const std::string& name) {
    // Does nothing unless PICTURES names a folder. The width is part of the name, as in
    // map_S0_1280.png, so the two sizes don't overwrite each other.
    if (const char* const folder = std::getenv("PICTURES"))
      engine::Screen::Capture(fmt::format("{}/map_{}_{}.png", folder, name, GetParam().first));
  }
  static bool Overlap(const Bounds& a, const Bounds& b, float allowed) {
    // The depth of the overlap on each axis, negative where the boxes are apart. Both must exceed
    // the allowance: boxes that share 0.5 in x and 0.1 in y don't overlap for an allowance of
    // 0.14. Depth along z is ignored.
    const Vec2 depth = glm::min(Vec2(a.max), Vec2(b.max)) - glm::max(Vec2(a.min), Vec2(b.min));
    return depth.x > allowed && depth.y > allowed;
  }

  engine::GameDriver game;
  Ref<StarMap> map;
};

TEST_P(FullMaps, KeepFleetsBodiesAndNamesApart) {
  for (const StarSystemPtr& ss : SpaceMap::GetStarSystemsList()) {
    Player::currentStarSystemID = ss->id;
    Open();
    // The ids are compared as text, so this takes S0 and S1 but not S10 or S2.
    if (ss->id <= "S1") Capture(ss->id);
    // Everything that must stay apart is reduced to a disc of centre and radius, starting with the
    // middle of the system.
    std::vector<std::pair<Vec2, float>> discs{{Vec2(SceneObject::Find("Planets")->Place().Position()), 0.25f}};
    for (const FleetIcon* icon : SceneObject::FindAll<FleetIcon>()) discs.emplace_back(icon->Place().Position(), 0.28f);
    for (const SceneObject* place : SceneObject::Find("JumpLocations")->Children()) {
      const float radius = place->Get<BoxCollider>()->WorldBounds().Size().x / 2;
      // Signs get a fixed radius. Other places use half the width of their collider less 0.02, so
      // two of them may touch by up to 0.04.
      discs.emplace_back(place->Place().Position(), place->Tag() == ZoomMap::kSign ? 0.2f : radius - 0.02f);
    }
    // Each pair is compared once. Two fleets, for example, need 0.28 + 0.28 = 0.56 between their
    // centres.
    for (size_t i = 0; i < discs.size(); ++i)
      for (size_t j = 0; j < i; ++j)
        EXPECT_GE(glm::distance(discs[i].first, discs[j].first), discs[i].second + discs[j].second) << ss->id;
    const std::vector<Text3D*> names = SceneObject::Find("Planets")->GetAllBelow<Text3D>();
    for (size_t i = 0; i < names.size(); ++i)
      for (size_t j = 0; j < i; ++j)
        EXPECT_FALSE(Overlap(names[i]->WorldBounds(), names[j]->WorldBounds(), 0.14f)) << names[i]->text;
    for (const Text3D* name : names) {
      const Bounds box = name->WorldBounds();
      // Clamping the centre to the box gives the point of the name nearest to the disc. A name may
      // cover the rim but must keep half a radius away, 0.14 for a fleet; a centre inside the box
      // gives distance 0 and fails.
      for (const auto& [center, radius] : discs)
        EXPECT_GE(glm::distance(glm::clamp(center, Vec2(box.min), Vec2(box.max)), center), radius / 2) << name->text;
    }
  }
}

TEST_P(FullMaps, LeaveNoFleetUnderTheButtons) {
  // Both fleets are far beyond the map, so their icons have to be drawn at its border, where the
  // buttons are.
  const std::pair<const char*, Vec3> farOut[] = {{"Corner", {-1e6f, -1e6f, 0}}, {"Edge", {-4000, -1e6f, 0}}};
  for (const auto& [id, position] : farOut) AddFleet(id, position);
  for (const auto& [id, position] : farOut) {
    Open();
    Vec2 pixel;
    ASSERT_TRUE(game.PixelOf(*SceneObject::Find(id), pixel));
    // The tap goes to a pixel and not to a named object, so whatever lies on top receives it. A
    // button over the icon would leave another fleet chosen, or none.
    game.TapAt(pixel);
    ASSERT_TRUE(JumpManager::GetFleet()) << id;
    EXPECT_EQ(JumpManager::GetFleet()->id, id);
  }
}

TEST_P(FullMaps, AnswerTapsAndZoom) {
  Open();
  // A place without a fleet answers with the temporary fleet, as D1 does, while a tap on P4
  // chooses the station SS1.
  for (const auto& [tapped, fleet] : {std::pair("F0", "F0"), {"SS0", "SS0"}, {"D1", "tmpFleet"}, {"P4", "SS1"}}) {
    game.Tap(tapped);
    ASSERT_TRUE(JumpManager::GetFleet()) << tapped;
    EXPECT_EQ(JumpManager::GetFleet()->id, fleet);
  }
  game.Step(2);
  Capture("window");

  ZoomMap& zoom = *SceneObject::FindFirst<ZoomMap>();
  const MeshRenderer& icon = *SceneObject::Find("F0")->GetAllBelow<MeshRenderer>().back();
  const Vec3 sky = SceneObject::Find("Sky")->Place().Position();
  // The changes add up, and the result is kept between 0.7 and 6. From 0.7, a change of 3.3 adds
  // half of that and gives 2.35; 20 more would pass the upper end and stops at 6. The icon still
  // has its far look at 2.35.
  for (const auto& [change, factor, look] :
       {std::tuple(-10.0f, 0.7f, "far"), {3.3f, 2.35f, "far"}, {20.0f, 6.0f, "near"}}) {
    zoom.Process(change);
    EXPECT_FLOAT_EQ(zoom.GetZoom(), factor);
    EXPECT_EQ(icon.mesh, engine::Atlas::Find("icons")->GetMesh(fmt::format("eFleetType/{}/fighters", look)));
  }
  // The fleet's name is the only text below its icon when the map is near, and there is none when
  // it is far. That is why this holds at zoom 6 and no longer after the change of -20.
  const auto showsHome = [] {
    const std::vector<Text3D*> names = SceneObject::Find("SS0")->GetAllBelow<Text3D>();
    return names.size() == 1 && names[0]->text == FleetManager::GetFleetByID("SS0")->GetMyName();
  };
  EXPECT_TRUE(showsHome());
  map->ShowPlayer();
  game.Step(2);
  EXPECT_NE(SceneObject::Find("Sky")->Place().Position(), sky);
  Capture("near");
  zoom.Process(-20);
  EXPECT_FALSE(showsHome());
}

TEST_P(FullMaps, ShowTheWholeGalaxy) {
  Trl::SetLanguage("RU");                               // it has the longest names at the edge
  Player::AddShipToStation(eShip::P_fighter_A, "SS1");  // its list has a button
  Open();
  game.Tap(Trl::Get("tUI_Galaxy"));
  const Camera& camera = *SpaceMap::GetCurrentStarSystem()->gameObject->GetUpwards<Camera>();
  std::vector<Bounds> names;
  for (const StarSystemPtr& ss : SpaceMap::GetStarSystemsList()) {
    const Bounds name = ss->gameObject->GetBelow<Text3D>()->WorldBounds();
    const Vec3 low = camera.WorldToScreen(name.min), high = camera.WorldToScreen(name.max);
    EXPECT_TRUE(low.x > 0 && low.y > 0 && high.x < float(GetParam().first) && high.y < float(GetParam().second))
        << ss->id;
    // A name is compared with those before it and added to the list at the end of the loop, so it
    // never meets itself. No overlap at all is allowed here.
    for (const Bounds& other : names) EXPECT_FALSE(Overlap(name, other, 0)) << ss->id;
    engine::RayHit under;
    const Vec3 star = camera.WorldToScreen(ss->gameObject->Place().Position());
    // Something may lie under the star's centre, but not a thing with a click effect, since that
    // would take the tap meant for the star.
    EXPECT_FALSE(MUI_Input::FindUnder(Vec2(star), under) && under.object->Get<MUI_click_Effect>()) << ss->id;
    names.push_back(name);
  }
  Capture("galaxy");
}

// The width becomes the end of each case's name, so a further size needs a width of its own.
INSTANTIATE_TEST_SUITE_P(Sizes, FullMaps, testing::Values(std::pair(1280, 720), std::pair(1024, 768)),
                         [](const auto& info) { return std::to_string(info.param.first); });

}  // namespace
}  // namespace game
