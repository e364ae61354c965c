/*
 * Edits one A_CreateFleet in place: the rows' presses change the action directly, and Changed() or
 * SetDirty() then reports it. UnitRows builds, draws and checks the rows, and the base does the
 * same for the ship lines, so what is left here is to connect them and to open the pickers for
 * nation and place.
 */
#include "editor/inspectors/fleets/LE_LI_Fleet.h"

#include "editor/inspectors/lists/Pickers.h"
#include "editor/map/LevelEditorLocationChooser.h"
#include "universe/galaxy/SpaceLocation.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_Fleet) {}

void LE_LI_Fleet::Furnish(const Area& room) {
  Area area = Frame(room, {.isTall = true});
  // UnitRows cuts its rows off the area it gets by reference, so it has to come first: the rule
  // and the ship lines take what is left below.
  rows = UnitRows::Furnish(area, {this, &Self::Rename}, {this, &Self::ChangeLocation}, {this, &Self::PickFaction},
                           {this, &Self::PrevState}, {this, &Self::NextState});
  Build::Rule(area.Top(0));
  FurnishLines(area);
}

void LE_LI_Fleet::Repaint() {
  rows.Show(*action, GetLocationName());
  DrawList();
}

void LE_LI_Fleet::Rename(const std::string& typed) {
  // rows.Rename() returns false for a refused or an unchanged name, so neither of them marks the
  // node.
  if (action && rows.Rename(*action, typed)) SetDirty(NodeDirtyFlags::Name);
}

void LE_LI_Fleet::TurnState(int by) {
  UnitRows::TurnState(*action, by);
  Changed();
}

void LE_LI_Fleet::PickFaction() {
  Pickers::Nation(*this, action->nation, {this, &Self::SetNation});
}

void LE_LI_Fleet::SetNation(eNation nation) {
  action->nation = nation;
  Changed();
}

// An outpost or a depot takes a place for itself, as a station does.
void LE_LI_Fleet::ChangeLocation() {
  Pickers::PlaceRules rules;
  if (!LevelEditorLocationChooser::FilterSingleSpaceItem(*action)) {
    rules = {[](const SpaceLocation& place) { return !place.IsWormhole(); }, "tPickErrStationOnlyOne",
             &LevelEditorLocationChooser::FilterSingleSpaceItem, "tPickErrStationOnlyOne"};
  }
  Pickers::Place(*this, action, rules, {this, &Self::SetLocation});
}

void LE_LI_Fleet::SetLocation(const std::string& id) {
  action->createAtLocation = id;
  Repaint();  // the chooser reports the change itself
}

}  // namespace game
