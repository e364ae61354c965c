// The editor's catalogue of ships: one group at a time as a list, the selected ship as a turning model, and its count
// or the number of its model. Whoever opens it sets the callbacks after Show; each fires once.
#pragma once

#include <functional>
#include <optional>

#include "editor/EditorControls.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "universe/ships/eShip.h"

namespace game {

class ShipPreview;

class LevelEditorFleetShipDrawer : public LevelEditorInspector {
  BEHAVIOUR(LevelEditorFleetShipDrawer, LevelEditorInspector)

 public:
  using FilterShip = std::function<bool(eShip)>;  // whether it is listed; none lists all

  void Furnish(const Area& screen);
  using LevelEditorInspector::Show;
  void Show() override;  // with the ships of fleets, unfiltered, and without callbacks
  void ShowOnlyPlayerShips();
  void SetFilter(FilterShip filter);
  bool BeginWith(eShip ship);       // selects it, unless it is of another mode
  void SetCurrentShip(eShip ship);  // the one that is edited
  void SetCount(int count);
  void SetPresetID(int id);
  void ShowCountPanel();

  void ChangeGroup(int order);  // by so many; 0 builds the list anew
  int GetTotalGroups() const { return int(groups.size()); }
  void SelectShip(int idx);  // of the group's ships, listed or not
  void PrevPreset(int count) { SetPresetID(std::max(1, presetId - count)); }
  void NextPreset(int count);
  void AddCount();
  void SubCount();
  void Select();
  void RemoveCurrent();

  void OnLateFrame() override;

  Callback<eShip> onSelect, onDelete;
  Callback<int> onPresetChanged, onCountChanged;

 private:
  struct Group {
    std::string title;
    std::vector<eShip> ships;
  };

  void FurnishChoice(Area area);
  void FurnishNumbers(const Area& row);
  void GroupModels(bool ofPlayers);
  void BuildRows();
  void ChooseShip(int idx);
  std::optional<eShip> SelectedShip() const;
  void Repaint();

  Stepper category;
  Ref<MUI_ClippedScroll> scroll;
  Ref<ShipPreview> preview;
  Ref<Text3D> shipNameTm, shipTypeTm, bigShipPresetTm, countTm;
  Ref<SceneObject> bigShipPresets, minorCountPanel;
  Ref<MUI_click_Effect> btnPresetPrev, btnPresetMorePrev, btnAddCount, btnSubCount;
  Ref<MUI_click_Effect> btnAdd, btnApply, btnRemove;  // the first two at the same place

  FilterShip filter;
  bool onlyPlayer = false;
  bool showCountPanel = false;  // whatever the group
  std::vector<Group> groups;
  std::vector<Ref<WindowItem>> rows;  // for each ship of the group; none where it is not listed
  int currentGroupId = 0;
  int currentShipIdx = -1;
  bool isChosen = false;  // by the author: else a Return in passing does not take it
  int presetId = 1;
  int shipCount = 1;
  std::optional<eShip> playerSelectedShip;
  // Whoever opens it changes group, ship and preset one after another: the model is built once, at the frame's end.
  bool isPreviewStale = false;
  Ref<WindowItem> rowToShow;
};

}  // namespace game
