/*
 * Edits a list of ships in an action that the derived panel reaches through Group, Count, ShipOf,
 * Append and Erase. A tap on a row or on the add button opens the ship picker, and its answers
 * come back to AddShip, ChangeShip or RemoveShip. currentIdx joins the two halves: it names the
 * entry that the answer concerns, so it must be set before the answer is used.
 */
#include "editor/inspectors/trade/LE_LI_GroupShip.h"

#include "base/Numbers.h"
#include "core/services/Trl.h"
#include "editor/inspectors/framework/LevelEditorAlert.h"
#include "editor/inspectors/lists/Pickers.h"
#include "editor/map/LevelEditorFleetShipDrawer.h"
#include "universe/ships/ShipsManager.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_GroupShip) {
  table.Operation<&LE_LI_GroupShip::Select>("Select");
}

void LE_LI_GroupShip::FurnishGroup(const Area& room, bool hasStation) {
  Area area = Frame(room);
  if (hasStation) {
    station = BuildPanel::Choice(area, "tStation", {this, &Self::SelectStation});
    Build::Rule(area.Top(0));
  }
  BuildPanel::AddButton(area, "tAddShip", {this, &Self::ShowAdd});
  ships = BuildPanel::List(area, {*this, "Select", 0}, "window/edit");
}

void LE_LI_GroupShip::Repaint() {
  // Only FurnishGroup with hasStation builds this row; without it the label is unset and there is
  // nothing to fill.
  if (station.label) Pickers::ShowEntity(station, Group().GetIdentifying(), "tSelectListitem");
  ships.Fill(int(Count()), [this](int idx, const WindowItem& row) {
    // A saved number that ePlayerShip does not know is shown as the plain number, since it has no
    // name to look up.
    const SavedEnum<ePlayerShip>& ship = ShipOf(size_t(idx));
    const std::string name =
        ship.IsKnown() ? ShipsManager::GetShipName(eShip(int(ship))) : engine::ToText(ship.Number());
    RowList::Write(row, name, AmountOf(size_t(idx)));
  });
}

void LE_LI_GroupShip::SelectStation() {
  Pickers::Unit(*this, "tChooseStation", Group().GetIdentifying(), {this, &Self::SetStation},
                &SpaceUnitKinds::IsDockable);
}

void LE_LI_GroupShip::SetStation(const std::string& id) {
  Group().SetIdentifying(id);
  Changed();
}

LevelEditorFleetShipDrawer* LE_LI_GroupShip::OpenPicker() {
  LevelEditorFleetShipDrawer* const drawer = Pickers::Ship(*this);
  if (!drawer) return nullptr;
  drawer->ShowOnlyPlayerShips();
  // Keeps to ships whose number also exists in ePlayerShip, because ChangeShip casts the answer to
  // that type.
  drawer->SetFilter([](eShip ship) { return engine::EnumByNumber<ePlayerShip>(int(ship)).has_value(); });
  return drawer;
}

void LE_LI_GroupShip::ShowAdd() {
  LevelEditorFleetShipDrawer* const drawer = OpenPicker();
  if (!drawer) return;
  drawer->onSelect = {this, &Self::AddShip};
  PreparePicker(*drawer, true);
}

void LE_LI_GroupShip::Select(int idx) {
  currentIdx = size_t(idx);
  // An index without an entry opens no picker; a negative one becomes a huge size_t and fails the
  // same test.
  LevelEditorFleetShipDrawer* const drawer = currentIdx < Count() ? OpenPicker() : nullptr;
  if (!drawer) return;
  drawer->onSelect = {this, &Self::ChangeShip};
  drawer->onDelete = {this, &Self::RemoveShip};
  drawer->SetCurrentShip(eShip(int(ShipOf(currentIdx))));
  PreparePicker(*drawer, false);
}

void LE_LI_GroupShip::AddShip(eShip ship) {
  // Must be read before Append: with 3 ships the new entry gets index 3, and the count of 4 then
  // lets ChangeShip pass its check.
  currentIdx = Count();
  Append();
  ChangeShip(ship);
  ships.ShowRow(int(currentIdx));
}

void LE_LI_GroupShip::ChangeShip(eShip ship) {
  // Also refuses SIZE_MAX, the value before any entry was chosen.
  if (currentIdx >= Count()) return;
  ShipOf(currentIdx) = ePlayerShip(ship);
  Changed();
}

void LE_LI_GroupShip::RemoveShip(eShip) {
  // A panel whose list may become empty overrides RemoveShip and calls RemoveCurrent directly.
  if (Count() == 1) return LevelEditorAlert::ShowMessage(Trl::Get("tCannotRemoveLast"));
  RemoveCurrent();
}

void LE_LI_GroupShip::RemoveCurrent() {
  if (currentIdx >= Count()) return;
  Erase(currentIdx);
  Changed();
}

}  // namespace game
