// The panel of a new station, in space or on the ground: its values, its modules, and a second page that shows it.
#pragma once

#include "editor/inspectors/fleets/UnitRows.h"
#include "editor/inspectors/framework/LogicEditorInspector.h"
#include "logic/actions/fleets/LogicStation.h"

namespace game {

class StationPreview;

class LE_LI_Station : public LogicEditorInspectorOf<LogicStation> {
  BEHAVIOUR(LE_LI_Station, LogicEditorInspector)

 public:
  void Furnish(const Area& room);
  void Hide() override;

  void NextState() { TurnState(1); }
  void PrevState() { TurnState(-1); }
  void NextStyle();
  void PrevStyle();
  void SelectNation();
  void ChangeLocation();
  void NewPart();
  void AddPart(int idx);  // of the style's parts
  void RemoveModule(int idx);
  void PreviewStation();
  void ClosePreview();

 private:
  void FurnishParts(Area area);
  void Prepare() override;
  void Repaint() override;
  void Rename(const std::string& typed);
  void TurnState(int by);
  void SetNation(eNation nation);
  void SetLocation(const std::string& id);
  void ChangeStationStyle(int wanted);
  int GetTotalStyles() const { return LogicStation::GetStationStyleCount(action->StationType()); }
  int FirstPartOf(int styleNumber) const;

  Ref<SceneObject> mainWindow, previewWindow;
  UnitRows rows;
  ValueRow style;
  RowList partList;
  Ref<MUI_click_Effect> btnPreview;
  Ref<StationPreview> preview;
  int currentStyle = -1;
};

}  // namespace game
