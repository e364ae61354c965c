// The testers' toolbox: recognises tester accounts, holds the cheats that other subsystems ask for, and takes pictures
// of the game in all sizes and languages.
#pragma once

#include <string>
#include <vector>

#include "quests/jobs/QuestFactory.h"
#include "scene/Behaviour.h"

namespace engine {
class Renderer;
}

namespace game {

class TestingHelper : public engine::Behaviour {
  BEHAVIOUR(TestingHelper, Behaviour)

 public:
  static bool IsTesterAccountLoggedIn();

  void KillEnemies();
  void ReloadAll();     // repairs, refuels and rearms the player's ships
  void TestResetAll();  // deletes all that was ever stored, and quits

  void HideUI(bool hide);
  void HideCrosshair(bool hide) { HideObject(crosshair, hide); }
  void HideCrosshairAim(bool hide) { HideObject(crosshairAim, hide); }
  bool IsUIHidden() const { return uiHidden; }
  bool AreObjectsIconsHidden() const { return objectsIconsHidden; }
  bool IsCurrentPlaneHidden() const { return currentPlaneHidden; }
  bool IsShowingOnlyPlane() const { return showOnlyPlane; }
  bool IsShowingOnlyPlaneShadow() const { return showOnlyPlaneShadow; }
  bool IsShowOnlyPlaneName() const { return showOnlyPlaneName; }
  bool IsCurrentPlaneStopped() const { return planeStopped; }
  bool GetOverheatingDisabled() const { return overheatingDisabled; }
  float GetPlaneSpeedMul() const { return planeSpeedMul; }
  float GetPlaneAccelerateMul() const { return planeAccelerateMul; }
  static QuestFactory::QType GetForceQuestType() { return instance ? instance->forceQuest : QuestFactory::QType::num; }

  // The wish is noted, but the game's cameras are never moved.
  void SetEditCameraOffset(bool on) { editCameraOffset = on; }
  static bool IsEditCameraOffset() { return false; }
  engine::Vec3 GetCameraOffset() const { return engine::Vec3(0); }
  engine::Vec3 GetCameraRotation() const { return engine::Vec3(0); }

  void PrepareScreenShotNum(bool allRes);
  void TakeScreenshot();
  void NextResolution();
  engine::Routine TakeScreenshotAllRes();
  void SwitchShowOnlyPlane(bool only, bool shadow);  // in the hangar

  void OnCreate() override;
  void OnDestroy() override;
  void OnQuit() override;

  bool immortal = false;     // the player's side takes no damage
  bool superStrong = false;  // enemies take a lot of it
  bool showFPS = false;
  bool dontUseColorSetup = false;
  bool objectsIconsHidden = false;
  // No control sets these: a developer does, in code or in a debugger. The game reads only `forceQuest` so far.
  bool currentPlaneHidden = false, planeStopped = false, overheatingDisabled = false, showOnlyPlaneName = false;
  float planeSpeedMul = 1, planeAccelerateMul = 1;
  QuestFactory::QType forceQuest = QuestFactory::QType::num;  // num: none

  static inline engine::Ref<TestingHelper> instance;

 private:
  struct Hidden {
    const char* name;
    bool isHidden = false;
    engine::Ref<engine::SceneObject> object = {};
  };
  void HideObject(Hidden& what, bool hide);
  engine::Routine ResetAll();
  engine::Routine TakeBothScreenshots();
  void HideAll(bool hide);
  void SetTestResolution(int index);
  std::string ScreenshotName() const;

  static inline bool wasTesterAccountLoggedIn = false;

  bool uiHidden = false;
  bool editCameraOffset = false;
  int screenNum = 0;
  bool showOnlyPlane = false, showOnlyPlaneShadow = false;
  std::vector<engine::Ref<engine::SceneObject>> hiddenUI;
  Hidden crosshair{"Crosshair"}, crosshairAim{"CrosshairAim"};
  engine::Color defCameraColor{0, 0, 0, 1};
  std::vector<engine::Ref<engine::Renderer>> onlyPlaneHiddenRenderers;
};

}  // namespace game
