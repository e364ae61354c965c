// What a frame of the flight scene costs: the game and the layer in loops of virtual calls, and the software renderer's
// picture in "fills", frames with one unlit square over the whole screen.
#include "Comparison.h"
#include "app/App.h"
#include "base/Random.h"
#include "combat/targeting/AimComputer.h"
#include "economy/Docked.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Quality.h"
#include "graphics/RenderFrame.h"
#include "graphics/Screen.h"
#include "graphics/card/Gl.h"
#include "mission/TestBattle.h"
#include "mission/TestPilot.h"
#include "scene/Scenes.h"
#include "scenery/space/DrawPicture.h"

namespace game {
namespace {

using benchmark::State;
using engine::App;
using engine::Camera;
using engine::SceneObject;

constexpr double kFrameSeconds = 1.0 / 60;

// Each of these plays the game to its quitting, and the next benchmark finds it as after a launch.
struct Relaunch {
  ~Relaunch() {
    Player::quitting = false;
    MUI_data::Set(int(eCheck::optimizedMode), false);
    engine::Quality::SetShaderDetail(engine::Quality::kFullShaders);
  }
};

void FrameWithoutCard(const std::vector<Camera*>& cameras) {
  App::Simulate(kFrameSeconds);
  for (Camera* camera : cameras) TestBattle::PlanPicture(*camera);
}

void GameAndLayer(State& state) {
  constexpr int kWatchedFrames = 600;
  const Relaunch relaunch;
  const engine::Random::Seeded draws(1);
  TestBattle battle;
  const std::vector<Camera*> cameras = Camera::Active();
  const auto play = [&](int frames) {
    for (int i = 0; i < frames; ++i) {
      battle.Restage();
      FrameWithoutCard(cameras);
    }
  };
  play(3 * kWatchedFrames);  // the pool of shots and the lists reach their size
  {
    const bench::AllocationWatch watch(state);
    play(kWatchedFrames);
  }
  for (auto _ : state) {
    battle.Restage();
    bench::TimeOne(state, [&] { FrameWithoutCard(cameras); });
  }
}

// `prepare` runs before each frame, and is not timed. To see what was measured: PICTURES=/tmp ./bench
void DrawFrames(
    State& state, std::string_view name, const std::function<void()>& prepare = [] {}) {
  if (!engine::GraphicsDevice::IsOpen()) return state.SkipWithError("no graphics driver");
  const auto draw = [] {
    engine::RenderFrame::Draw();
    glFinish();
  };
  for (int i = 0; i < 3; ++i) draw();
  for (auto _ : state) {
    prepare();
    App::Simulate(kFrameSeconds);
    bench::TimeOne(state, draw);
  }
  if (const char* folder = std::getenv("PICTURES"))
    engine::Screen::Capture(fmt::format("{}/bench_{}.png", folder, name));
}

void OneFill(State& state) {
  engine::Scenes::Register("fill", [] {
    SceneObject::Create("Camera").Add<Camera>().orthographic = true;
    auto& square = SceneObject::Create("Square").Add<engine::MeshRenderer>();
    square.Place().SetPosition({0, 0, 1});
    square.mesh = MakeSquare(10);
    square.SetMaterial(std::make_shared<engine::Material>("unlit"));
  });
  engine::GameDriver game;
  game.Start("fill");
  DrawFrames(state, "fill");
}

template <bool ExplodesNear, bool IsSimple>
void DrawBattle(State& state) {
  const Relaunch relaunch;
  const engine::Random::Seeded draws(1);
  TestBattle battle(IsSimple);
  if (ExplodesNear) battle.ExplodeNearCamera();
  DrawFrames(state, ExplodesNear ? "explosion" : IsSimple ? "battle_simple" : "battle", [&] { battle.Restage(); });
}

void DrawFirstFight(State& state) {
  constexpr float kInRange = 500;
  const Relaunch relaunch;
  RegisterScenes();
  engine::GameDriver game;
  Player::DeleteAllSaves(false);
  Play("2");
  game.Start(SceneName::mission);
  game.Step(20);
  Camera& camera = *PlaneCamera::t->Get<Camera>();
  const uint32_t layers = std::exchange(camera.layers, 0);  // the way there need not be drawn
  const auto isUnderWay = [] { return AimComputer::GetAimTarget() && AimComputer::GetDistance() < kInRange; };
  if (!TestPilot(game).FightUntil(isUnderWay, 120)) return state.SkipWithError("the fight did not begin");
  camera.layers = layers;
  DrawFrames(state, "first_fight");
}

void DrawMenu(State& state) {
  const Relaunch relaunch;
  RegisterScenes();
  engine::GameDriver game;
  game.Start(SceneName::menu);
  game.StepSeconds(3);
  DrawFrames(state, "menu");
}

void DrawBase(State& state) {
  const Relaunch relaunch;
  const engine::Random::Seeded draws(1);
  engine::GameDriver game;
  docked::Begin(game, {eShip::P_gunboat_C});
  game.StepSeconds(2);
  DrawFrames(state, "base");
}

void DrawFlightOver(State& state, const char* place, engine::Vec3 position) {
  const Relaunch relaunch;
  const engine::Random::Seeded draws(1);
  Battlefield field({eShip::P_fighter_A}, place);
  field.AddFleet("Patrol", eNation::player, {{eShip::CI_fighter, 1}});  // one only lands where a fleet is
  const auto hold = [&] { PlayerSquadron::GetPlaneBody()->Place().SetPosition(position); };
  field.Start();
  TestBattle::HoldCameraBehind(position);
  for (int frame = 0; frame < 200; ++frame) {
    hold();
    App::Simulate(kFrameSeconds);
  }
  DrawFrames(state, place, hold);
}

using bench::Comparison;
constexpr bench::Timing kScene = bench::Timing::scene;

const Comparison gameAndLayer("battle: game and layer, in loops", 12, GameAndLayer, bench::VirtualCalls, kScene);
const Comparison battlePicture("battle: its picture, in fills", 10, DrawBattle<false, false>, OneFill, kScene);
const Comparison nearExplosion("battle: with a big explosion near, in fills", 18, DrawBattle<true, false>, OneFill,
                               kScene);
// At the full size it would be 0.8. A fifth of the full picture is the display, which stays as it is.
const Comparison simplePicture("battle: with simple graphics, against the full ones", 0.65, DrawBattle<false, true>,
                               DrawBattle<false, false>, kScene);
const Comparison basePicture("the base, in fills", 12, DrawBase, OneFill, kScene);
const Comparison menuPicture("the menu, in fills", 6, DrawMenu, OneFill, kScene);
const Comparison firstFight("the first fight, in fills", 6, DrawFirstFight, OneFill, kScene);
const Comparison overTown(
    "low over forest and town, in fills", 12,
    [](State& state) {
      DrawFlightOver(state, "P3_europe", {-150, 160, -1100});
    },
    OneFill, kScene);
const Comparison inClouds(
    "among a giant's clouds, in fills", 12,
    [](State& state) {
      DrawFlightOver(state, "P5_clouds", {0, 500, -1500});
    },
    OneFill, kScene);

}  // namespace
}  // namespace game
