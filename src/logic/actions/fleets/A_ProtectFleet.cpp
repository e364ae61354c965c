/*
 * Registers a fleet for protection and tells the editor which units can be picked for it.
 */
#include "logic/actions/fleets/A_ProtectFleet.h"

#include "logic/actions/fleets/SpaceLogicUnit.h"
#include "logic/actions/fleets/SpaceUnitKinds.h"
#include "logic/files/LogicFields.h"
#include "state/player/ProtectFleet.h"

namespace game {

LOGIC_KIND(A_ProtectFleet)

void A_ProtectFleet::LogicAction_Execute() {
  // An empty ID means that no fleet was chosen, and it must not be registered.
  if (!ID.empty()) ProtectFleet::Add(ID);
}

void A_ProtectFleet::Load(std::string_view save) {
  ReadField(save, ID);
}

// The base of both fleets and stations, so either can be picked.
EntityKind A_ProtectFleet::GetPickType() const {
  return EntityKind::Of<SpaceLogicUnit>();
}
std::vector<EntityKind> A_ProtectFleet::GetGroupTypes() const {
  return SpaceUnitKinds::DefaultSpaceUnits();
}

}  // namespace game
