// The panel that sends a fleet to another one, to a station or to a gate.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "editor/inspectors/lists/ListColumn.h"
#include "logic/actions/fleets/A_SendFleet.h"

namespace game {

class LE_LI_SendFleet : public LogicEditorInspectorOf<A_SendFleet> {
  BEHAVIOUR(LE_LI_SendFleet, LogicEditorInspector)

 public:
  void Furnish(const Area& room);

 private:
  void Prepare() override;
  void Repaint() override;
  void BuildFrom();
  void BuildTo();
  void SelectFrom(const std::string& id);
  void SelectTo(const std::string& id);

  PlainColumn from;
  TabbedColumn to;
};

}  // namespace game
