// Draws shots, shields and weapons. To look at them: PICTURES=/tmp game_tests --gtest_filter=CombatPictures.*
#include <SDL2/SDL_stdinc.h>

#include "combat/Arena.h"
#include "graphics/Camera.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/RenderFrame.h"
#include "graphics/RenderTexture.h"
#include "graphics/Screen.h"
#include "scenery/light/SceneLight.h"

namespace game {
namespace {

// A base class rather than a member, and listed before Arena, because bases are built in that
// order: the device is open before the arena creates its game.
struct OffscreenDevice {
  OffscreenDevice() {
    SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
    EXPECT_TRUE(engine::GraphicsDevice::Open({.width = 1280, .height = 720, .waitForDisplay = false}));
  }
};

class CombatPictures : private OffscreenDevice, public Arena {
 protected:
  // Only this one frame is drawn.
  void Take(std::string_view name, Vec3 from, Vec3 at) {
    // The camera lives for one picture only. If it stayed, the next call would have two of them in
    // the scene.
    SceneObject& eye = SceneObject::Create("Eye");
    eye.Add<engine::Camera>().background = engine::Color::Hex(0x0A1018);
    eye.Place().SetPosition(from);
    eye.Place().LookAt(at);
    CreateSceneLight("space", engine::Normalized(from - at + Vec3(0, 5, 0)), &eye);
    // So short a frame draws the scene almost without moving it on.
    engine::App::Frame(0.001);
    if (const char* folder = std::getenv("PICTURES"))
      engine::Screen::Capture(fmt::format("{}/combat_{}.png", folder, name));
    SceneObject::DestroyNow(&eye);
    EXPECT_THAT(game.Errors(), testing::IsEmpty());
  }
};

TEST_F(CombatPictures, AllShots) {
  int index = 0;
  for (const eMissile type : engine::ValuesOf<eMissile>()) {
    Missile* missile = Missile::Get(type);
    // Not every type has a missile; those without leave no gap, as the index counts only what is
    // shown.
    if (!missile) continue;
    // Slow enough to stay near its place: 25 for 0.6 seconds is about 15 units.
    missile->speed = 25;
    missile->startSpeedMul = 1;
    const std::vector<Vec3> one{Vec3(0)};
    // Columns of ten, filled downwards: index 23 lies in the third column at x = 30, y = 9. The
    // quarter turn sends the shots across the picture instead of away from the camera.
    Missile::Setup(type, Vec3(float(index / 10) * 45 - 60, 27 - float(index % 10) * 6, 0),
                   engine::FromEuler({0, 90, 0}), Vec3(0), eParty::enemy, nullptr, nullptr, &one);
    ++index;
  }
  game.StepSeconds(0.6);
  Take("shots", {0, 0, -62}, {});
}

TEST_F(CombatPictures, ArmedShipsFireAndAreHit) {
  const std::pair<eShip, const char*> ships[] = {{eShip::P_fighter_A, "1@0@"},    {eShip::P_bomber_B, "2@3@1@"},
                                                 {eShip::P_trasporter_A, "1@2@"}, {eShip::P_gunboat_C, "3@4@2@1@"},
                                                 {eShip::P_fighter_E, "2@0@3@"},  {eShip::P_interceptor_C, "1@4@"}};
  for (int i = 0; const auto& [id, mounted] : ships) {
    // Two rows of three: ship 4 stands at x = 0, y = 8.
    SceneObject& ship = Park(id, Vec3(float(i % 3 - 1) * 21, float(i / 3) * 16 - 8, 0), eParty::friend_);
    ship.Get<Weapons>()->LoadHardPointsFromString(mounted);
    ship.Place().SetEuler({-15, 25, 0});
    // Damage grows from none on the first ship to 90 percent on the sixth.
    ship.Get<Hull>()->ApplyDamagePercent(18 * i);
    ++i;
  }
  game.StepSeconds(1.1);
  Take("mounts", {0, -6, 34}, {});
  for (Weapons* weapons : SceneObject::FindAll<Weapons>())
    for (const eCannonType type : {eCannonType::plasmaGun, eCannonType::ionCannon, eCannonType::gun})
      weapons->Shoot(type);
  Take("muzzles", {0, 14, 32}, {});
  // The upper row takes a hit of 1000 and the lower one of 1, so that one picture shows both
  // extremes.
  for (EnergyShield* shield : SceneObject::FindAll<EnergyShield>())
    shield->Hit(shield->Place().Position().y > 0 ? 1000 : 1, {0, 30, 30});
  game.StepSeconds(0.24);
  Take("shields", {0, 14, 32}, {});
}

TEST_F(CombatPictures, AHitOnALargeShieldHidesNeitherTargetNorReticle) {
  SceneObject& outpost = Park(eShip::outpost, Vec3(0), eParty::enemy);
  EnergyShield& shield = *outpost.GetBelow<EnergyShield>(engine::Search::all);
  // From the centre to the right edge, taking the shield as a ball of radius 1 before scaling.
  const Vec3 rim = shield.Place().Right() * shield.Place().LocalScale().x;
  game.StepSeconds(1);
  shield.Hit(1, shield.Place().Position() + rim);
  SceneObject& eye = SceneObject::Create("Eye");
  eye.Add<engine::Camera>();
  // The eye stands 60 units outside the spot that is hit and looks through it at the centre, where
  // the flash would cover the most.
  eye.Place().SetPosition(shield.Place().Position() + rim + engine::Normalized(rim) * 60.0f);
  eye.Place().LookAt(shield.Place().Position());
  engine::RenderTexture picture(160, 90);
  ASSERT_TRUE(engine::RenderFrame::DrawTo(picture));
  picture.ReadBack();
  if (const char* folder = std::getenv("PICTURES")) picture.SavePng(fmt::format("{}/combat_large_shield.png", folder));
  int white = 0;
  for (int i = 0; i < 160 * 90; ++i) {
    // Turns the running number into column and row: 325 is column 5 of row 2.
    const engine::Color pixel = picture.GetPixel(i % 160, i / 160);
    // The weakest channel decides, so a bright but coloured pixel does not count as white.
    white += std::min({pixel.r, pixel.g, pixel.b}) > 0.9f;
  }
  // Fewer than 1440 of the 14400 pixels may be white.
  EXPECT_LT(white, 160 * 90 / 10);
}

}  // namespace
}  // namespace game
