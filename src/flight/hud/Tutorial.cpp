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
#include "ui/game/Message.h"

namespace game {
namespace {

constexpr float kPraiseSeconds = 6;  // no further hint would replace the last one

const char* HowToTurn() {
  if (ControllerInput::HaveUIInputFromJoystick())
    return ControllerInput::IsPadTheKeyboard() ? "tTutorial_Keys_1" : "tTutorial_Joystick_1";
  if (Platform::haveAccelerometer && !Platform::editor)
    return MUI_data::Get(eCheck::useVirtualJoystick) ? "tTutorial_vj_1" : "tTutorial_1";
  return Platform::console ? "tTutorial_Joystick_1" : "tTutorial_PC_1";
}

bool IsEnemyFighterNear() {
  const Hull* const own = PlayerSquadron::GetPlayerShipHull();
  const Hull* const enemy = own ? HullManager::GetNearestEnemyAirHull(own) : nullptr;
  return enemy && glm::distance(enemy->Place().Position(), own->Place().Position()) < 500;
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
  engine::Log::Info("TutorialMission - Tutorial.step: " + engine::NameOf(eTutorial(step)));
  while (step <= int(eTutorial::endTutorial)) {
    ShowHint();
    TestStep();
    co_await engine::Seconds(0.1);
  }
}

void Tutorial::ShowHint() {
  // The player may take up a pad while the hint is there.
  const std::string_view way = step == int(eTutorial::turnThePlane) ? HowToTurn() : "";
  const bool isOtherWay = way != std::exchange(lastWayToTurn, way);
  const bool isNew = step != std::exchange(lastShow, step) || isOtherWay;
  if (!isNew && (IsFinished() || Message::IsVisible())) return;  // it comes back after a passing message
  if (signs && isNew) signs->ShowStep(step, IsFinished() ? kPraiseSeconds : INFINITY);
  if (step == int(eTutorial::turnThePlane)) return Message::Show(Trl::Get(HowToTurn()));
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
    default:
      break;
  }
}

}  // namespace game
