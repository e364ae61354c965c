// The five steps of the first flight. It never blocks anything: it watches what the player does, and shows the hint of
// the step that is reached. The step is saved with the campaign.
#pragma once

#include "base/EnumNames.h"
#include "scene/Behaviour.h"

namespace game {

NAMED_ENUM(eTutorial, activateSteering, turnThePlane, approachEnemyFighters, lockFighter, shootFighter, endTutorial,
           num)

class TutorialSigns;

class Tutorial : public engine::Behaviour {
  BEHAVIOUR(Tutorial, Behaviour)

 public:
  static int GetStep() { return step; }
  static void SetStep(int s) { step = s; }
  static void SetStep(eTutorial s) { step = int(s); }
  static void SetNextStep() { ++step; }
  static void SetPrevStep() { --step; }
  static void Reset() { SetStep(eTutorial::endTutorial); }
  static void Activate() { SetStep(eTutorial::activateSteering); }
  static void ActivateMap();  // points at the star map's button
  static bool IsFinished() { return step > int(eTutorial::shootFighter); }

  void OnCreate() override { instance = this; }
  void OnStart() override { Run(Teach()); }

  engine::Ref<TutorialSigns> signs;
  engine::Ref<engine::SceneObject> aimRing, boostRing;  // one of them, while a fighter is to be locked

 private:
  engine::Routine Teach();
  const char* Advice();
  void ShowHint();
  void TestStep();

  int lastShow = -1;  // the step whose hint was shown
  std::string_view lastAdvice;
  double enemySeenAt = 0;
  float heading = 0;  // of the ship before it was to be turned

  static inline int step = int(eTutorial::endTutorial);
  static inline engine::Ref<Tutorial> instance;
};

}  // namespace game
