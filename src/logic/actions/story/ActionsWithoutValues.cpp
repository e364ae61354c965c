// Campaign actions that hold nothing but their effect. They are made by their names, so nobody needs to see them.
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/SceneName.h"
#include "economy/hangar/RefuelAll.h"
#include "economy/hangar/ReloadAmmo.h"
#include "economy/hangar/RepairAll.h"
#include "flight/hud/Tutorial.h"
#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicManager.h"
#include "quests/jobs/Quest.h"
#include "quests/story/QuestLog.h"
#include "state/player/Player.h"
#include "universe/expansion/ExpanseModule.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {

class A_FinishCampaign : public LogicAction {
  LOGIC_ACTION(A_FinishCampaign, LogicAction)
  void LogicAction_Execute() override {
    Player::SetFinished();
    Player::Save();
    LogicManager::RunCoroutine(ShowTheEnd());
  }
  static engine::Routine ShowTheEnd() {
    while (LogicManager::HasUnreadTexts()) co_await engine::NextFrame();
    MUI_click_LoadScene_Fade::LoadScane(SceneName::finished, 1, false);
  }
};
LOGIC_KIND(A_FinishCampaign)

class A_QuestLog_ClearAll : public LogicAction {
  LOGIC_ACTION(A_QuestLog_ClearAll, LogicAction)
  void LogicAction_Execute() override { QuestLog::Reset(); }
};
LOGIC_KIND(A_QuestLog_ClearAll)

class A_EnableTutorial : public LogicAction {
  LOGIC_ACTION(A_EnableTutorial, LogicAction)
  void LogicAction_Execute() override { Tutorial::Activate(); }
};
LOGIC_KIND(A_EnableTutorial)

class A_EnableMapTutorial : public LogicAction {
  LOGIC_ACTION(A_EnableMapTutorial, LogicAction)
  void LogicAction_Execute() override { Tutorial::ActivateMap(); }
};
LOGIC_KIND(A_EnableMapTutorial)

class A_RefuelAll : public LogicAction {
  LOGIC_ACTION(A_RefuelAll, LogicAction)
  void LogicAction_Execute() override { RefuelAll::RefuelAllForFree(); }
};
LOGIC_KIND(A_RefuelAll)

class A_RepairAll : public LogicAction {
  LOGIC_ACTION(A_RepairAll, LogicAction)
  void LogicAction_Execute() override { RepairAll::RepairAllForFree(); }
};
LOGIC_KIND(A_RepairAll)

class A_ReloadAllForFree : public LogicAction {
  LOGIC_ACTION(A_ReloadAllForFree, LogicAction)
  void LogicAction_Execute() override {
    if (ReloadAmmo::NeedRelad()) ReloadAmmo::ReloadAllForFree();
  }
};
LOGIC_KIND(A_ReloadAllForFree)

class A_SetupAllFull : public LogicAction {
  LOGIC_ACTION(A_SetupAllFull, LogicAction)
  void LogicAction_Execute() override {
    RepairAll::RepairAllForFree();
    RefuelAll::RefuelAllForFree();
    ReloadAmmo::ReloadAllForFree();
  }
};
LOGIC_KIND(A_SetupAllFull)

class A_DisableStationJobs : public LogicAction {
  LOGIC_ACTION(A_DisableStationJobs, LogicAction)
  void LogicAction_Execute() override { Quest::trans = Quest::security = Quest::syndicate = false; }
};
LOGIC_KIND(A_DisableStationJobs)

class A_ShowWormholes : public LogicAction {
  LOGIC_ACTION(A_ShowWormholes, LogicAction)
  void LogicAction_Execute() override { SpaceMap::ShowWormholes(); }
};
LOGIC_KIND(A_ShowWormholes)

class A_HideWormholes : public LogicAction {
  LOGIC_ACTION(A_HideWormholes, LogicAction)
  void LogicAction_Execute() override { SpaceMap::HideWormholes(); }
};
LOGIC_KIND(A_HideWormholes)

class A_EnableAutoExpanse : public LogicAction {
  LOGIC_ACTION(A_EnableAutoExpanse, LogicAction)
  void LogicAction_Execute() override { ExpanseModule::Enable(); }
};
LOGIC_KIND(A_EnableAutoExpanse)

class A_DisableAutoExpanse : public LogicAction {
  LOGIC_ACTION(A_DisableAutoExpanse, LogicAction)
  void LogicAction_Execute() override { ExpanseModule::Disable(); }
};
LOGIC_KIND(A_DisableAutoExpanse)

}  // namespace game
