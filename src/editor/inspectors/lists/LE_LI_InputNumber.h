// The panel of the nodes that hold one number: credits, points, hours.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"

namespace game {

class ILogicNumberPicker;

class LE_LI_InputNumber : public LogicEditorInspector {
  BEHAVIOUR(LE_LI_InputNumber, LogicEditorInspector)

 public:
  void Furnish(const Area& room);
  // `descKey` has a {0} for the number. Without a title it shows that of the node.
  using LogicEditorInspector::Show;
  LE_LI_InputNumber& Show(LogicEditorNode& edited, const std::string& title, const std::string& descKey,
                          bool mayBeNegative);
  LE_LI_InputNumber& Show(LogicEditorNode& edited, const ILogicNumberPicker& picker);
  void Add(int count);

 private:
  void Repaint() override;
  std::shared_ptr<ILogicNodeIdentifying> Element() const;
  int Value() const;

  NumberRows number;
  std::string desc;
  bool allowNegative = false;
};

}  // namespace game
