// Runs a flight: chooses the place from where the player is, has the fleets there turned into squadrons, brings in the
// player's ships, and judges the tasks until the fight is won or lost. A victory is saved, and the scene stays.
#pragma once

#include <string>
#include <vector>

#include "combat/squadrons/Task.h"
#include "state/player/Handles.h"
#include "ui/common/Common.h"
#include "universe/galaxy/SpaceLocation.h"

namespace game {

class PlaneBody;
struct ShowWhenScriptConditionResult;

class Mission : public Behaviour {
  BEHAVIOUR(Mission, Behaviour)

 public:
  // About the enemies that must be destroyed, those of later waves included.
  static int GetTargetsCount();
  static bool IsAnyEnemyAlive();  // may be a second behind
  static bool AreInterceptorsPresent();
  static std::vector<eShip> GetEnemyShipsIDList();

  // The story waits, to speak of what the player sees: the first wave takes some seconds, and the last enemy's end.
  // Once the flight is lost, it waits for the next try.
  static bool HasMoreToShow();
  static bool ShowsFall();
  static void OnShipFell(const PlaneBody& ship);

  // True at once, while `gameOver` comes a second later. From then on nothing may be saved: no victory, no docking and
  // no jump.
  static bool IsShipLost();
  static void UpdateQuestLog();
  static void PrepareGameOver();  // the flown ship is lost: nothing is judged any more
  static void GameOver();         // shows it

  struct Site {
    eLocation kind = eLocation::space;
    bool hasAtmosphere = false;
  };
  static Site FindSite();  // where the player is

  void Condition_IsBaseGoldReward(ShowWhenScriptConditionResult& result);
  void OnClickTestKillAllEnemies();
  void OnClickTestKillTaskEnemies() { OnClickTestKillAllEnemies(); }

  void OnCreate() override;
  void OnStart() override { Run(Begin()); }
  void OnFrame() override;
  void OnDestroy() override;

  Ref<Text3D> goalText;             // score, quest log or the number of targets
  Ref<Text3D> failText;             // on the failure screen
  Ref<SceneObject> failButton;      // opens the failure screen on "Click"
  Ref<SceneObject> hiddenUIWindow;  // closed when the fight ends

  static inline Ref<Mission> instance;
  static inline bool startFromHangar = false;
  static inline bool hasAtmosphere = false;
  static inline bool gameOver = false;

 private:
  Routine Begin();
  void BuildSite();
  Routine SpawnPlayerPlanes();
  static PlaneBody* SpawnPlayerPlane(const PlayerShipPtr& pp, Vec3 pos, float heading);

  void Idle();
  eTaskResult Evaluate();
  void EndMission();
  Routine MissionFailed();
  Routine ShowFall();
  void ShowFailure(const std::string& why);
  void CancelHiddenUiMode();

  static std::string GetScoreText();
  void InitObjectives();
  void ShowObjectives();
  void HideObjectives();
  void ShowQuestLog();
  void WriteGoal(const std::string& text, Color colour);

  bool hasTakenOff = false;  // the player has been given a ship
  bool isLost = false;       // and the player was told
  bool stopObjectives = false;
  bool runIdle = false;  // the tasks are being judged
  double idleTime = 0;   // of the next judgement
  double showObjectiveTime = 0;
  double enemiesTime = 0;                   // when their first wave is there
  double fallTime = 0;                      // until when the last enemy's fall is shown, and the victory heard
  std::string reason;                       // of the failure
  static inline int objectiveEnemies = -1;  // as last counted; -1: not yet
};

}  // namespace game
