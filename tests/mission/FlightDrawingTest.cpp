// What the flight scene asks of the graphics card. Counts are the same on every machine; times are in ./bench.
#include <SDL2/SDL_stdinc.h>

#include "combat/hulls/Hull.h"
#include "flight/pilot/PlaneCamera.h"
#include "graphics/DrawCounts.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/Screen.h"
#include "mission/TestBattle.h"
#include "scenery/models/ModelStore.h"
#include "universe/screens/StarMap.h"

namespace game {
namespace {

using engine::DrawCounts;

// To look at them: PICTURES=/tmp game_tests --gtest_filter=FlightDrawing.*
class FlightDrawing : public testing::Test {
 protected:
  // The driver is set before the device is opened, because SDL chooses it when video starts.
  // Pictures for people are taken at 1280 by 720; mere counting does with 160 by 90.
  static void OpenWindow() {
    const bool isLookedAt = std::getenv("PICTURES");
    SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
    ASSERT_TRUE(engine::GraphicsDevice::Open(
        {.width = isLookedAt ? 1280 : 160, .height = isLookedAt ? 720 : 90, .waitForDisplay = false}));
  }
  static DrawCounts CountFrame(engine::GameDriver& game, const char* name) {
    // Throws away what was counted before, so that the second Take holds this one frame alone. The
    // picture is captured after that and does not add to the counts.
    DrawCounts::Take();
    game.Step();
    const DrawCounts counts = DrawCounts::Take();
    fmt::print("{}: {} calls, {} changes of shader, {} triangles, {} bytes\n", name, counts.calls, counts.shaderChanges,
               counts.triangles, counts.bytesUploaded);
    if (const char* folder = std::getenv("PICTURES")) engine::Screen::Capture(fmt::format("{}/{}.png", folder, name));
    return counts;
  }
};

TEST_F(FlightDrawing, TheTestBattleKeepsItsBudget) {
  OpenWindow();
  TestBattle battle;
  battle.field.game.Step();  // sends the meshes
  battle.Restage();
  const DrawCounts counts = CountFrame(battle.field.game, "battle");
  EXPECT_LE(counts.calls, 200u);
  EXPECT_LE(counts.shaderChanges, 25u);
  EXPECT_LE(counts.triangles, 150'000u);
  // An empty view would keep every upper limit, so a lower one is needed as well.
  EXPECT_GE(counts.triangles, 50'000u) << "the battle is not in view";
  EXPECT_LE(counts.bytesUploaded, 512u * 1024);
  EXPECT_THAT(battle.field.game.Errors(), testing::IsEmpty());
}

TEST_F(FlightDrawing, NothingIsMadeOnceTheFadeLifts) {
  OpenWindow();
  Battlefield field;
  field.AddFleet("Raiders", eNation::pirates, {{eShip::CII_gunboat, 2}, {eShip::A_fighter, 2}, {eShip::corvette, 1}});
  field.Start();
  // These frames may still build models and shaders. Both counts are taken afterwards, and from
  // then on neither may grow.
  field.game.Step(12);
  const size_t models = ModelStore::Get().BuiltCount();
  DrawCounts::Take();

  field.game.StepSeconds(4);
  const engine::Transform& camera = PlaneCamera::t->Place();
  for (Hull* hull : SceneObject::FindAll<Hull>()) {
    // Parts of a ship are passed over; only whole enemy ships are brought before the camera and
    // destroyed.
    if (hull->party != eParty::enemy || hull->IsShipSystem()) continue;
    // The camera's place is read anew for each ship. At 400 ahead, the ship and then its explosion
    // are really drawn, which is what would call for a shader not yet compiled.
    hull->Place().SetPosition(camera.Position() + camera.Forward() * 400.0f);
    field.game.StepSeconds(0.4);
    hull->Kill();
  }
  field.game.StepSeconds(2);
  EXPECT_EQ(DrawCounts::Take().shadersCompiled, 0u);
  EXPECT_EQ(ModelStore::Get().BuiltCount(), models);
}

TEST_F(FlightDrawing, TheStarMapIsDrawnInsteadOfTheScene) {
  OpenWindow();
  Battlefield field;
  for (int i = 0; i < 55; ++i) {
    // Spreads 55 fleets over five places, eleven at each, with every third one a pirate. Number 7
    // goes to P6_o and belongs to the player.
    const auto fleet =
        std::make_shared<Fleet>(fmt::format("F{}", i), fmt::format("P{}_o", 4 + i % 5), eFleetState::known, true);
    fleet->nation = i % 3 ? eNation::player : eNation::pirates;
    fleet->AddShips(eShip::CI_fighter, 1, 0);
    FleetManager::Add(fleet);
  }
  field.Start();
  field.game.StepSeconds(2.5);
  // The map is not shown yet, so the search has to take in everything.
  auto& map = *SceneObject::FindFirst<StarMap>(engine::Search::all);
  map.Show();
  field.game.StepSeconds(0.5);
  EXPECT_LE(CountFrame(field.game, "map").calls, 60u);
  // The scene's camera is off while the map is up, so the scene costs no calls; hiding the map
  // must switch it on again.
  EXPECT_FALSE(PlaneCamera::t->Get<Camera>()->IsEnabled());
  map.Hide();
  EXPECT_TRUE(PlaneCamera::t->Get<Camera>()->IsEnabled());
}

}  // namespace
}  // namespace game
