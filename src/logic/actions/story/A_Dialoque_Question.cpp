/*
 * Asks a question in a coroutine, activates the node that belongs to the answer and then lets GoOn
 * save and step the story. In the editor, the answers follow the order of the node's edges, and
 * that order can be restored from the answers. Stored answers go through NumberOf before they are
 * used as node numbers.
 */
#include "logic/actions/story/A_Dialoque_Question.h"

#include "editor/graph/model/LogicHelper.h"
#include "logic/actions/story/A_Node_Activate.h"
#include "logic/campaigns/Campaign.h"
#include "logic/files/LogicFields.h"
#include "logic/runtime/LogicIcons.h"
#include "logic/runtime/LogicManager.h"
#include "logic/runtime/LogicNode.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Question.h"

namespace game {

LOGIC_KIND(A_Dialoque_Question)

void A_Dialoque_Question::LogicAction_Execute() {
  // A count and not a flag, so the question stays open if it is asked again before the first
  // answer.
  ++asked;
  LogicManager::RunCoroutine(Ask());
}

// Ends with the logic manager, before the nodes and this action go.
engine::Routine A_Dialoque_Question::Ask() {
  // As the story's texts are, or it would be asked before those that it follows.
  const bool agreed = co_await Question(Campaign::GetDialogueText(textID), Question::plain, &Mission::HasMoreToShow);
  // Lowered before GoOn, so this round no longer counts as open when the game is saved.
  --asked;
  const int chosen = agreed ? activateNodeYes : activateNodeNo;
  // An answer without a node activates nothing, but the story still goes on.
  if (const LogicNodePtr node = chosen != 0 ? LogicManager::GetNode(NumberOf(chosen)) : nullptr) node->Activate();
  GoOn("Game: after dialogue2->Save");
}

void A_Dialoque_Question::LogicAction_CheckData() const {
  A_Node_Activate::CheckNode(NumberOf(activateNodeYes));
  A_Node_Activate::CheckNode(NumberOf(activateNodeNo));
}

std::string A_Dialoque_Question::Save() const {
  return JoinFields(';', textID, activateNodeYes, activateNodeNo);
}
void A_Dialoque_Question::Load(std::string_view save) {
  ReadFields(save, ';', textID, activateNodeYes, activateNodeNo);
}

std::string A_Dialoque_Question::GetIdentifying() const {
  return JoinFields(':', activateNodeYes, activateNodeNo);
}
void A_Dialoque_Question::SetIdentifying(const std::string& text) {
  ReadFields(text, ':', activateNodeYes, activateNodeNo);
}

void A_Dialoque_Question::LinkAnswers(const std::vector<int>& next) {
  int& yes = activateNodeYes;
  int& no = activateNodeNo;
  if (next.empty()) {
    yes = no = 0;
  } else if (next.size() == 2) {
    // Position decides here: edges to 0 and 7 give yes the value -1 and no the value 7.
    yes = AnswerFor(next[0]);
    no = AnswerFor(next[1]);
  } else if (yes == no && yes != 0) {  // a single edge for both
    yes = no = AnswerFor(next[0]);
  } else {
    // The answer already set, yes before no, takes the first edge, and the other is cleared if its
    // number is not among the edges. With yes 0, no 5 and a single edge to 8, no becomes 8 and yes
    // stays 0.
    int& first = yes != 0 ? yes : no;
    int& second = yes != 0 ? no : yes;
    if (std::ranges::count(next, second) == 0) second = 0;
    first = AnswerFor(next[0]);
  }
}

void A_Dialoque_Question::LinkDataViaConnections() {
  if (Node) LinkAnswers(LogicHelper::GetSuccessorIds(*Node));
}

void A_Dialoque_Question::FixQuestionConnectionOrder() {
  if (!Node) return;
  // No is moved first, so that yes, moved after it, ends up in front.
  for (const int answer : {activateNodeNo, activateNodeYes})
    if (answer != 0) LogicHelper::PutSuccessorFirst(*Node, NumberOf(answer));
}

engine::AnyEnum A_Dialoque_Question::GetLargeIcon() const {
  return LogicIcons::Operand::Dialog;
}
engine::AnyEnum A_Dialoque_Question::GetSmallIcon() const {
  return LogicIcons::Action::Question;
}

}  // namespace game
