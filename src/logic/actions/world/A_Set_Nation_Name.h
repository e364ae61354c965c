// Gives a nation a name of the campaign's own.
#pragma once

#include "logic/files/SavedEnum.h"
#include "logic/runtime/LogicAction.h"

namespace game {

// The nation is the identity here: ID and identifying text are the same, so SetID changes which
// nation is renamed and never the name.
class A_Set_Nation_Name : public LogicAction, public ILogicNodeSerializable, public ILogicIdentifiable {
  LOGIC_ACTION(A_Set_Nation_Name, LogicAction)

 public:
  // A new action renames the player's own nation until another is chosen.
  SavedEnum<eNation> nation = eNation::player;
  std::string nationName;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::string GetIdentifying() const override;
  void SetIdentifying(const std::string& text) override;
  std::string GetID() const override { return GetIdentifying(); }
  void SetID(const std::string& id) override { SetIdentifying(id); }
  std::string GetPID() const override;
  // The editor's name for this entity is the very name that the nation will get, so renaming the
  // one changes the other.
  std::string GetName() const override { return nationName; }
  void SetName(const std::string& name) override { nationName = name; }
};

}  // namespace game
