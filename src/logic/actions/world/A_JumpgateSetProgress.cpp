#include "logic/actions/world/A_JumpgateSetProgress.h"

#include "base/Log.h"
#include "logic/files/LogicFields.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/travel/JumpGates.h"

namespace game {

LOGIC_KIND(A_JumpgateSetProgress)

void A_JumpgateSetProgress::LogicAction_Execute() {
  engine::Log::Warning(fmt::format("Jumpgate Progress:{}", progress));
  if (progress > 99) JumpedWormholes::Add(fleetID);
  if (const JumpGatePtr gate = JumpGates::Get(fleetID)) gate->SetPercent(progress);
}

std::string A_JumpgateSetProgress::Save() const {
  return JoinFields(';', fleetID, progress);
}
void A_JumpgateSetProgress::Load(std::string_view save) {
  ReadFields(save, ';', fleetID, progress);
}

std::string A_JumpgateSetProgress::GetIdentifying() const {
  return fleetID.empty() ? "" : JoinFields(':', fleetID, progress);
}

}  // namespace game
