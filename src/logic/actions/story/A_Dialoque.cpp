#include "logic/actions/story/A_Dialoque.h"

#include "core/services/DevLog.h"
#include "logic/campaigns/Campaign.h"
#include "logic/campaigns/LogicEditorDialogs.h"
#include "logic/runtime/LogicManager.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/DialogueQueue.h"
#include "state/player/Player.h"

namespace game {

LOGIC_KIND(A_Dialoque)

void A_Dialoque::Begin(const std::string& text) {
  LogicManager::AddUnreadText(text);
  LogicManager::RunCoroutine(Tell(text));
}

// It joins the queue only with the enemies in sight: what the player asks for in a menu must not wait behind it.
engine::Routine A_Dialoque::Tell(std::string text) {
  do {
    co_await engine::Until([] { return !Mission::HasMoreToShow(); });
    const DialogueQueue::Place place = DialogueQueue::Join();
    co_await engine::Until([&place] { return DialogueQueue::IsTurnOf(place); });
  } while (Mission::HasMoreToShow());  // the fight may have ended behind the text before this one
  Dialogue::ShowNow(Campaign::GetDialogueText(text));
  co_await engine::Until([] { return !Dialogue::IsVisible(); });
  LogicManager::RemoveUnreadText(text);
  GoOn("Game: after dialogue->Save");
}

void A_Dialoque::GoOn(const char* logLine) {
  Dialogue::CountTextOfStory();
  if (!LogicManager::IsStepping()) {  // or the actions behind an unwritten text would be missing in the save for good
    DevLog::Log(logLine);
    Player::Save();
  }
  LogicManager::StepLogic();
}

std::string A_Dialoque::GetName() const {
  const std::string text = LogicEditorDialogs::Get(textID);
  const size_t firstBreak = text.find('\n');
  if (firstBreak == std::string::npos) return "";
  std::string name = text.substr(firstBreak);
  std::ranges::replace(name, '\n', ' ');
  return name;
}

void A_Dialoque::Removed() {
  LogicEditorDialogs::Remove(textID);
}

void A_Dialoque::CloneFrom(const ILogicEntity& other) {
  if (const auto* const original = dynamic_cast<const A_Dialoque*>(&other))
    LogicEditorDialogs::Set(textID, LogicEditorDialogs::Get(original->textID));
}

}  // namespace game
