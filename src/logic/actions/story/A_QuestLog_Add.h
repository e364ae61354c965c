// Gives the player an objective. Built-in campaigns keep its text among the game's texts, others beside its id.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

// A_QuestLog_Remove picks from this kind and takes the objective off the list by the same ID, so
// the two IDs have to match.
class A_QuestLog_Add : public LogicAction,
                       public ILogicNodeSerializable,
                       public ILogicIdentifiable,
                       public ILogicNodeLiveable {
  LOGIC_ACTION(A_QuestLog_Add, LogicAction)

 public:
  std::string ID;
  // For a built-in campaign, Load fills this from the campaign's texts, since the save has the ID
  // alone.
  std::string text;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override { return ID; }
  void SetIdentifying(const std::string& newID) override { ID = newID; }
  std::string GetID() const override { return ID; }
  void SetID(const std::string& id) override { ID = id; }
  std::string GetPID() const override { return "Q"; }
  std::string GetName() const override { return text; }
  // Renaming changes the text and leaves the ID, so removals that refer to it still match.
  void SetName(const std::string& name) override { text = name; }
  LifetimeType GetLifetimeType() const override { return LifetimeType::Lifetime; }
};

}  // namespace game
