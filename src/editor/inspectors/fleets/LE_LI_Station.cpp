/*
 * Edits a LogicStation on a main page and shows it put together on a second page over the same
 * area. The modules are eShip values in action->segments, and those of one style form an unbroken
 * range that GetStationParts() gives. currentStyle selects that range for new modules and for a
 * change of style, so Prepare() sets it before the author can press a thing. Changes go into the
 * action, and Repaint() draws the rows and the list of modules from it.
 */
#include "editor/inspectors/fleets/LE_LI_Station.h"

#include "editor/inspectors/fleets/StationPreview.h"
#include "editor/inspectors/lists/LE_LI_CustomList.h"
#include "editor/inspectors/lists/Pickers.h"
#include "editor/map/LevelEditorLocationChooser.h"
#include "graphics/Text3D.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/windows/WindowItem.h"
#include "universe/galaxy/SpaceLocation.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_Station) {
  table.Operation<&LE_LI_Station::RemoveModule>("RemoveModule");
}

void LE_LI_Station::Furnish(const Area& room) {
  const Area area = Frame(room, {.columns = 2});
  mainWindow = Build::Spot(area, "Main page");
  std::vector<Area> columns = BuildPanel::Columns(area.On(*mainWindow));
  // The rows and the style are cut from the top of the first column, one after the other, and the
  // preview button from its bottom.
  rows = UnitRows::Furnish(columns[0], {this, &Self::Rename}, {this, &Self::ChangeLocation},
                           {this, &Self::SelectNation}, {this, &Self::PrevState}, {this, &Self::NextState});
  style = BuildPanel::Cycle(columns[0], "tUI_Style", {this, &Self::PrevStyle}, {this, &Self::NextStyle});
  const float buttonHeight = Theme::Get().sizes.row;
  btnPreview =
      Build::Button(columns[0].Bottom(buttonHeight), {"tUI_View", "window/show"}, {this, &Self::PreviewStation});
  FurnishParts(columns[1]);

  previewWindow = Build::Spot(area, "Preview page");
  const Area page = area.On(*previewWindow);
  preview = StationPreview::Create(page);
  const Area corner = page.Inside(0.12f).At({-1, -1}, {2.6f, buttonHeight});
  const Area back = corner.On(Build::Spot(corner, "Over the picture"));
  Build::Button(back, {"tUI_Back", "window/back"}, {this, &Self::ClosePreview}).Object().Add<MUI_backButton>();
  previewWindow->SetActive(false);
}

void LE_LI_Station::FurnishParts(Area area) {
  BuildPanel::AddButton(area, "tUI_AddModule", {this, &Self::NewPart});
  // The list gets no press, so its rows are not buttons themselves and the delete button inside
  // can take the tap.
  partList = BuildPanel::BareList(area, {});
  Area line = partList.Face();
  WindowItem& row = *partList.rowTemplate;
  row.objects = {Build::IconButton(line.Right(line.Height()), "window/delete", {*this, "RemoveModule", 0}).Object()};
  // This strip is cut off and dropped, as a margin before the name.
  line.Left(0.12f);
  row.textMeshes = {Build::Label(line, "")};
}

void LE_LI_Station::Prepare() {
  ClosePreview();
  rows.name.Show(action->fleetName);
  // A negative answer counts as style 0, so that currentStyle always names a range here.
  currentStyle = std::max(LogicStation::GetStationStyle(*action), 0);
}

void LE_LI_Station::Repaint() {
  rows.Show(*action, UnitRows::PlaceOf(*action));
  // Style 0 is shown as A, style 2 as C.
  style.Show(std::string(1, char('A' + currentStyle)));
  btnPreview->SetEnabled(!action->segments.empty());
  partList.Fill(int(action->segments.size()), [this](int idx, const WindowItem& row) {
    BuildPanel::Write(*row.textMeshes[0], LogicStation::GetStationPartName(int(action->segments[size_t(idx)])));
  });
}

void LE_LI_Station::Hide() {
  // Closing the preview first takes its studio down, and the panel opens on the main page next
  // time.
  ClosePreview();
  LogicEditorInspector::Hide();
}

void LE_LI_Station::Rename(const std::string& typed) {
  if (typed.empty()) return rows.name.MarkInvalid(false);  // a station keeps its name until it has another
  if (action && rows.Rename(*action, typed)) SetDirty(NodeDirtyFlags::Name);
}

void LE_LI_Station::TurnState(int by) {
  UnitRows::TurnState(*action, by);
  Changed();
}

void LE_LI_Station::SelectNation() {
  Pickers::Nation(*this, action->nation, {this, &Self::SetNation});
}

void LE_LI_Station::SetNation(eNation nation) {
  action->nation = nation;
  Changed();
}

void LE_LI_Station::ChangeLocation() {
  const bool isOnGround = action->StationType() == LogicStation::Type::Ground;
  // The kind of station is copied into the check, which the picker holds after this method has
  // returned. A ground station is refused just wormholes; one in space is also refused places with
  // a surface, unless they are clouds.
  const auto suits = [isOnGround](const SpaceLocation& place) {
    return !place.IsWormhole() && (isOnGround || !place.HasSurface() || place.IsCloud());
  };
  Pickers::Place(
      *this, action,
      {suits, "tPickErrStationLocType", &LevelEditorLocationChooser::FilterSingleSpaceItem, "tPickErrStationOnlyOne"},
      {this, &Self::SetLocation});
}

void LE_LI_Station::SetLocation(const std::string& id) {
  action->createAtLocation = id;
  Repaint();  // the chooser reports the change itself
}

void LE_LI_Station::NextStyle() {
  ChangeStationStyle((LogicStation::GetStationStyle(*action) + 1) % GetTotalStyles());
}

void LE_LI_Station::PrevStyle() {
  const int now = LogicStation::GetStationStyle(*action);
  // Goes round at the lower end: with three styles, 0 leads to 2, and 2 leads to 1.
  ChangeStationStyle((now < 1 ? GetTotalStyles() : now) - 1);
}

int LE_LI_Station::FirstPartOf(int styleNumber) const {
  return int(LogicStation::GetStationParts(action->StationType(), styleNumber).start);
}

// Each module becomes its like in the other style. One of a third style, which only a file can hold, stays.
void LE_LI_Station::ChangeStationStyle(int wanted) {
  if (wanted == currentStyle) return;
  // Read before currentStyle changes, as it is the range the modules are in now. A module keeps
  // its distance from the start: if the old range starts at 200 and the wanted one at 220, 203
  // becomes 223. So the styles have to list their modules in the same order.
  const ShipsManager::GroupKey old = LogicStation::GetStationParts(action->StationType(), currentStyle);
  for (eShip& part : action->segments)
    if (part >= old.start && part <= old.end) part = eShip(int(part) - int(old.start) + FirstPartOf(wanted));
  currentStyle = wanted;
  Changed();
}

void LE_LI_Station::NewPart() {
  auto* const list = Find<LE_LI_CustomList>();
  if (!list) return;
  // Both ends belong to the range. The names are pushed in its order, so the index of a name is
  // the module's distance from range.start, which isOffered and AddPart() rely on.
  const ShipsManager::GroupKey range = LogicStation::GetStationParts(action->StationType(), currentStyle);
  std::vector<std::string> names;
  for (int part = int(range.start); part <= int(range.end); ++part)
    names.push_back(LogicStation::GetStationPartName(part));
  // A station that can be docked at already is offered no further module with a hangar.
  const auto isOffered = [first = int(range.start), hasHangar = action->IsDockable()](int idx) {
    return !hasHangar || !ShipsManager::HasHangar(eShip(first + idx));
  };
  Hide();
  list->Show(std::move(names), "tChooseStationPart", isOffered, ListOrder::byName);
  list->onSelect = {this, &Self::AddPart};
  Pickers::ReturnTo(*this, *list);
}

void LE_LI_Station::AddPart(int idx) {
  // The index must count the names as NewPart() pushed them, not as the list sorts them: 0 is the
  // first module of the style.
  action->segments.push_back(eShip(FirstPartOf(currentStyle) + idx));
  Changed();
  partList.ShowRow(int(action->segments.size()) - 1);
}

void LE_LI_Station::RemoveModule(int idx) {
  // The cast turns a negative index into a huge one, so this refuses it too.
  if (size_t(idx) >= action->segments.size()) return;
  action->segments.erase(action->segments.begin() + idx);
  Changed();
}

void LE_LI_Station::PreviewStation() {
  mainWindow->SetActive(false);
  previewWindow->SetActive(true);
  preview->Show(*action);
}

void LE_LI_Station::ClosePreview() {
  previewWindow->SetActive(false);
  mainWindow->SetActive(true);
  // StationPreview::Hide() returns at once when there is no studio, so Prepare() and Hide() may
  // call this with no preview open.
  preview->Hide();
}

}  // namespace game
