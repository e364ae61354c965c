// The panel that takes a ware from the player's ships.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "logic/actions/trade/A_RemovePlayerCargo.h"

namespace game {

class LE_LI_RemoveCargo : public LogicEditorInspectorOf<A_RemovePlayerCargo> {
  BEHAVIOUR(LE_LI_RemoveCargo, LogicEditorInspector)

 public:
  void Furnish(const Area& room);
  void ChooseWare();
  void SetWare(int idx);
  void Add(int amount);

 private:
  void Repaint() override;

  ValueRow ware;
  NumberRows count;
};

}  // namespace game
