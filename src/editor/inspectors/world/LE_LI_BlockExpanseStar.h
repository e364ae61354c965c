// The panel that closes a star system to the nations' expansion, or opens it. The system is picked on the galaxy's map.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "logic/actions/world/A_BlockExpanseStar.h"

namespace game {

class LE_LI_BlockExpanseStar : public LogicEditorInspectorOf<A_BlockExpanseStar> {
  BEHAVIOUR(LE_LI_BlockExpanseStar, LogicEditorInspector)

 public:
  void Furnish(const Area& room);
  void ChooseStar();
  void StarClicked(const std::string& ssId);
  void StateChanged(bool state);

 private:
  void Repaint() override;

  ValueRow star;
  SwitchRow block;
};

}  // namespace game
