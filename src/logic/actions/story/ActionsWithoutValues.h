// Campaign actions that hold nothing but their effect.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "scene/Routine.h"

namespace game {

// Works in two parts: the campaign is marked as finished at once, and the last scene follows later
// from a coroutine.
class A_FinishCampaign : public LogicAction {
  LOGIC_ACTION(A_FinishCampaign, LogicAction)
  void LogicAction_Execute() override;

 public:
  // Static, so the waiting coroutine holds no pointer to the action and does not depend on its
  // lifetime.
  static engine::Routine ShowTheEnd();  // once all is read and answered
};

// Resets the whole log, where A_QuestLog_Remove takes out one objective by its ID.
class A_QuestLog_ClearAll : public LogicAction {
  LOGIC_ACTION(A_QuestLog_ClearAll, LogicAction)
  void LogicAction_Execute() override;
};

class A_EnableTutorial : public LogicAction {
  LOGIC_ACTION(A_EnableTutorial, LogicAction)
  void LogicAction_Execute() override;
};

// The map has its own call, so A_EnableTutorial does not make this one.
class A_EnableMapTutorial : public LogicAction {
  LOGIC_ACTION(A_EnableMapTutorial, LogicAction)
  void LogicAction_Execute() override;
};

class A_RefuelAll : public LogicAction {
  LOGIC_ACTION(A_RefuelAll, LogicAction)
  void LogicAction_Execute() override;
};

class A_RepairAll : public LogicAction {
  LOGIC_ACTION(A_RepairAll, LogicAction)
  void LogicAction_Execute() override;
};

class A_ReloadAllForFree : public LogicAction {
  LOGIC_ACTION(A_ReloadAllForFree, LogicAction)
  void LogicAction_Execute() override;
};

// Does the work of the three actions above in one, so that the mechanic speaks once and not up to
// three times.
class A_SetupAllFull : public LogicAction {
  LOGIC_ACTION(A_SetupAllFull, LogicAction)
  void LogicAction_Execute() override;
};

class A_DisableStationJobs : public LogicAction {
  LOGIC_ACTION(A_DisableStationJobs, LogicAction)
  void LogicAction_Execute() override;
};

class A_ShowWormholes : public LogicAction {
  LOGIC_ACTION(A_ShowWormholes, LogicAction)
  void LogicAction_Execute() override;
};

class A_HideWormholes : public LogicAction {
  LOGIC_ACTION(A_HideWormholes, LogicAction)
  void LogicAction_Execute() override;
};

// Switches the same module as A_DisableAutoExpanse.
class A_EnableAutoExpanse : public LogicAction {
  LOGIC_ACTION(A_EnableAutoExpanse, LogicAction)
  void LogicAction_Execute() override;
};

class A_DisableAutoExpanse : public LogicAction {
  LOGIC_ACTION(A_DisableAutoExpanse, LogicAction)
  void LogicAction_Execute() override;
};

}  // namespace game
