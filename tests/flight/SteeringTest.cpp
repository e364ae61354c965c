/*
 * Flies ships in an open sky and drives them with fingers, pad, tilt or direct calls, then reads
 * the joystick, ammunition, camera, aim and time scale. Input is fed to InputFeed or the game
 * driver and takes effect as frames are stepped, so each change is followed by some frames before
 * it is checked. TakeOff() comes first in each test, as it provides the ship the rest relies on.
 * Many cases keep a finger or the aim held while something else happens, because what is tested is
 * how the two affect each other. Where the ship flies on, targets are placed relative to it again
 * each frame.
 */
#include "app/App.h"
#include "audio/AudioSource.h"
#include "combat/targeting/AimComputer.h"
#include "combat/targeting/RadarArrows.h"
#include "combat/weapons/Missile.h"
#include "combat/weapons/Weapons.h"
#include "core/flow/PauseManager.h"
#include "device/Tilt.h"
#include "flight/OpenSky.h"
#include "flight/hud/UI_Mission_Item.h"
#include "flight/pilot/Accelerate.h"
#include "flight/pilot/EnergyConfig.h"
#include "flight/pilot/PlaneCamera.h"
#include "input/InputFeed.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/hud/Crosshair.h"
#include "mission/sound/SoundManager.h"
#include "scene/Time.h"
#include "ui/game/Message.h"

namespace game {
namespace {

using engine::InputFeed;
using engine::PadElement;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;
using Steering = OpenSky;

// Finger 1 fires and finger 2 steers; lifting the first must not end the steering of the second.
// Both are lifted while the ship window is open, so after closing it the joystick has to be at
// rest and not where it was left.
TEST_F(Steering, OneThumbSteersWhileTheOtherComesAndGoes) {
  TakeOff();
  const int shells = ship->weapons->GetAmmoCount(false, false);
  InputFeed::FingerDown(1, PixelOf("ShootGun"));
  InputFeed::FingerDown(2, {200, 200});
  game.Step();
  // A drag of 300 pixels to the right is a full push, which reads as -1.
  InputFeed::FingerTo(2, {500, 200});
  game.StepSeconds(0.5);
  InputFeed::FingerUp(1);
  game.Step(5);
  const int left = ship->weapons->GetAmmoCount(false, false);
  EXPECT_LT(left, shells);
  // The counter on the display has to agree with the ship.
  EXPECT_TRUE(game.Shows(std::to_string(left)));
  EXPECT_EQ(PlaneSteering::GetJoystick(), Vec2(-1, 0));

  InputFeed::FingerDown(1, PixelOf("hud/ships"));
  game.Step(3);
  EXPECT_TRUE(game.Shows("Your ships"));
  InputFeed::FingerUp(1);
  InputFeed::FingerUp(2);
  game.Step(20);
  game.Tap("Close");
  game.Step(3);
  EXPECT_EQ(PlaneSteering::GetJoystick(), Vec2(0));
}

TEST_F(Steering, AThumbThatRestsOnTheScreenTakesBackNoTapOfTheOther) {
  TakeOff();
  // A tap by the second finger, six frames long, with room in the middle for something to happen
  // while it is down. The pauses keep it apart from what comes before and after.
  const auto tap = [this](std::string_view control, const std::function<void()>& meanwhile = {}) {
    game.StepSeconds(0.5);
    InputFeed::FingerDown(2, PixelOf(control));
    game.Step(3);
    if (meanwhile) meanwhile();
    game.Step(3);
    InputFeed::FingerUp(2);
    game.StepSeconds(0.5);
  };
  // True for either job of the resting thumb: a full push of the joystick, or shells spent within
  // a second.
  const auto isAtWork = [this] {
    const int shells = ship->weapons->GetAmmoCount(false, false);
    game.StepSeconds(1);
    return PlaneSteering::GetJoystick().x == -1 || ship->weapons->GetAmmoCount(false, false) < shells;
  };
  // The thumb rests on open screen, dragged by 300 pixels to steer, or on the gun without a drag.
  // In both cases it stays down through message, window and question, and must be at work again
  // after the first two without being lifted.
  for (const auto& [place, push] : {std::pair{Vec2(200, 200), 300.0f}, {PixelOf("ShootGun"), 0.0f}}) {
    InputFeed::FingerDown(1, place);
    InputFeed::FingerTo(1, place + Vec2(push, 0));
    EXPECT_TRUE(isAtWork());
    Dialogue::Show("tPowerEqual");
    tap("OK");
    EXPECT_FALSE(Dialogue::IsVisible());
    EXPECT_TRUE(isAtWork());
    tap("hud/ships");
    tap("Close");
    EXPECT_TRUE(isAtWork());
    Dialogue::ShowYesNo("tPowerEqual");
    // The thumb is lifted in the middle of the tap, which must still count as "Yes".
    tap("Yes", [] { InputFeed::FingerUp(1); });
    EXPECT_TRUE(Dialogue::result);
    EXPECT_FALSE(isAtWork());
  }
}

// The tap goes down at frame 10 and up at 14, a second one at 18 and 22. The thumb comes before
// the first, with it, during it, with its release, between the two and during the second. Each
// time the dialogue must be gone after 40 frames, and the thumb must steer though it came down
// while a message could be open.
TEST_F(Steering, AThumbThatComesDownAroundTheTapOnAMessageSteersAfterwards) {
  TakeOff();
  constexpr int kTap = 10, kRelease = 14, kSecondTap = 18, kSecondRelease = 22;  // frames
  const Vec2 fire = PixelOf("ShootPlasma"), open(200, 200);
  for (const int thumbComes : {5, kTap, 12, kRelease, 16, 20}) {
    Dialogue::Show("tPowerEqual");
    game.StepSeconds(0.5);
    // Asked for only now, as the button exists while the dialogue is shown.
    const Vec2 ok = PixelOf("OK");
    InputFeed::FingerDown(3, fire);  // it fires afterwards, and does not steer
    for (int frame = 0; frame < 40; ++frame) {
      if (frame == thumbComes) InputFeed::FingerDown(1, open);
      // The drag follows a frame after the touch, so the touch is first seen where it began.
      if (frame == thumbComes + 1) InputFeed::FingerTo(1, open + Vec2(300, 0));
      if (frame == kTap || frame == kSecondTap) InputFeed::FingerDown(2, ok);
      if (frame == kRelease || frame == kSecondRelease) InputFeed::FingerUp(2);
      game.Step();
    }
    EXPECT_FALSE(Dialogue::IsVisible()) << thumbComes;
    EXPECT_EQ(PlaneSteering::GetJoystick().x, -1) << thumbComes;
    for (const int finger : {1, 3}) InputFeed::FingerUp(finger);
    game.StepSeconds(0.5);
  }
}

// Boost is let go before the message opens at frame 40 or after it, and the steering thumb before
// the tap or only at 90, when the tap is over. In each case the one tap at 80 has to close the
// message.
TEST_F(Steering, AMessageThatOpensOverHeldBoostTakesTheFirstTap) {
  TakeOff();
  constexpr int kOpens = 40, kTap = 80, kRelease = 84;  // frames
  const Vec2 boost = PixelOf("Accelerate"), open(200, 200);
  for (const auto& [boostLeaves, stickLeaves] : {std::pair{30, 75}, {60, 75}, {75, 75}, {75, 60}, {75, 90}}) {
    for (int frame = 0; frame < 100; ++frame) {
      if (frame == 0) InputFeed::FingerDown(1, open);
      if (frame == 1) InputFeed::FingerDown(2, boost);
      if (frame == kOpens) Dialogue::Show("tD_JumpGateActivated");
      if (frame == boostLeaves) InputFeed::FingerUp(2);
      if (frame == stickLeaves) InputFeed::FingerUp(1);
      // Finger 2 held Boost before. It is free again here because every boostLeaves is below 80.
      if (frame == kTap) InputFeed::FingerDown(2, PixelOf("OK") - Vec2(50, 0));  // its end beside Boost
      if (frame == kRelease) InputFeed::FingerUp(2);
      game.Step();
    }
    EXPECT_FALSE(Dialogue::IsVisible()) << boostLeaves << " " << stickLeaves;
    // Closes a dialogue that a failed case left open, so that the next case does not inherit it.
    Dialogue::Close();
    game.StepSeconds(0.5);
  }
}

TEST_F(Steering, APadFiresTheIonCannonBesideTheGuns) {
  TakeOff({eShip::P_fighter_C});
  ship->weapons->LoadHardPointsFromString("2@-1@0@");
  game.PushStick(PadElement::leftStickX, 0);
  game.Step(4);
  const auto firesWith = [this](PadElement button) {
    game.PressPad(button, 0.2);
    // A set, so many shots of one type count once.
    std::set<eMissile> shots;
    for (const Missile* shot : SceneObject::FindAll<Missile>()) shots.insert(shot->type);
    // Lets the shots disappear; an ion shot still in flight would otherwise be counted for the
    // next button.
    game.StepSeconds(3);
    return shots;
  };
  EXPECT_THAT(firesWith(PadElement::leftStick), ElementsAre(eMissile::ion));
  EXPECT_THAT(firesWith(PadElement::rightShoulder), Not(Contains(eMissile::ion)));
}

// The wait in stickAt lets the joystick settle. Calibrating takes the tilt held at that moment,
// with y at -0.6, as the new rest. With the axis inverted, raising y to -0.4 then gives -0.3.
// Sideways nothing is shifted: x was 0.1 when calibrating, and x = 0 still means straight on.
TEST_F(Steering, FollowsTheTiltFromWhereItWasCalibrated) {
  TakeOff();
  // With the virtual joystick on, the tilt would not steer.
  MUI_data::Set(int(eCheck::useVirtualJoystick), false);
  const auto stickAt = [this](Vec3 tilt) {
    engine::Tilt::Set(tilt);
    game.StepSeconds(1.5);
    return PlaneSteering::GetJoystick();
  };
  EXPECT_LT(glm::distance(stickAt({0.1f, -0.6f, -0.8f}), {-0.3f, 0.3f}), 0.01f);
  PlaneSteering::CallibrateAccelerometer();
  MUI_data::Set(int(eCheck::invertAxisY), true);
  EXPECT_LT(glm::distance(stickAt({0, -0.4f, -0.9f}), {0, -0.3f}), 0.01f);
}

// Nobody touches the controls, so it is the ship that has to turn round and come back within
// maxDist in 25 seconds.
TEST_F(Steering, TurnsBackAtTheEdgeOfTheArena) {
  TakeOff();
  Put({0, 0, 3450});
  game.StepSeconds(2);
  EXPECT_TRUE(game.StepUntil([] { return glm::length(PlayerSquadron::Pos()) < PlaneSteering::maxDist; }, 25));
}

// The finger and the pad's trigger for the guns both go down and up while the dialogue is open.
// Neither press may be kept and fire once it closes, hence the half second before counting.
TEST_F(Steering, WhatClosesADialogueFiresNothing) {
  TakeOff();
  const Vec2 gun = PixelOf("ShootGun");
  const int shells = ship->weapons->GetAmmoCount(false, false);
  Dialogue::Show("tPowerEqual");
  game.StepSeconds(0.5);
  InputFeed::FingerDown(1, gun);
  InputFeed::Pad(0, PadElement::rightShoulder, 1);
  game.StepSeconds(0.2);
  InputFeed::Pad(0, PadElement::rightShoulder, 0);
  InputFeed::FingerUp(1);
  Dialogue::Close();
  game.StepSeconds(0.5);
  EXPECT_EQ(ship->weapons->GetAmmoCount(false, false), shells);
}

// During a dialogue the speed depends on the distance to the enemy: with the drone 1500 ahead it
// drops below half of the maximum, with it 300 ahead it rises above nine tenths.
TEST_F(Steering, ReadersWaitForFarFightersAndHurryPastNearOnes) {
  TakeOff();
  PlaneBody& drone = Drone(kStart + Vec3(0, 0, 1500));
  Dialogue::Show("tPowerEqual");
  game.StepSeconds(4);
  EXPECT_LT(ship->speed, 0.5f * float(ship->maxSpeed));
  // Placed anew from the ship's position, which has changed during the four seconds.
  drone.Place().SetPosition(ship->Place().Position() + Vec3(0, 0, 300));
  game.StepSeconds(4);
  EXPECT_GT(ship->speed, 0.9f * float(ship->maxSpeed));
}

// The finger stays down throughout. Just before overdrive seconds are over the ship flies at twice
// its maximum speed; 0.2 seconds after them the boost has cut out. It returns by itself once the
// temperature has fallen to about 0.67.
TEST_F(Steering, BoostsUntilItIsTooHotAndAgainOnceItHasCooled) {
  TakeOff();
  InputFeed::FingerDown(1, PixelOf("Accelerate"));
  game.StepSeconds(ship->overdrive - 0.2);
  EXPECT_NEAR(ship->speed, 2 * ship->maxSpeed, 2);
  EXPECT_GT(PlaneCamera::currentFOV, 78);
  game.StepSeconds(0.4);
  EXPECT_FALSE(Accelerate::IsOn());
  EXPECT_TRUE(game.StepUntil(Accelerate::IsOn));
  EXPECT_NEAR(Accelerate::GetTemperature(), 0.67, 0.01);
}

TEST_F(Steering, TheBoostIsHeardWhileEveryoneFires) {
  TakeOff();
  // The loop flag and the clip's path together tell the running boost from other sounds.
  const auto isHeard = [] {
    return std::ranges::any_of(SceneObject::FindAll<engine::AudioSource>(), [](const auto* source) {
      return source->IsPlaying() && source->loops && source->clip->Path().find("boost_loop") != std::string::npos;
    });
  };
  InputFeed::FingerDown(1, PixelOf("Accelerate"));
  int silentFrames = 0;
  for (int frame = 0; frame < 150; ++frame) {
    // One more shot in each frame competes for the sound sources, and the boost's loop must not
    // lose its own to them.
    SoundManager::Play(eSoundFX::shoot_rail, ship->Object());
    game.Step();
    // Counts a frame only when the throttle is past 1.5, as the loop need not be heard while the
    // boost is still building up.
    silentFrames += ship->trottle > 1.5f && !isHeard();
  }
  EXPECT_EQ(silentFrames, 0);
  // Letting go of Boost must end its loop alone; a shot begun just before has to play on.
  const engine::AudioSource* const shot = SoundManager::Play(eSoundFX::shoot_rail, ship->Object());
  InputFeed::FingerUp(1);
  game.StepSeconds(0.5);
  EXPECT_TRUE(shot->IsPlaying());
}

TEST_F(Steering, OneButtonLeadsThroughAllSettingsOfPower) {
  TakeOff();
  // The vectors are shield, engine and weapons. Full power to one gives it 3, power shared by two
  // gives each 1.5, and whatever is left out keeps 0.1. The seventh press returns to 1 for all.
  for (const Vec3 expected : {Vec3(3, 0.1f, 0.1f), Vec3(0.1f, 1.5f, 1.5f), Vec3(0.1f, 0.1f, 3), Vec3(1.5f, 1.5f, 0.1f),
                              Vec3(0.1f, 3, 0.1f), Vec3(1.5f, 0.1f, 1.5f), Vec3(1)}) {
    game.PressPad(PadElement::rightStick);
    EXPECT_EQ(Vec3(EnergyConfig::GetShieldMul(), EnergyConfig::GetEngineMul(), EnergyConfig::GetWeaponMul()), expected);
  }
  game.Tap("Power Engine");
  EXPECT_TRUE(game.Shows("Power: engine"));
}

// The switch is asked for while time stands still and must have taken hold once it runs: the
// camera looks along negative z and the ship flies at half speed. Taking over another ship ends
// the view back, the rear crosshair and the old ship's rear fire together.
TEST_F(Steering, LooksBackUntilAnotherShipIsTakenOver) {
  TakeOff({eShip::P_interceptor_A, eShip::P_interceptor_A});
  PauseManager::SetTimeScale(0);
  PlaneSteering::instance->ssi->switchBackMode = true;
  game.Step(4);
  PauseManager::SetTimeScale(1);
  game.StepSeconds(3);
  EXPECT_TRUE(PlaneSteering::IsInBackCannonsMode());
  EXPECT_LT(PlaneCamera::t->Place().Forward().z, -0.9f);
  EXPECT_NEAR(ship->speed, ship->maxSpeed / 2, 5);

  ship->sii->fireBack = true;
  PlayerSquadron::SetPlane(*PlayerSquadron::GetPlanes()[1]);
  EXPECT_FALSE(PlaneSteering::IsInBackCannonsMode() || Crosshair::IsBack() || ship->sii->fireBack);
}

TEST_F(Steering, CountersAreThoseOfTheChosenGuns) {
  TakeOff({eShip::P_bomber_B});
  const auto areRocketsShown = [] {
    return std::ranges::any_of(SceneObject::FindAll<UI_Mission_Item>(), [](const UI_Mission_Item* item) {
      return item->type == eUIMissionItem::ammoRocket && item->Object().IsActiveInHierarchy();
    });
  };
  EXPECT_TRUE(areRocketsShown());
  PlaneSteering::instance->SetBackCannonsMode(true);
  EXPECT_FALSE(areRocketsShown());
  // Launching a rocket while the rear guns are chosen must not bring the rocket counter back.
  PlaneSteering::instance->LaunchRocket();
  game.Step(3);
  EXPECT_FALSE(areRocketsShown());
}

TEST_F(Steering, OnlyALockThatWasHeldIsHeardToEnd) {
  TakeOff();
  const Ref<PlaneBody> drone = Drone(Vec3(0));
  PlaneSteering::instance->SetBackCannonsMode(true);
  game.Step(5);
  // Aims for some frames at the drone that far behind, and counts the sounds of lost locks.
  const auto aimBehind = [&](float distance) {
    for (int frame = 0; frame < 5; ++frame) {
      drone->Place().SetPosition(ship->Place().Position() - ship->Place().Forward() * distance);
      PlaneSteering::instance->ssi->aim = true;
      game.Step();
    }
    return std::ranges::count_if(SceneObject::FindAll<engine::AudioSource>(), [](const engine::AudioSource* source) {
      return source->IsPlaying() && source->clip->Path().find("target_lock_off") != std::string::npos;
    });
  };
  EXPECT_EQ(aimBehind(560), 0);  // near enough to be chosen, too far for rear guns
  EXPECT_EQ(aimBehind(300), 0);
  EXPECT_TRUE(AimComputer::IsAiming());
  EXPECT_EQ(aimBehind(560), 1);
}

// The second ship is too far away to be taken over, so selecting the next one reaches the third,
// and the one after that is the first again. It still counts in the total of 3, while the text
// reads "2/3".
TEST_F(Steering, ANewShipGetsRoomAndThoseThatAreGoneAreSkipped) {
  TakeOff({eShip::P_interceptor_A, eShip::P_interceptor_A, eShip::P_interceptor_A});
  PlaneBody& third = *PlayerSquadron::GetPlanes()[2];
  PlayerSquadron::GetPlanes()[1]->Place().SetPosition({0, 0, 20000});
  third.Place().SetPlace({2000, 0, 0}, engine::kNoTurn);
  Wall({2000, 0, 300}, {200, 200, 10});
  PlayerSquadron::SelectNextShip();
  EXPECT_EQ(PlayerSquadron::GetPlaneBody(), &third);
  // The wall stands 300 ahead of the ship, so it is moved 600 back before the player gets it.
  EXPECT_EQ(PlayerSquadron::Pos(), Vec3(2000, 0, -600));
  EXPECT_EQ(Player::GetDefaultPlane(), third.GetPlayerPlane());
  std::string count;
  EXPECT_EQ(PlayerSquadron::GetShipsCount(count), 3);
  EXPECT_EQ(count, "2/3");
  EXPECT_EQ(PlayerSquadron::GetNextShip(), ship.Get());
}

// Lost focus and the open overlay each hold the time, and it runs again only when both are over,
// in whichever order they end. A scale set meanwhile is remembered but not applied: with 1 before
// and 0.5 asked for during the absence, it stays 0 and then becomes 0.5.
TEST_F(Steering, TimeStandsStillWhileThePlayerIsAwayAndThenRunsAsWasLastAskedFor) {
  TakeOff();
  const auto look = [](bool isThere) { engine::App::TellFocus(isThere); };
  const auto openOverlay = [](bool opens) { PlaneSteering::instance->OnSteamOverlayActivated(opens); };
  const auto scaleAfterFrame = [this] {
    game.Step(2);
    return engine::Time::Scale();
  };
  for (const float before : {1.0f, 0.5f, 0.0f}) {
    for (const float meanwhile : {1.0f, 0.5f, 0.0f}) {
      for (const bool focusComesFirst : {false, true}) {
        PauseManager::SetTimeScale(before);
        look(false);
        EXPECT_EQ(scaleAfterFrame(), 0);
        openOverlay(true);
        PauseManager::SetTimeScale(meanwhile);
        EXPECT_EQ(scaleAfterFrame(), 0);
        focusComesFirst ? look(true) : openOverlay(false);
        EXPECT_EQ(scaleAfterFrame(), 0) << "one reason is left";
        focusComesFirst ? openOverlay(false) : look(true);
        EXPECT_EQ(scaleAfterFrame(), meanwhile);
      }
    }
  }
}

// The checks run in each frame, because the camera may lose the ship for a moment in the middle of
// a turn. Opposite pushes follow each other directly, and the final centred stick covers the way
// back to level flight.
TEST_F(Steering, TheShipStaysInViewThroughLoopsAndTurns) {
  TakeOff();
  for (const Vec2 stick : {Vec2(1, 0), Vec2(-1, 1), Vec2(0, -1), Vec2(0, 1), Vec2(0, -1), Vec2(0.3f, 0.5f), Vec2(0)}) {
    game.PushStick(PadElement::leftStickX, stick.x);
    game.PushStick(PadElement::leftStickY, stick.y);
    for (int frame = 0; frame < 150; ++frame) {
      game.Step();
      // In the camera's own space, so the angle to kForward is how far the ship is from the middle
      // of the picture, and z how far ahead.
      const Vec3 seen = PlaneCamera::t->Place().PointFromWorld(PlayerSquadron::Pos());
      ASSERT_LT(engine::AngleBetween(seen, engine::kForward), 30) << stick.x << ", " << stick.y;
      ASSERT_LT(seen.z, 45) << stick.x << ", " << stick.y;
    }
  }
}

// A lock on a target ahead narrows the view. When the target moves 300 to the side and 50 behind,
// the lock stays but the view must widen again, and the arrow has to point to the right, where the
// target went.
TEST_F(Steering, ALockDoesNotLookPastItsTarget) {
  TakeOff();
  RadarArrows::Create(Area(*PlaneSteering::instance->ingameUI, {17, 10}));
  const SceneObject& arrow = *RadarArrows::instance->arrow;
  const Ref<PlaneBody> drone = Drone(kStart + Vec3(0, 0, 330));
  game.Step(5);
  InputFeed::FingerDown(1, PixelOf("Aim"));
  game.StepSeconds(1.5);
  EXPECT_LT(PlaneCamera::currentFOV, 40);
  EXPECT_FALSE(arrow.IsActive());
  // The step is in the loop's increment, so the drone is placed before each frame.
  for (int i = 0; i < 70; ++i, game.Step()) drone->Place().SetPosition(ship->Place().PointToWorld({300, 0, -50}));
  EXPECT_EQ(AimComputer::GetAimTarget(), drone->hull.Get());
  EXPECT_GT(PlaneCamera::currentFOV, 50);
  EXPECT_TRUE(arrow.IsActive());
  EXPECT_GT(arrow.Place().Position().x, 2);
  InputFeed::FingerUp(1);
}

// The aim is held from too far away and must lock as soon as the distance drops to 400, without
// letting go. It takes the drone straight ahead, not the one 100 above it. After the kill the held
// aim must not jump to the neighbour.
TEST_F(Steering, WhoeverAimsTooEarlyLocksOnOnceAnEnemyIsInReach) {
  TakeOff();
  const Ref<PlaneBody> drone = Drone(kStart + Vec3(0, 0, 900));
  const Ref<PlaneBody> next = Drone(kStart + Vec3(0, 200, 900));
  game.Step(5);
  const auto holdAim = [&](float distance) {
    for (int frame = 0; frame < 10; ++frame) {
      // The reference becomes empty when the drone is gone, while the loop goes on for the other
      // one.
      if (drone) drone->Place().SetPosition(ship->Place().PointToWorld({0, 0, distance}));
      next->Place().SetPosition(ship->Place().PointToWorld({0, 100, distance}));
      PlaneSteering::instance->ssi->aim = true;
      game.Step();
    }
    return AimComputer::GetAimTarget();
  };
  EXPECT_EQ(holdAim(900), nullptr);
  EXPECT_EQ(holdAim(400), drone->hull.Get());
  drone->hull->Kill();
  EXPECT_NE(holdAim(400), next->hull.Get()) << "a target that fell is not replaced";
}

TEST_F(Steering, ALockOnATurretEndsWithItsShip) {
  TakeOff();
  const Ref<PlaneBody> flagship = Spawn(eShip::destroyer, kStart + Vec3(0, -100, 500), eParty::enemy);
  const auto holdAim = [&] {
    for (int frame = 0; frame < 10; ++frame) {
      PlaneSteering::instance->ssi->aim = true;
      game.Step();
    }
    return AimComputer::GetAimTarget();
  };
  game.Step(5);
  // Has to hold, or the empty result after the kill would say nothing.
  ASSERT_TRUE(holdAim());
  flagship->hull->Kill();
  EXPECT_FALSE(holdAim());
}

// The aim is set in every frame, so it is never released. After the lock is dropped, 60 frames
// with the drone behind find no target; once it is ahead again, two frames are enough.
TEST_F(Steering, AFighterThatFlewPastIsLockedAgainWithoutLettingGo) {
  TakeOff();
  const Ref<PlaneBody> drone = Drone(kStart + Vec3(0, 0, 330));
  const auto holdAim = [&](float distance, int frames) {
    for (int frame = 0; frame < frames; ++frame) {
      drone->Place().SetPosition(ship->Place().PointToWorld({0, 0, distance}));
      PlaneSteering::instance->ssi->aim = true;
      game.Step();
    }
    return AimComputer::GetAimTarget();
  };
  game.Step(5);
  ASSERT_EQ(holdAim(330, 10), drone->hull.Get());
  holdAim(60, 2);
  AimComputer::Disengage();  // as the ship does before an obstacle
  EXPECT_EQ(holdAim(-300, 60), nullptr);
  EXPECT_EQ(holdAim(330, 2), drone->hull.Get());
}

// Holding the fire button alone must lock a drone 120 aside and 40 above, turn the ship to it and
// shoot it down. The reference turning empty is the sign of that.
TEST_F(Steering, TheFireButtonLocksTurnsAndShootsDown) {
  TakeOff();
  const Ref<PlaneBody> drone = Drone(kStart + Vec3(120, 40, 330));
  game.Step(5);
  InputFeed::FingerDown(1, PixelOf("ShootPlasma"));
  game.StepSeconds(1);
  EXPECT_EQ(AimComputer::GetAimTarget(), drone->hull.Get());
  EXPECT_TRUE(game.Shows("Hatchet II"));
  EXPECT_FALSE(Message::IsVisible()) << "the tutorial speaks there";
  EXPECT_TRUE(game.Shows("0m"));
  EXPECT_LT(PlaneCamera::currentFOV, 35);
  EXPECT_TRUE(game.StepUntil([&] { return !drone; }, 20));
  InputFeed::FingerUp(1);
  game.Step(5);
  EXPECT_FALSE(AimComputer::IsAiming());
  // Without a lock the aim falls back to the crosshair.
  EXPECT_EQ(AimComputer::GetAimPos(), Crosshair::t->Place().Position());
  EXPECT_THAT(game.Errors(), testing::IsEmpty());
}

}  // namespace
}  // namespace game
