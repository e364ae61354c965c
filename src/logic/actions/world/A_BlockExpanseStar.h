// Closes a star system to the nations' expansion, or opens it again.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

class A_BlockExpanseStar : public LogicAction,
                           public ILogicNodeSerializable,
                           public ILogicNodeDisplayName,
                           public ILogicNodeDisplayIcon {
  LOGIC_ACTION(A_BlockExpanseStar, LogicAction)

 public:
  // While this is empty, execution does nothing and there is no system to name.
  std::string starID;
  // True closes the star and false opens it. A new action closes, but Load sets this from the text
  // each time, so a text without a bar makes it false.
  bool block = true;

  void LogicAction_Execute() override;

  std::string Save() const override;
  void Load(std::string_view save) override;
  std::vector<std::string> GetDisplayName() const override;
  engine::AnyEnum GetLargeIcon() const override;
  engine::AnyEnum GetSmallIcon() const override;
};

}  // namespace game
