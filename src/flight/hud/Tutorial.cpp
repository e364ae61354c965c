#include "flight/hud/Tutorial.h"

#include "base/Log.h"
#include "combat/hulls/HullManager.h"
#include "combat/targeting/AimComputer.h"
#include "core/services/MUI_data.h"
#include "core/services/Platform.h"
#include "core/services/Trl.h"
#include "flight/hud/TutorialSigns.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "scene/Time.h"
#include "ui/common/Show.h"
#include "ui/game/Message.h"

namespace game {
namespace {

constexpr float kPraiseSeconds = 6;  // no further hint would replace the last one
constexpr float kInPicture = 0.7f;   // the cosine of what one sees to each side
constexpr double kCircledLong = 4;   // seconds after which turning alone has not helped

constexpr const char* kTurnWithBoost = "tTutorial_Behind";

const char* HowToTurn() {
  if (ControllerInput::HaveUIInputFromJoystick())
    return ControllerInput::IsPadTheKeyboard() ? "tTutorial_Keys_1" : "tTutorial_Joystick_1";
  if (Platform::haveAccelerometer && !Platform::editor)
    return MUI_data::SteersByStick() ? "tTutorial_vj_1" : "tTutorial_1";
  return Platform::console ? "tTutorial_Joystick_1" : "tTutorial_PC_1";
}

// To the nearest one from the player's ship; zero without one.
Vec3 WayToEnemyFighter() {
  const Hull* const own = PlayerSquadron::GetPlayerShipHull();
  const Hull* const enemy = own ? HullManager::GetNearestEnemyAirHull(own) : nullptr;
  return enemy ? enemy->Place().Position() - own->Place().Position() : Vec3(0);
}

bool IsEnemyFighterNear() {
  const Vec3 way = WayToEnemyFighter();
  return way != Vec3(0) && glm::length(way) < 500;
}

bool IsEnemyFighterBehind() {
  const Vec3 way = WayToEnemyFighter();
  return way != Vec3(0) &&
         glm::dot(way, PlayerSquadron::GetPlayerShipHull()->Place().Forward()) < kInPicture * glm::length(way);
}

}  // namespace

BEHAVIOUR_TABLE(Tutorial) {}

void Tutorial::ActivateMap() {
  if (instance && (!Platform::mobile || Platform::editor || ControllerInput::HaveAttachedJoystick()))
    Message::ShowMapTutorial();
}

Routine Tutorial::Teach() {
  co_await engine::Frames(15);  // by then the campaign has switched it on, if it wants to
  if (IsFinished()) co_return;
  co_await engine::Until([] { return !Mission::HasMoreToShow(); });  // the story speaks first
  engine::Log::Info("TutorialMission - Tutorial.step: " + engine::NameOf(eTutorial(step)));
  if (const PlaneBody* const ship = PlayerSquadron::GetPlaneBody()) heading = ship->heading;
  while (step <= int(eTutorial::endTutorial)) {
    ShowHint();
    TestStep();
    co_await engine::Seconds(0.1);
  }
}

// What the player can do here and now, where the step alone does not say it.
const char* Tutorial::Advice() {
  if (step == int(eTutorial::turnThePlane)) return HowToTurn();  // the player may take up a pad at any time
  if (step != int(eTutorial::lockFighter) || !IsEnemyFighterBehind()) enemySeenAt = engine::Time::Now();
  return engine::Time::Now() - enemySeenAt > kCircledLong ? kTurnWithBoost : "";
}

void Tutorial::ShowHint() {
  const std::string_view way = Advice();
  const bool needsBoost = way == kTurnWithBoost;
  Show(boostRing, needsBoost);
  Show(aimRing, !needsBoost);
  const bool isOtherWay = way != std::exchange(lastAdvice, way);
  const bool isNew = step != std::exchange(lastShow, step) || isOtherWay;
  if (!isNew && (IsFinished() || Message::IsVisible())) return;  // it comes back after a passing message
  const int lesson = needsBoost ? int(eTutorial::approachEnemyFighters) : step;
  if (signs && isNew) signs->ShowStep(lesson, IsFinished() ? kPraiseSeconds : INFINITY);
  if (!way.empty()) return Message::Show(Trl::Get(std::string(way)));
  if (step == int(eTutorial::activateSteering) && !PlaneSteering::steeringEnabled) return;
  const std::string key = fmt::format("tTutorial_{}", step);
  if (!Trl::Has(key)) return Message::Hide();
  if (IsFinished()) return Message::Show(Trl::Get(key), kPraiseSeconds);
  Message::Show(Trl::Get(key));
}

void Tutorial::TestStep() {
  const PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  if (!ship) return;
  switch (eTutorial(step)) {
    case eTutorial::activateSteering:
      heading = ship->heading;
      if (PlaneSteering::steeringEnabled) SetNextStep();
      break;
    case eTutorial::turnThePlane:
      if (Dialogue::IsVisible()) heading = ship->heading;  // it circles by itself meanwhile, and no hint is seen
      if (std::abs(heading - ship->heading) > 45) SetNextStep();
      break;
    case eTutorial::approachEnemyFighters:
      // The station's turrets may have left none to approach.
      if (IsEnemyFighterNear() || (Mission::instance && !Mission::IsAnyEnemyAlive())) SetNextStep();
      break;
    case eTutorial::lockFighter:
      if (AimComputer::IsAiming() || !Mission::IsAnyEnemyAlive()) SetNextStep();
      break;
    case eTutorial::shootFighter:
      if (!Mission::IsAnyEnemyAlive()) return SetNextStep();
      if (!AimComputer::IsAiming()) SetPrevStep();
      break;
    case eTutorial::endTutorial:
    case eTutorial::num:
      break;
  }
}

}  // namespace game
