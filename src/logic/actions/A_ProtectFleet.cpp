/*
 * Registers the fleet named by ID with ProtectFleet. An action with an empty ID does nothing.
 */
#include "logic/actions/A_ProtectFleet.h"

#include "logic/LogicFields.h"
#include "state/ProtectFleet.h"

namespace game {

LOGIC_KIND(A_ProtectFleet)

void A_ProtectFleet::LogicAction_Execute() {
  if (!ID.empty()) ProtectFleet::Add(ID);
}

void A_ProtectFleet::Load(std::string_view save) {
  ReadField(save, ID);
}

}  // namespace game
