/*
 * Builds the lists of kinds and answers the yes-or-no tests that narrow a choice of entities. The
 * jumpgate list extends the default one, so a kind added there appears in both.
 */
#include "logic/actions/fleets/SpaceUnitKinds.h"

#include "logic/actions/fleets/A_CreateFleet.h"
#include "logic/actions/fleets/A_Create_Ground_Station.h"
#include "logic/actions/fleets/A_Create_Space_Station.h"
#include "logic/actions/world/A_CreateJumpgate.h"

namespace game {

std::vector<EntityKind> SpaceUnitKinds::DefaultSpaceUnits() {
  return {EntityKind::Of<SpaceLogicUnit>(), EntityKind::Of<A_CreateFleet>(), EntityKind::Of<A_Create_Space_Station>(),
          EntityKind::Of<A_Create_Ground_Station>()};
}

std::vector<EntityKind> SpaceUnitKinds::SpaceWithJumpgates() {
  std::vector<EntityKind> kinds = DefaultSpaceUnits();
  kinds.push_back(EntityKind::Of<A_CreateJumpgate>());
  return kinds;
}

bool SpaceUnitKinds::IsDockable(const ILogicIdentifiable& entity) {
  // The cast comes first because an entity without this interface counts as not dockable.
  const auto* const unit = dynamic_cast<const ILogicDockable*>(&entity);
  return unit && unit->IsDockable();
}

bool SpaceUnitKinds::DefaultFilterStructures(const ILogicIdentifiable& entity) {
  const auto* const fleet = dynamic_cast<const A_CreateFleet*>(&entity);
  // What is not a fleet must be a LogicStation to pass; for a fleet, one of the two ships is
  // enough.
  if (!fleet) return EntityKind::Of<LogicStation>().Has(entity);
  return FleetExtension::HasShip(*fleet, eShip::outpost) || FleetExtension::HasShip(*fleet, eShip::depot);
}

}  // namespace game
