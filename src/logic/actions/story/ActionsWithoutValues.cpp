/*
 * Carries out campaign actions that need no values, mostly by one call into the system concerned.
 * The service actions let the mechanic speak only if a call reports that something was done. The
 * end of the campaign takes longer: its coroutine saves, waits until nothing is left to read,
 * answer, show or load, saves again and then loads the last scene.
 */
#include "logic/actions/story/ActionsWithoutValues.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "economy/hangar/RefuelAll.h"
#include "economy/hangar/ReloadAmmo.h"
#include "economy/hangar/RepairAll.h"
#include "flight/hud/Tutorial.h"
#include "logic/campaigns/DialogueScript.h"
#include "logic/runtime/LogicManager.h"
#include "logic/runtime/LogicNode.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/jobs/Quest.h"
#include "quests/story/QuestLog.h"
#include "state/player/Player.h"
#include "universe/expansion/ExpanseModule.h"
#include "universe/galaxy/SpaceMap.h"

namespace game {
namespace {

// Several texts of one speaker as a single one.
std::string InOneBreath(const std::vector<const char*>& keys) {
  // Only the first line's head is kept. Heads A and A with the bodies x and y give A, x and y,
  // each on its own line.
  std::string script;
  for (const char* const key : keys)
    for (const DialogueScript::Line& line : DialogueScript::Read(Trl::Get(key)))
      script += (script.empty() ? line.head : "") + "\n" + line.body;
  return script;
}

// He waits for the enemies to be in sight, like the story's own texts, or he would speak before them.
engine::Routine LetMechanicSay(std::string script) {
  co_await engine::Until([] { return !Mission::HasMoreToShow(); });
  Dialogue::Show(script);
}

void TellOfService(const std::vector<const char*>& done) {
  // With nothing done he stays silent. The text goes in by value, so the coroutine still has it
  // after this function has returned.
  if (!done.empty()) LogicManager::RunCoroutine(LetMechanicSay(InOneBreath(done)));
}

}  // namespace

LOGIC_KIND(A_FinishCampaign)
void A_FinishCampaign::LogicAction_Execute() {
  // Both marks are set before the coroutine starts, so its first save comes after them.
  LogicManager::SetEndIsDue(true);
  Player::SetFinished();
  LogicManager::RunCoroutine(ShowTheEnd());
}

engine::Routine A_FinishCampaign::ShowTheEnd() {
  co_await engine::NextFrame();  // what the same step still tells, asks or gives comes first, and into the save
  Player::Save();
  // All four conditions must hold at the same moment, so a question that follows the last text
  // still holds back the end.
  co_await engine::Until([] {
    return !LogicManager::HasUnreadTexts() && !MUI_click_LoadScene_Fade::IsLoading() && !Mission::HasMoreToShow() &&
           std::ranges::none_of(LogicManager::GetNodes(), &LogicNode::WaitsForAnswer);
  });
  Player::Save();  // with what came of the last answer
  MUI_click_LoadScene_Fade::LoadScane(SceneName::finished, 1, false);
}

LOGIC_KIND(A_QuestLog_ClearAll)
void A_QuestLog_ClearAll::LogicAction_Execute() {
  QuestLog::Reset();
}

LOGIC_KIND(A_EnableTutorial)
void A_EnableTutorial::LogicAction_Execute() {
  Tutorial::Activate();
}

LOGIC_KIND(A_EnableMapTutorial)
void A_EnableMapTutorial::LogicAction_Execute() {
  Tutorial::ActivateMap();
}

LOGIC_KIND(A_RefuelAll)
void A_RefuelAll::LogicAction_Execute() {
  if (RefuelAll::Refuel()) TellOfService({RefuelAll::kRefueled});
}

LOGIC_KIND(A_RepairAll)
void A_RepairAll::LogicAction_Execute() {
  if (RepairAll::Repair()) TellOfService({RepairAll::kRepaired});
}

LOGIC_KIND(A_ReloadAllForFree)
void A_ReloadAllForFree::LogicAction_Execute() {
  if (ReloadAmmo::Reload()) TellOfService({ReloadAmmo::kRearmed});
}

LOGIC_KIND(A_SetupAllFull)
void A_SetupAllFull::LogicAction_Execute() {
  std::vector<const char*> done;
  // Each service runs whatever the others report. The order here is also the order in which he
  // tells of them.
  if (RepairAll::Repair()) done.push_back(RepairAll::kRepaired);
  if (RefuelAll::Refuel()) done.push_back(RefuelAll::kRefueled);
  if (ReloadAmmo::Reload()) done.push_back(ReloadAmmo::kRearmed);
  TellOfService(done);
}

LOGIC_KIND(A_DisableStationJobs)
void A_DisableStationJobs::LogicAction_Execute() {
  // Clears the three flags and nothing else; unlike A_SetPlayerPosition, it does not call
  // Quest::Cancel for an active job.
  Quest::trans = Quest::security = Quest::syndicate = false;
}

LOGIC_KIND(A_ShowWormholes)
void A_ShowWormholes::LogicAction_Execute() {
  SpaceMap::ShowWormholes();
}

LOGIC_KIND(A_HideWormholes)
void A_HideWormholes::LogicAction_Execute() {
  SpaceMap::HideWormholes();
}

LOGIC_KIND(A_EnableAutoExpanse)
void A_EnableAutoExpanse::LogicAction_Execute() {
  ExpanseModule::Enable();
}

LOGIC_KIND(A_DisableAutoExpanse)
void A_DisableAutoExpanse::LogicAction_Execute() {
  ExpanseModule::Disable();
}

}  // namespace game
