// The docked base's menu: lets the campaign react to the arrival, and pays out credits from adverts once no window is
// in the way.
#pragma once

#include "ui/common/Common.h"

namespace game {

struct ShowWhenScriptConditionResult;

class BaseMenu : public Behaviour {
  BEHAVIOUR(BaseMenu, Behaviour)

 public:
  static bool IsOpenedAnyBaseWindow() { return instance && instance->openedBaseWindowsCounter > 0; }
  static void IncreaseOpenedBaseWindows();
  static void DecreaseOpenedBaseWindows();
  void Condition_IsTutorialFinished(ShowWhenScriptConditionResult& result);

  void OnCreate() override;
  void OnStart() override { Run(StepCampaign()); }
  void OnFrame() override;
  void OnPutAway() override;

  static inline Ref<BaseMenu> instance;

  Ref<SceneObject> menuWindow;
  Ref<SceneObject> buttonMenuLeaderboard;

 private:
  static bool HasLeaderboard();
  Routine StepCampaign();
  void PayOfferWallCredits();

  int openedBaseWindowsCounter = 0;
  double checkOfferWallTime = 0;
};

}  // namespace game
