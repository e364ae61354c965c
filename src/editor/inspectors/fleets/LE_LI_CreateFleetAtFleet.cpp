/*
 * Lets a fleet be created where another unit is, in place of a fixed location. InspectingType ties
 * the panel to its kind of action.
 */
#include "editor/inspectors/fleets/LE_LI_CreateFleetAtFleet.h"

#include "editor/inspectors/lists/Pickers.h"
#include "logic/actions/fleets/LogicActionCreateFleetAtFleet.h"

namespace game {

BEHAVIOUR_TABLE(LE_LI_CreateFleetAtFleet) {}

const LogicKind* LE_LI_CreateFleetAtFleet::InspectingType() const {
  return &LogicActionCreateFleetAtFleet::StaticKind();
}

std::string LE_LI_CreateFleetAtFleet::GetLocationName() const {
  const EntityPtr unit = EntityRegistry::GetItem(action->createAtLocation);
  // Empty when the id leads to no entity.
  return unit ? Pickers::NameOf(*unit) : "";
}

void LE_LI_CreateFleetAtFleet::ChangeLocation() {
  // Leaves out the action's own fleet, which cannot be its own starting point.
  Pickers::Unit(*this, "tChooseFleet", action->createAtLocation, {this, &Self::SetUnit},
                Pickers::AllBut(action->fleetID));
}

void LE_LI_CreateFleetAtFleet::SetUnit(const std::string& id) {
  const EntityPtr entity = EntityRegistry::GetItem(id);
  // Only an entity with a location changes the system; otherwise SystemID keeps its value.
  if (const auto* const unit = dynamic_cast<const ILogicLocalizable*>(entity.get()))
    action->SystemID = unit->GetSystemID();
  SetLocation(id);
  SetDirty();
}

}  // namespace game
