// The end of a chapter, which lets the next one begin.
#pragma once

#include "logic/runtime/LogicAction.h"
#include "logic/runtime/LogicEditorFacets.h"

namespace game {

class A_EndChapter : public LogicAction,
                     public ILogicNodeSerializable,
                     public ILogicNodeIdentifying,
                     public ILogicNodePicker {
  LOGIC_ACTION(A_EndChapter, LogicAction)

 public:
  std::string ID;  // of its A_BeginChapter

  void LogicAction_Execute() override;

  std::string Save() const override { return ID; }
  void Load(std::string_view save) override { ID = save; }
  std::string GetIdentifying() const override { return ID; }
  void SetIdentifying(const std::string& text) override { ID = text; }
  EntityKind GetPickType() const override;
};

}  // namespace game
