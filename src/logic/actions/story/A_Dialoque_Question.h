// Asks the player a question of the story, whose answer activates one of two nodes.
#pragma once

#include "logic/actions/story/A_Dialoque.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

class A_Dialoque_Question : public A_Dialoque, public ILogicNodeDisplayIcon {
  LOGIC_ACTION(A_Dialoque_Question, A_Dialoque)

 public:
  // For the node with the number 0 in the file, since 0 means none here.
  static constexpr int kFirstNode = -1;

  int activateNodeYes = 0;
  int activateNodeNo = 0;

  void LogicAction_Execute() override;
  void LogicAction_CheckData() const override;
  bool IsOpen() const { return asked > 0; }  // asked, or waiting for its turn, and not yet answered

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override;
  void SetIdentifying(const std::string& text) override;

  // Files keep the answers as edges: yes first, no second. The stored numbers only tell whose a single edge is.
  void LinkAnswers(const std::vector<int>& next);
  void LinkDataViaConnections();  // the same from the edges on the editor's canvas
  void FixQuestionConnectionOrder();
  static int AnswerFor(int node) { return node == 0 ? kFirstNode : node; }
  engine::AnyEnum GetLargeIcon() const override;
  engine::AnyEnum GetSmallIcon() const override;

 private:
  static int NumberOf(int answer) { return answer == kFirstNode ? 0 : answer; }
  engine::Routine Ask();

  int asked = 0;
};

}  // namespace game
