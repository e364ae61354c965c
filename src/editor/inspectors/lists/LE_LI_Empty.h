// The panel of a node that has nothing to edit: it says what the node does.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"

namespace game {

class LE_LI_Empty : public LogicEditorInspector {
  BEHAVIOUR(LE_LI_Empty, LogicEditorInspector)

 public:
  void Furnish(const Area& room) { Explain(Frame(room), Letters::row); }
  using LogicEditorInspector::Show;
  void Show(Passed entity) override;  // the node
};

}  // namespace game
