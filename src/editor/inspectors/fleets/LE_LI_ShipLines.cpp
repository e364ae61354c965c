/*
 * Treats the three parallel lists of an action, ships, count and models, as one list of lines, and
 * changes them by the answers of the ship picker. The answers do not say which line they mean:
 * currentIdx does, set by ChangeShip() and AddShip() and cleared by RemoveCurrent().
 */
#include "editor/inspectors/fleets/LE_LI_ShipLines.h"

#include "base/Numbers.h"
#include "editor/inspectors/lists/Pickers.h"
#include "editor/map/LevelEditorFleetShipDrawer.h"
#include "universe/ships/ShipsManager.h"

namespace game {

namespace {

constexpr int kMostShipsInLine = 100;

bool HasModelNumber(eShip ship) {
  return ShipsManager::GetGroup(ship) != ShipsManager::Group::Minor;
}

}  // namespace

BEHAVIOUR_TABLE(LE_LI_ShipLines) {
  // FurnishLines() names this operation as text for the rows of the list, so the two strings must
  // agree.
  table.Operation<&LE_LI_ShipLines::ChangeShip>("ChangeShip");
}

void LE_LI_ShipLines::FurnishLines(Area area) {
  BuildPanel::AddButton(area, "tAddShip", {this, &Self::ShowAdd});
  lines = BuildPanel::List(area, {*this, "ChangeShip", 0}, "window/edit");
}

void LE_LI_ShipLines::DrawList(const RowList& list, const Lines& shown) {
  list.Fill(int(shown.ships.size()), [&shown](int idx, const WindowItem& row) {
    const size_t line = size_t(idx);
    const eShip ship = shown.ships[line];
    // A small ship with a count of 12 reads "×12", a big one of model 3 reads "M3".
    RowList::Write(
        row, ShipsManager::GetShipName(ship),
        HasModelNumber(ship) ? fmt::format("M{}", shown.models[line]) : fmt::format("×{}", shown.count[line]));
  });
}

bool LE_LI_ShipLines::IsBigShip() const {
  return HasCurrent() && HasModelNumber(GetLines().ships[currentIdx]);
}

void LE_LI_ShipLines::ShowAdd() {
  LevelEditorFleetShipDrawer* const drawer = Pickers::Ship(*this);
  if (!drawer) return;
  drawer->onSelect = {this, &Self::AddShip};
  drawer->onPresetChanged = {this, &Self::SetPreset};
  drawer->onCountChanged = {this, &Self::SetCount};
  drawer->SetCount(1);
  drawer->BeginWith(eShip::CI_interceptor);  // the alien one above it is for few stories
}

void LE_LI_ShipLines::ChangeShip(int idx) {
  currentIdx = size_t(idx);
  auto* const drawer = Find<LevelEditorFleetShipDrawer>();
  if (!drawer || !HasCurrent()) return;
  ShowAdd();
  // ShowAdd() has set the picker up for a new line, so its onSelect is replaced after that call;
  // otherwise a tap would add a ship instead of changing this one.
  drawer->onSelect = {this, &Self::SetShip};
  drawer->onDelete = {this, &Self::RemoveCurrent};
  const Lines all = GetLines();
  IsBigShip() ? drawer->SetPresetID(all.models[currentIdx]) : drawer->SetCount(all.count[currentIdx]);
  drawer->SetCurrentShip(all.ships[currentIdx]);
}

void LE_LI_ShipLines::AddShip(eShip ship) {
  const Lines all = GetLines();
  // The old size is the index of the new line: after three lines it is 3. All three lists grow
  // together, or the lines below would mix their values.
  currentIdx = all.ships.size();
  all.ships.push_back(ship);
  all.count.push_back(1);
  all.models.push_back(0);
  Changed();
  lines.ShowRow(int(currentIdx));
}

void LE_LI_ShipLines::SetShip(eShip ship) {
  if (!HasCurrent()) return;
  // The new ship is already written when IsBigShip() looks, so a line of 12 small ships that
  // becomes a big ship drops to a count of 1. Choosing the same ship again keeps the count.
  const bool isOther = std::exchange(GetLines().ships[currentIdx], ship) != ship;
  if (isOther && IsBigShip()) GetLines().count[currentIdx] = 1;
  Changed();
}

void LE_LI_ShipLines::SetPreset(int id) {
  if (!IsBigShip()) return;
  GetLines().models[currentIdx] = id;
  Changed();
}

void LE_LI_ShipLines::SetCount(int n) {
  if (!HasCurrent() || IsBigShip()) return;
  // A count of 0 becomes 1 and 250 becomes 100; a line goes away through RemoveCurrent() alone.
  GetLines().count[currentIdx] = std::clamp(n, 1, kMostShipsInLine);
  Changed();
}

void LE_LI_ShipLines::RemoveCurrent(eShip ship) {
  const Lines all = GetLines();
  if (!HasCurrent() || all.ships[currentIdx] != ship) return;
  // kNoLine is beyond the end of the lists, so later answers of the picker find no current line
  // and change nothing.
  const auto line = std::ptrdiff_t(std::exchange(currentIdx, kNoLine));
  all.ships.erase(all.ships.begin() + line);
  all.count.erase(all.count.begin() + line);
  all.models.erase(all.models.begin() + line);
  Changed();
}

}  // namespace game
