// Shows a text of the story once the dialogue box is free. When the player has read it, the game is saved and the story
// goes on.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"
#include "scene/Routine.h"

namespace game {

class A_Dialoque : public LogicAction, public ILogicNodeSerializable, public ILogicIdentifiable, public ILogicClonable {
  LOGIC_ACTION(A_Dialoque, LogicAction)

 public:
  std::string textID;
  std::string label;  // what the editor shows for it

  void LogicAction_Execute() override { Begin(textID); }
  static void Begin(const std::string& text);

  std::string Save() const override { return textID; }
  void Load(std::string_view save) override { textID = save; }
  std::string GetIdentifying() const override { return label; }
  void SetIdentifying(const std::string& text) override { label = text; }
  std::string GetID() const override { return textID; }
  void SetID(const std::string& id) override { textID = id; }
  std::string GetPID() const override { return ""; }
  std::string GetName() const override;  // the text without the line that names the speaker
  void SetName(const std::string&) override {}
  void Removed() override;
  void CloneFrom(const ILogicEntity& other) override;

 protected:
  static void GoOn(const char* logLine);

 private:
  static engine::Routine Tell(std::string text);
};

}  // namespace game
