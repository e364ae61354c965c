// Explosions and smoke from the pool, and what else belongs to the look of a fight.
#include <SDL2/SDL_stdinc.h>

#include "app/App.h"
#include "app/GameDriver.h"
#include "flight/pilot/PlaneCamera.h"
#include "graphics/Camera.h"
#include "graphics/DrawCounts.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/ParticleSystem.h"
#include "graphics/Screen.h"
#include "mission/effects/EngineHeatMaterial.h"
#include "mission/effects/FX_Manager.h"
#include "mission/effects/L_O_D.h"
#include "mission/effects/L_O_D_Fighter.h"
#include "mission/effects/Sprites.h"
#include "mission/effects/spare/FakeMissile.h"
#include "mission/effects/spare/ParticleMover.h"
#include "scene/Scenes.h"

namespace game {
namespace {

using engine::SceneObject;
using engine::Vec3;

// PlaneCamera::t is static and is set anew whenever the scene "empty" is built. The tests for
// detail by distance move this camera.
class Effects : public testing::Test {
 protected:
  Effects() {
    engine::Scenes::Register("empty", [] {
      PlaneCamera::t = SceneObject::Create("Camera");
      PlaneCamera::t->Add<engine::Camera>().far = 5000;
    });
    game.Start("empty");
  }
  static bool IsShown(const FX_Effect* effect) { return effect->Object().IsActive(); }

  engine::GameDriver game;
};

// Effects are pooled by kind. One that is showing is never handed out again, a hidden one goes
// only to a request for its own kind, and it must come back without its old speed, place or timer.
TEST_F(Effects, AreReusedOnceHiddenAndThenStartClean) {
  FX_Effect* first = FX_Effect::Get(eFX::rocketExpl, Vec3(0), {100, 0, 0});
  EXPECT_NE(FX_Effect::Get(eFX::rocketExpl, Vec3(0)), first);
  first->HideAfterSeconds(0.3f);
  game.StepSeconds(0.4);
  EXPECT_FALSE(IsShown(first));
  // A steady 100 a second would have carried it to 30 in the 0.3 seconds; it is expected at about
  // 23.
  EXPECT_NEAR(first->Place().Position().x, 23, 2);
  EXPECT_NE(FX_Effect::Get(eFX::plasmaHit, Vec3(0)), first);

  ASSERT_EQ(FX_Effect::Get(eFX::rocketExpl, {1, 2, 3}), first);
  first->HideAfterSeconds(5);
  // The five seconds asked for do not lengthen the showing: it ends with the effect's own
  // lifeTime, checked 0.1 seconds before and after.
  game.StepSeconds(first->lifeTime - 0.1);
  EXPECT_TRUE(IsShown(first)) << "the first showing's time must not end the second";
  EXPECT_EQ(first->Place().Position(), Vec3(1, 2, 3));
  game.StepSeconds(0.2);
  EXPECT_FALSE(IsShown(first));
}

TEST_F(Effects, SmokeIsOneTrailHoweverFastTheShipAndThePicturesAre) {
  // From frame to frame the ship covers 2, then 4, then 25 units. In the last case puffs set only
  // once a frame would lie far apart.
  for (const auto& [speed, frame] : {std::pair(125.0f, 0.016f), {250.0f, 0.016f}, {250.0f, 0.1f}}) {
    FX_Effect& smoke = *FX_Effect::Get(eFX::smoke_White, Vec3(0));
    for (float time = 0; time < 2; time += frame) {
      smoke.Place().Move({0, 0, speed * frame});
      // Runs a frame of a chosen length, which the driver's own steps would not give.
      engine::App::Frame(double(frame));
    }
    const auto& system = *smoke.Object().GetBelow<engine::ParticleSystem>();
    const std::vector<engine::Particle> puffs = smoke.Object().GetBelow<engine::ParticleSystem>()->Particles();
    ASSERT_GT(puffs.size(), 20u);
    for (size_t i = 1; i < puffs.size(); ++i) {
      // A puff's size changes evenly with its age from its first size to endSize times that: with
      // an endSize of 3 it is doubled at half its life. Neighbours must be closer than this size,
      // or gaps would show in the trail.
      const float size = puffs[i].size * engine::Lerp(1, system.endSize, puffs[i].age / puffs[i].lifetime);
      EXPECT_LT(glm::distance(puffs[i].position, puffs[i - 1].position), size) << speed << " " << frame << " " << i;
    }
    smoke.Hide();
  }
}

TEST_F(Effects, AreStockedOnceAndHidden) {
  FX_Manager::Stock();
  const int stocked = FX_Manager::instance->effectsNum;
  // A plain search finds only active objects, so an empty result means that the stock is hidden,
  // not that it is missing.
  EXPECT_THAT(SceneObject::FindAll<FX_Effect>(), testing::IsEmpty());
  for (int i = 0; i < 20; ++i) FX_Effect::Get(eFX::plasmaHit, Vec3(0));
  FX_Manager::Stock();
  // Neither the twenty hits nor the second call may raise the number.
  EXPECT_EQ(FX_Manager::instance->effectsNum, stocked);
}

TEST_F(Effects, FollowWithoutTurningAndOutliveTheirShipOnlyWhenDetached) {
  SceneObject& ship = SceneObject::Create("Ship");
  const engine::Ref<FX_Effect> hit = FX_Effect::Get(eFX::plasmaHit, {0, 0, 5});
  hit->Follow(&ship);
  ship.Place().SetPlace({10, 0, 0}, engine::FromEuler({0, 90, 0}));
  game.Step();
  // The effect keeps its offset of 5 along the world's z axis. If it turned with the ship, that
  // offset would swing onto the x axis.
  EXPECT_EQ(hit->Place().Position(), Vec3(10, 0, 5));

  const engine::Ref<FX_Effect> lost = FX_Effect::Get(eFX::smoke_Black, Vec3(0)),
                               kept = FX_Effect::Get(eFX::smoke_Black, Vec3(0));
  lost->Object().SetParent(&ship);
  kept->Object().SetParent(&ship);
  // Detached before the ship is destroyed, so it does not go with its parent. The other one does,
  // and its Ref becomes empty.
  kept->Detach();
  SceneObject::DestroyNow(&ship);
  EXPECT_FALSE(lost);
  EXPECT_TRUE(kept && IsShown(kept.Get()));
  // The pool must not stumble over the effect that was destroyed with the ship.
  EXPECT_TRUE(FX_Effect::Get(eFX::smoke_Black, Vec3(0)));
}

TEST_F(Effects, OnlyTheStockOutlivesTheSceneAndIsHidden) {
  FX_Manager::Stock();
  const size_t stock = SceneObject::FindAll<FX_Effect>(engine::Search::all).size();
  // Shows 75 hits and 25 trails, more than the stock is meant to cover, so that extra effects are
  // made. They must be gone after the scene change, and the count back at the stock's.
  for (int i = 0; i < 100; ++i) FX_Effect::Get(i % 4 ? eFX::plasmaHit : eFX::smoke_Black, Vec3(0));
  game.Start("empty");
  EXPECT_EQ(SceneObject::FindAll<FX_Effect>(engine::Search::all).size(), stock);
  EXPECT_THAT(SceneObject::FindAll<FX_Effect>(), testing::IsEmpty());
}

TEST_F(Effects, EveryKindShowsSomethingAndOtherNumbersNothing) {
  for (const eFX kind : engine::ValuesOf<eFX>()) {
    if (kind == eFX::none || kind == eFX::num) continue;
    const FX_Effect* effect = FX_Effect::Get(kind, Vec3(0));
    ASSERT_TRUE(effect) << engine::NameOf(kind);
    game.Step(4);
    EXPECT_FALSE(effect->particle.at(0)->Particles().empty()) << engine::NameOf(kind);
    // Smoke is silent and every other kind has a sound, told apart by the start of the kind's
    // name.
    EXPECT_EQ(effect->sound == eSoundFX::none, engine::NameOf(kind).starts_with("smoke")) << engine::NameOf(kind);
  }
  // Asking for none is allowed and gives null without an error, while num gives null and a
  // message.
  EXPECT_FALSE(FX_Effect::Get(eFX::none, Vec3(0), Vec3(1)));
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
  EXPECT_FALSE(FX_Effect::Get(eFX(14), Vec3(0)));
  EXPECT_FALSE(FX_Effect::Get(eFX::num, Vec3(0)));
  EXPECT_THAT(game.Errors(), testing::Contains("FX prefab not found FX/FX_num"));
}

TEST_F(Effects, ParticlesGoAlongWithAJumpOnly) {
  SceneObject& object = SceneObject::Create("Dust");
  auto& system = object.Add<engine::ParticleSystem>();
  // No particles of its own, so the one added by hand stays the first, and it lives long enough
  // for both steps.
  system.rate = 0;
  system.Particles().push_back({.lifetime = 10});
  object.Add<ParticleMover>().particle = {system};
  // A move of 100 in one frame counts as flight and leaves the particle behind. At 100.5 it is a
  // jump, and the particle is carried the whole way; the first move is not made up for.
  for (const auto& [step, expected] : {std::pair(100.0f, 0.0f), {100.5f, 100.5f}}) {
    object.Place().Move({step, 0, 0});
    game.Step();
    EXPECT_EQ(system.Particles()[0].position.x, expected);
  }
}

TEST_F(Effects, AFakeMissileArcsIntoItsParent) {
  // Both objects start inactive so that the missile is set before the flight wakes.
  SceneObject& object = SceneObject::CreateInactive("Flight", &SceneObject::Create("Target"));
  SceneObject& missile = SceneObject::CreateInactive("Missile", &object);
  object.Add<FakeMissile>().missile = missile;
  object.SetActive(true);
  game.Step(5);
  EXPECT_LT(glm::distance(object.Place().Position(), {0, 12.5f, 70}), 0.1f);
  EXPECT_TRUE(missile.IsActive());
  game.Step(6);
  EXPECT_FALSE(missile.IsActive());
}

TEST_F(Effects, EnginesOfOneMaterialShareItsHeat) {
  const auto engine = std::make_shared<engine::Material>("lamps", "Engine");
  // The pointers are compared: two requests must give the same material, not two equal copies.
  EXPECT_EQ(EngineHeatMaterial::Get(engine), EngineHeatMaterial::Get(engine));
  EXPECT_EQ(EngineHeatMaterial::Get(engine)->name, "Engine Heat");
  EXPECT_EQ(EngineHeatMaterial::Get(engine)->GetShader()->GetName(), "Custom/Engine_animated_heat");
}

TEST_F(Effects, ModelsTakeTurnsByTheirDistance) {
  // Joins the names of the active children, so an empty string means that no model is shown.
  const auto shown = [](const SceneObject& object) {
    std::string names;
    for (const SceneObject* child : object.Children()) names += child->IsActive() ? child->GetName() : "";
    return names;
  };
  SceneObject &fighter = SceneObject::Create("Fighter"), &plain = SceneObject::Create("Plain"),
              &house = SceneObject::Create("House");
  for (SceneObject* object : {&fighter, &plain, &house}) SceneObject::Create("_HiRes", object);
  SceneObject::Create("_LowRes", &fighter);
  fighter.Add<L_O_D_Fighter>();
  plain.Add<L_O_D_Fighter>();
  auto& detail = house.Add<L_O_D>();
  detail.hiRes = house.Child(0);
  detail.lowRes = SceneObject::Create("_LowRes", &house);
  struct Case {
    float distance;
    std::string both, onlyDetailed;
  };
  // The camera goes through these distances in order. At exactly 500 neither model shows, just
  // beyond it the simple one does, and at 2000 none. A fighter without a simple model keeps its
  // detailed one past 500.
  for (const Case& one :
       {Case{499, "_HiRes", "_HiRes"}, {500, "", "_HiRes"}, {2000, "", ""}, {501, "_LowRes", "_HiRes"}}) {
    PlaneCamera::t->Place().SetPosition({0, 0, one.distance});
    game.StepSeconds(0.36);
    EXPECT_EQ(shown(fighter), one.both) << one.distance;
    EXPECT_EQ(shown(house), one.both) << one.distance;
    EXPECT_EQ(shown(plain), one.onlyDetailed) << one.distance;
  }
  // Takes effect at once, without a step, although the camera is still 501 away.
  fighter.Get<L_O_D_Fighter>()->SetCloseLOD();
  EXPECT_EQ(shown(fighter), "_HiRes");
}

// To look at it: PICTURES=/tmp game_tests --gtest_filter=Effects.AllOfThem*
TEST_F(Effects, AllOfThemAreDrawnInTwoCalls) {
  // SDL reads this when its video starts, so it must be set before the device is opened.
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  ASSERT_TRUE(engine::GraphicsDevice::Open({.waitForDisplay = false}));
  float x = -30;
  for (const char* look : {"plasma", "red_plasma", "ion", "tachyon", "tracer"}) {
    SceneObject& bolt = SceneObject::Create("Bolt");
    bolt.Place().SetPlace({x += 13, 22, 50}, engine::FromEuler({0, 90, 0}));
    Sprites::AddBolt(bolt, look);
  }
  FX_Effect* smoke = FX_Effect::Get(eFX::smoke_BlackFire, {-250, 12, 60});
  for (int frame = 0; frame < 90; ++frame) {
    // The last frame is number 89, so the four explosions are then 3, 19, 49 and 89 frames old,
    // and one picture holds all their stages.
    for (const auto& [start, place] : {std::pair(86, -210), {70, -70}, {40, 70}, {0, 210}}) {
      if (frame == start) FX_Effect::Get(eFX::capitalShipBreakExplosion, {place, -90, 300});
    }
    // Fires at frames 50, 62, 74 and 86, each 18 further left than the one before: x is 25, 7, -11
    // and -29.
    if (frame >= 50 && frame % 12 == 2) FX_Effect::Get(eFX::rocketExpl, {float(frame) * -1.5f + 100, 2, 60});
    smoke->Place().Move({3, 0, 0});
    // Empties the counts before each frame, so that the check after the loop sees the last picture
    // alone.
    engine::DrawCounts::Take();
    game.Step();
  }
  EXPECT_EQ(engine::DrawCounts::Take().calls, 2u);
  if (const char* folder = std::getenv("PICTURES")) engine::Screen::Capture(fmt::format("{}/effects.png", folder));
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace game
