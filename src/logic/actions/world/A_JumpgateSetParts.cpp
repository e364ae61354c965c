/*
 * Execution looks the gate up by fleetID and sets its number of parts, replacing the earlier
 * number; the identifying text shows both fields.
 */
#include "logic/actions/world/A_JumpgateSetParts.h"

#include "logic/files/LogicFields.h"
#include "universe/travel/JumpGates.h"

namespace game {

LOGIC_KIND(A_JumpgateSetParts)

void A_JumpgateSetParts::LogicAction_Execute() {
  // If there is no such gate, nothing happens.
  if (const JumpGatePtr gate = JumpGates::Get(fleetID)) gate->SetPartsNum(parts);
}

std::string A_JumpgateSetParts::Save() const {
  return JoinFields(';', fleetID, parts);
}
void A_JumpgateSetParts::Load(std::string_view save) {
  ReadFields(save, ';', fleetID, parts);
}

std::string A_JumpgateSetParts::GetIdentifying() const {
  return fleetID.empty() ? "" : JoinFields(':', fleetID, parts);
}

}  // namespace game
