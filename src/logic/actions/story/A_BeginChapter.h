// A new chapter of the story. Its node waits until the chapter before it is finished.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

class A_BeginChapter : public LogicAction,
                       public ILogicNodeSerializable,
                       public ILogicIdentifiable,
                       public ILogicNodeLiveable {
  LOGIC_ACTION(A_BeginChapter, LogicAction)

 public:
  static constexpr const char* PID = "CH";

  std::string ID;  // "CH" and the chapter's number

  void LogicAction_Execute() override;

  std::string Save() const override { return ID; }
  void Load(std::string_view save) override { ID = save; }
  std::string GetIdentifying() const override { return ID; }
  void SetIdentifying(const std::string& text) override { ID = text; }
  std::string GetID() const override { return ID; }
  void SetID(const std::string& id) override { ID = id; }
  std::string GetPID() const override { return PID; }
  std::string GetName() const override { return ID.starts_with(PID) ? ID.substr(2) : ID; }
  void SetName(const std::string&) override {}
  LifetimeType GetLifetimeType() const override { return LifetimeType::Lifetime; }
  void Removed() override;  // its ends go with it, and later chapters move up
};

}  // namespace game
