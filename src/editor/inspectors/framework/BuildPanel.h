// What the editor's panels are put together from: a frame at the right edge of the screen, and rows that are cut off
// the top of its area one after another. Each row is returned as what the panel needs to show a value in it:
//
//   void LE_LI_RemoveCargo::Furnish(const Area& room) {
//     Area area = Frame(room);
//     ware = BuildPanel::Choice(area, "tUI_Ware", {this, &Self::ChooseWare});
//     count = BuildPanel::Number(area, "tUI_HowMany", {this, &Self::Add}, {1, 10});
//     Explain(area);
//   }
#pragma once

#include "editor/inspectors/framework/PanelRows.h"
#include "ui/builders/Build.h"

namespace game {

class LevelEditorInspector;

struct PanelShape {
  float columns = 1;
  bool isTall = false;  // it reaches over the bar at the top of the screen
};

class BuildPanel {
 public:
  static inline const std::vector<int> kLargeSteps = {1, 10, 100, 1000};

  // A new panel, hidden. Its Furnish gets all of the screen to build itself into.
  template <class Panel>
  static Panel& Add(const Area& screen) {
    const Area room = Room(screen, Panel::StaticKind().name);
    Panel& panel = room.Object().Add<Panel>();
    panel.Furnish(room);
    return panel;
  }

  // With a title and the cross that hides the panel, on which the keys start. The area is its content's.
  static Area Frame(const Area& room, LevelEditorInspector& panel, PanelHead& head, PanelShape shape = {});
  static std::vector<Area> Columns(const Area& area);  // of a frame with two

  // Captions stand inside, at the left; an empty one leaves all room to the value.
  static ValueRow Choice(Area& area, const std::string& caption, const Press& press);  // a button
  static ValueRow Value(Area& area, const std::string& caption);                       // only to be read
  static ValueRow Cycle(Area& area, const std::string& caption, const Press& previous, const Press& next);
  static NameRow NameField(Area& area, const Callback<const std::string&>& changed);
  static CloudSave_Checkbox& Switch(Area& area, const std::string& text, const Callback<bool>& changed);
  static SwitchRow Switch(Area& area, const Callback<bool>& changed);
  // Buttons for each step up and down.
  static StepRows Steps(Area& area, const Callback<int>& add, const std::vector<int>& steps);
  static NumberRows Number(Area& area, const std::string& caption, const Callback<int>& add,
                           const std::vector<int>& steps);  // a value with its steps
  // Fills the area. Its rows send the press with their index; `icon` is the sign at their right end.
  static RowList List(const Area& area, const Press& press, const std::string& icon = "");

  static RowList BareList(const Area& area, const Press& press);  // its rows are empty: fill their Face()
  static void AddButton(Area& area, const std::string& text, const Press& press);  // below a list

  // For labels and paragraphs of Build. A label that would get too small takes a second line.
  static void Write(Text3D& label, const std::string& text);

 private:
  static Area Room(const Area& screen, std::string_view name);
};

}  // namespace game
