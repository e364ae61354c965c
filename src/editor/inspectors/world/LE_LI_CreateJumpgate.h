// The panel of a new jump gate. One set of buttons changes its price or its progress, whichever was tapped last.
#pragma once

#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "logic/actions/world/A_CreateJumpgate.h"

namespace game {

class LE_LI_CreateJumpgate : public LogicEditorInspectorOf<A_CreateJumpgate> {
  BEHAVIOUR(LE_LI_CreateJumpgate, LogicEditorInspector)

 public:
  enum class AddMode { None, Price, Percent };

  void Furnish(const Area& room);
  void ChangeLocation();
  void ChooseNation();
  void SetNation(eNation chosen);
  void SetMode(AddMode wanted);
  void Add(int amount);

 private:
  struct ModeRow {
    void Show(const std::string& text, bool isChosen) const;

    Ref<CloudSave_Checkbox> choice;
    Ref<Text3D> value;
  };

  ModeRow FurnishMode(Area& area, const std::string& caption, AddMode chosen);
  void Prepare() override { mode = AddMode::None; }
  void Repaint() override;
  void SetLocation(const std::string& id);

  ValueRow location, nation;
  ModeRow price, percent;
  StepRows steps;
  AddMode mode = AddMode::None;
};

}  // namespace game
