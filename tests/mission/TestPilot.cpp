/*
 * Plays the game as a loop of looking and acting. Every two frames Fly asks a look function for a
 * Sight, measured in degrees off the picture's middle, queues it in seen_, and passes the oldest
 * to Act once more than five are waiting. Act makes a stick position and button states of it,
 * which Steer and Hold send as pad input, tilt or fingers on the screen. The public ways to fly
 * differ in their look function and their end condition. Since held_ and holdsStick_ remember what
 * is pressed, a flight has to end with LetGo.
 */
#include "mission/TestPilot.h"

#include "combat/hulls/Hull.h"
#include "combat/hulls/HullManager.h"
#include "combat/targeting/AimComputer.h"
#include "combat/weapons/Weapons.h"
#include "core/services/MUI_data.h"
#include "core/touch/VirtualJoystick.h"
#include "device/Tilt.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/Masks.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/Screen.h"
#include "input/InputFeed.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "physics/Physics.h"
#include "scene/Time.h"

namespace game {
namespace {

using engine::InputFeed;
using engine::PadElement;

constexpr int kFramesALook = 2;
// Five looks of two frames are ten frames, which makes the 0.2 seconds at 50 frames a second.
constexpr size_t kLooksBehind = 5;                        // 0.2 seconds
constexpr Vec2 kHalfPicture{46, 30};                      // degrees
// The stick grows evenly up to this angle: a goal 14 degrees to the right gives half a stick, and
// 28 or more the whole.
constexpr float kFullStickAt = 28, kAimWithin = 22;       // degrees
constexpr float kBarsWithin = 650, kSystemsWithin = 800;  // what the radar shows
constexpr float kFireWithin = 400, kFireOffMiddle = 14;
constexpr float kRunLength = 330, kRunEnds = 80, kTooNearToTurn = 220, kRunHeight = 110;
constexpr float kSwerve = 20;  // degrees
constexpr int kLooksASwerve = 25;
constexpr float kSceneryAhead = 130, kEnemyAhead = 40;
// The buttons take the numbers after it, 101 to 106, so each finger keeps its own touch.
constexpr int kStickFinger = 100;

// How far from the picture's middle something is, in degrees.
Vec2 Bearing(Vec3 place) {
  // The direction is turned into the camera's own axes, x right, y up and z ahead, so what lies at
  // (100, 0, 100) there is 45 degrees to the right. Something behind gives an x beyond 90, up to
  // 180 on either side.
  const Vec3 seen = PlaneCamera::t->Place().DirectionFromWorld(place - PlaneCamera::t->Place().Position());
  return Vec2(std::atan2(seen.x, seen.z), std::atan2(seen.y, std::hypot(seen.x, seen.z))) / engine::kDegrees;
}

// Of the nose above the horizon, in degrees.
float Climb() {
  // Rounding can push the y of a unit vector just past 1, where asin gives no number.
  return std::asin(std::clamp(PlaneCamera::t->Place().Forward().y, -1.0f, 1.0f)) / engine::kDegrees;
}

float DistanceTo(const Component& thing) {
  return glm::distance(thing.Place().Position(), PlaneCamera::t->Place().Position());
}

// A ship's system has a symbol only from nearby and only while the camera is on the side that its
// up axis points to. One hidden behind the ship's own body is therefore not chased.
bool HasEnemySymbol(const Hull& hull) {
  if (hull.party != eParty::enemy || !hull.IsAlive() || hull.radarType == eRadarType::none) return false;
  if (hull.type != eHull::ship_system) return true;
  const Vec3 fromEye = hull.Place().Position() - PlaneCamera::t->Place().Position();
  return glm::length(fromEye) < kSystemsWithin && glm::dot(fromEye, hull.Place().Up()) < 0;
}

// Fighters come before turrets, and turrets before the ship that carries them.
float Remoteness(const Hull& enemy) {
  // A turret at 100 counts as 750 and so loses to a fighter at 700; the ship that carries it
  // counts as 1400 from the same distance.
  return DistanceTo(enemy) + (enemy.IsSmallShip() ? 0 : enemy.IsShipSystem() ? 1 : 2) * kBarsWithin;
}

bool HasTorpedoes() {
  const PlaneBody* ship = PlayerSquadron::GetPlaneBody();
  return ship && ship->weapons->Has(eCannonType::torpedo);
}

// A station, a rock or a mountain that fills the middle of the picture, or a big enemy that it is about to ram: the way
// along it, in degrees.
std::optional<Vec2> WayPastScenery() {
  const engine::Transform& eye = PlaneCamera::t->Place();
  engine::RayHit hit;
  // The sphere starts 50 ahead of the camera and travels 130, so its centre reaches 180 ahead.
  if (!engine::Physics::SphereCast({eye.Position() + eye.Forward() * 50.0f, eye.Forward()}, 22, kSceneryAhead,
                                   Masks::hullGroundLayerMask, hit))
    return {};
  // Rocks and ground have no hull: they pass both tests below and are evaded at any distance
  // within the cast.
  const Hull* hull = hit.object->GetUpwards<Hull>();
  if (hull && hull->IsSmallShip()) return {};
  // An enemy ship must be approached to be attacked, so it counts as an obstacle only within the
  // last 40.
  if (hull && hull->party == eParty::enemy && hit.distance > kEnemyAhead) return {};
  // The surface's normal, seen in the picture, points to the free side. A wall met head-on has the
  // normal (0, 0, -1), which shows no side at all; the added 0.1 then makes the way straight up,
  // (0, 28).
  const Vec2 away = Vec2(eye.DirectionFromWorld(hit.normal)) + Vec2(0, 0.1f);
  return away / std::max(glm::length(away), 0.01f) * kFullStickAt;
}

// A corvette that flies at the pilot leaves no time to swerve once it fills the picture: the way over or under it.
std::optional<Vec2> WayPastRammer() {
  // Finds the closest approach of two ships that both keep their course. One 300 ahead with a
  // closing speed of 250 gives soonest = 1.2 and a gap of 0, so the pilot evades. The lower limit
  // of 1 keeps ships of equal velocity from dividing by zero.
  constexpr float kSeconds = 1.5f, kMiss = 70;
  const PlaneBody* own = PlayerSquadron::GetPlaneBody();
  for (const engine::Ref<Hull>& hull : HullManager::All()) {
    const PlaneBody* ship = own && hull && hull->IsCapitalShip() ? hull->Object().Get<PlaneBody>() : nullptr;
    if (!ship || hull->party != eParty::enemy) continue;
    const Vec3 way = ship->Place().Position() - own->Place().Position();
    const Vec3 closing = own->Place().Forward() * own->speed - ship->Place().Forward() * ship->speed;
    const float soonest = glm::dot(way, closing) / std::max(glm::dot(closing, closing), 1.0f);
    const Vec3 gap = way - closing * soonest;
    // The gap is where the other ship will be, as seen from the pilot's. If it passes more than 15
    // above, the way is down, otherwise up.
    if (soonest > 0 && soonest < kSeconds && glm::length(gap) < kMiss)
      return Vec2(0, gap.y > 15 ? -kFullStickAt : kFullStickAt);
  }
  return {};
}

}  // namespace

bool TestPilot::Fight(double seconds) {
  // Without a ship of the player's, a count of zero targets does not pass for a victory.
  return FightUntil([] { return PlayerSquadron::GetPlaneBody() && Mission::GetTargetsCount() == 0; }, seconds);
}

bool TestPilot::FightUntil(const std::function<bool()>& isDone, double seconds) {
  return Fly([this] { return LookForEnemies(); }, isDone, seconds);
}

// These sights are neither near nor locked, so Act presses no button on the way.
bool TestPilot::FlyTo(Vec3 place, const std::function<bool()>& isDone, double seconds) {
  return Fly([place] { return LookAt(place); }, isDone, seconds);
}

// The axis is reached by way of a point 900 in front of the mouth. From within 200 of that point
// on, the goal slides along the axis, 200 nearer to the mouth than the ship: at 700 out it is at
// 500, and below 200 it lies inside. Whoever gets more than 50 behind the mouth starts over.
bool TestPilot::FlyInto(const engine::Transform& mouth, const std::function<bool()>& isDone, double seconds) {
  constexpr float kRunUp = 900, kAhead = 200;
  bool isLinedUp = false;
  const auto look = [&, place = mouth.Position(), out = mouth.Forward()] {
    const float before = glm::dot(PlayerSquadron::Pos() - place, out);
    if (before < -50) isLinedUp = false;
    if (glm::distance(PlayerSquadron::Pos(), place + out * kRunUp) < kAhead) isLinedUp = true;
    return LookAt(place + out * (isLinedUp ? before - kAhead : kRunUp));
  };
  return Fly(look, isDone, seconds);
}

// The condition is checked before the ship's loss and the time, so a goal reached in the last step
// still counts. Reading dialogue uses up the seconds too.
bool TestPilot::Fly(const std::function<Sight()>& look, const std::function<bool()>& isDone, double seconds) {
  const double end = engine::Time::Unscaled() + seconds;
  bool done = isDone();
  for (; !done && !Mission::IsShipLost() && engine::Time::Unscaled() < end; done = isDone()) {
    if (Dialogue::IsVisible()) {
      ReadOn();
      continue;
    }
    // Without a camera an empty sight is queued: the stick goes to the middle, the buttons are let
    // go and the delay stays the same.
    seen_.push_back(PlaneCamera::t ? look() : Sight());
    if (seen_.size() > kLooksBehind) {
      Act(seen_.front());
      seen_.pop_front();
    }
    game_.Step(kFramesALook);
  }
  LetGo();
  // One more step lets the game take in the releases before the caller goes on.
  game_.Step();
  return done;
}

// Stick and buttons are let go first, and LetGo also forgets the looks from before the box. At
// most one button is tapped in a call; Fly comes back here while the dialogue is visible.
void TestPilot::ReadOn() {
  LetGo();
  game_.StepSeconds(0.5);
  if (!manner_.readsOn) return;
  for (const char* button : {"Next", "OK"})
    if (game_.Find(button)) return void(game_.Tap(button));
}

// --- Eyes.

TestPilot::Sight TestPilot::LookAt(Vec3 place) {
  return {.hasGoal = true, .goal = glm::clamp(Bearing(place), -kHalfPicture, kHalfPicture)};
}

// It stays with the symbol that it follows while that is in the picture, or else takes the nearest, as the arrow does.
TestPilot::Sight TestPilot::LookForEnemies() {
  // Evading comes before fighting. Such a sight is neither near nor locked, so the aim button is
  // let go and nothing fires meanwhile.
  if (const std::optional<Vec2> way = WayPastScenery()) return {.hasGoal = true, .goal = *way};
  if (const std::optional<Vec2> way = WayPastRammer()) return {.hasGoal = true, .goal = *way};
  if (const Hull* locked = AimComputer::GetAimTarget(); locked && locked->IsAlive()) {
    Sight sight = LookAt(locked->Place().Position());
    sight.isLocked = sight.isNear = true;
    sight.lockDistance = DistanceTo(*locked);
    sight.isBig = !locked->IsSmallShip();
    return sight;
  }
  const Hull* enemy = enemy_ ? enemy_->Get<Hull>() : nullptr;
  const bool isFollowed =
      enemy && HasEnemySymbol(*enemy) && std::abs(Bearing(enemy->Place().Position()).x) < kHalfPicture.x;
  // Every 50th look the choice is made anew, even if the followed symbol is still in the picture,
  // so a nearer enemy gets its turn.
  if (!isFollowed || looks_ % 50 == 0) {
    enemy = nullptr;
    for (const Hull* hull : SceneObject::FindAll<Hull>())
      if (HasEnemySymbol(*hull) && (!enemy || Remoteness(*hull) < Remoteness(*enemy))) enemy = hull;
  }
  enemy_ = enemy ? &enemy->Object() : nullptr;
  if (!enemy) return LookAt({0, 400, 0});
  if (IsRunningOut(*enemy)) {
    const Vec3 ahead = engine::Normalized(PlaneCamera::t->Place().Forward() * Vec3(1, 0, 1));
    const Vec3 here = PlayerSquadron::Pos();
    // Only the height of this point matters, 110 above the enemy and seen from 330 away, because
    // the next line replaces the sideways part.
    Sight away = LookAt(Vec3(here.x, enemy->Place().Position().y + kRunHeight, here.z) + ahead * kRunLength);
    away.goal.x = looks_ / kLooksASwerve % 2 ? kSwerve : -kSwerve;  // turrets hit whoever flies straight away
    return away;
  }
  // An enemy beyond the picture's side is clamped to exactly 46, which the test below takes for a
  // turn back: with the nose 10 degrees up, goal.y becomes -10 and levels the flight.
  Sight sight = LookAt(enemy->Place().Position());
  // It turns back at the height that it has: from below, turrets can be neither locked nor hit.
  if (!enemy->IsSmallShip() && std::abs(sight.goal.x) >= kHalfPicture.x) sight.goal.y = -Climb();
  sight.isNear = DistanceTo(*enemy) < kBarsWithin;
  sight.isBig = !enemy->IsSmallShip();
  sight.fillsSight = sight.isBig && DistanceTo(*enemy) < kFireWithin;
  return sight;
}

// --- Head.

// A big ship is attacked in runs: close to it one only circles, and never gets it into the sight.
bool TestPilot::IsRunningOut(const Hull& enemy) {
  const bool isLinedUp = glm::length(Bearing(enemy.Place().Position())) < kAimWithin;
  // The limit depends on the state, or the pilot would waver at the edge. A turret 200 away in the
  // middle of the picture is still attacked down to 80; off the middle the run out begins at once
  // and lasts until 330.
  const float tooNear = runsOut_ ? kRunLength : isLinedUp ? kRunEnds : kTooNearToTurn;
  runsOut_ = !enemy.IsSmallShip() && DistanceTo(enemy) < tooNear;
  return runsOut_;
}

void TestPilot::Act(const Sight& sight) {
  // Nothing else advances this count, so the periods below run in answered looks of two frames
  // each.
  ++looks_;
  const float offMiddle = glm::length(sight.goal);
  Steer(glm::clamp(sight.goal / kFullStickAt, -1.0f, 1.0f));
  // A target that fell is not replaced, so it presses again and again.
  const bool isPressingAgain = !sight.isLocked && looks_ % 16 < 3 && !AimComputer::GetAimTarget();
  // The sight is five looks old, so isPressingAgain also asks for the present target: a lock won
  // since then is not thrown away by letting go.
  Hold(Button::aim, sight.isLocked || (sight.isNear && offMiddle < kAimWithin && !isPressingAgain));
  const bool isInReach = sight.fillsSight || (sight.isLocked && sight.lockDistance < kFireWithin);
  const bool fires = manner_.fires && isInReach && offMiddle < kFireOffMiddle;
  Hold(Button::mainGuns, fires);
  Hold(Button::ion, fires && manner_.hands == Hands::touch);
  Hold(Button::guns, fires && manner_.usesAmmunition);
  const bool isWorthIt = sight.isBig || !HasTorpedoes();
  // Hold passes on only changes, so a new launch needs a new press: two looks out of 50, which is
  // 4 frames in every 100. Torpedoes are saved for big ships.
  Hold(Button::rocket, fires && manner_.usesAmmunition && isWorthIt && looks_ % 50 < 2);
}

// --- Hands.

void TestPilot::Steer(Vec2 stick) {
  if (manner_.hands == Hands::pad) {
    game_.PushStick(PadElement::leftStickX, stick.x);
    game_.PushStick(PadElement::leftStickY, stick.y);
    return;
  }
  if (!MUI_data::Get(eCheck::useVirtualJoystick)) {
    // At rest the device is tilted halfway, with y and z equal. Higher sensitivity needs less
    // tilt: a full stick is 0.5 at a sensitivity of 0 and 0.25 at 1.
    const Vec2 tilt = stick / (2 + 2 * MUI_data::GetFloat(eSlider::accelerometerSensitivity));
    return engine::Tilt::Set({tilt.x, -0.7f - tilt.y, -0.7f + tilt.y});
  }
  const auto height = float(engine::Screen::Height());
  const Vec2 thumb = Vec2(0.24f, 0.3f) * height;
  if (holdsStick_ && VirtualJoystick::axis.z == 0 && looks_ % 10 == 0) {  // no stick has appeared under the thumb
    holdsStick_ = false;
    return InputFeed::FingerUp(kStickFinger);
  }
  // The first call only puts the thumb down, and the next ones drag it from there.
  if (!std::exchange(holdsStick_, true)) return InputFeed::FingerDown(kStickFinger, thumb);
  InputFeed::FingerTo(kStickFinger,
                      thumb + stick * height * 0.1f * (1 + MUI_data::GetFloat(eSlider::virtualJoystickSize)));
}

SceneObject* TestPilot::FindOnScreen(Button button) {
  // The order must be that of Button, as must that of kElements in Hold.
  constexpr const char* kNames[] = {"Aim", "ShootPlasma", "ShootGun", "ShootIon", "LaunchRocket", "Accelerate"};
  return SceneObject::Find(kNames[int(button)]);
}

void TestPilot::Hold(Button button, bool isHeld) {
  if (std::exchange(held_[button], isHeld) == isHeld) return;
  if (manner_.hands == Hands::pad) {
    constexpr PadElement kElements[] = {PadElement::leftTrigger, PadElement::rightTrigger, PadElement::rightShoulder,
                                        PadElement::leftStick,   PadElement::south,        PadElement::leftShoulder};
    return game_.PushStick(kElements[int(button)], isHeld ? 1 : 0);
  }
  const int finger = kStickFinger + 1 + int(button);
  // Letting go looks up no control, so it also works when the button has left the screen.
  if (!isHeld) return InputFeed::FingerUp(finger);
  const SceneObject* control = FindOnScreen(button);
  if (Vec2 pixel; control && game_.PixelOf(*control, pixel)) InputFeed::FingerDown(finger, pixel);
}

void TestPilot::LetGo() {
  // Pad and tilt keep their last value and must be set back to the middle. With the stick on the
  // screen this call would put a finger down instead.
  if (manner_.hands == Hands::pad || !MUI_data::Get(eCheck::useVirtualJoystick)) Steer(Vec2(0));
  if (std::exchange(holdsStick_, false)) InputFeed::FingerUp(kStickFinger);
  // Hold writes into the map that is being walked through, but only to keys that exist, so the
  // loop stays valid.
  for (const auto& [button, isHeld] : held_) Hold(button, false);
  seen_.clear();
}

}  // namespace game
