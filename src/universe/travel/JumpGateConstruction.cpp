/*
 * Sets up a gate once, when it is created, from the percentage built: which phase shows, whether
 * the passage is free and whether the dock stays.
 */
#include "universe/travel/JumpGateConstruction.h"

#include "base/Log.h"
#include "universe/travel/JumpGateTrigger.h"
#include "universe/travel/JumpGates.h"

namespace game {

BEHAVIOUR_TABLE(JumpGateConstruction) {
  table.Fields<&JumpGateConstruction::jumpGateTrigger, &JumpGateConstruction::dockingTrigger,
               &JumpGateConstruction::phases>();
}

void JumpGateConstruction::OnCreate() {
  const JumpGatePtr gate = JumpGates::GetCurrent();
  if (!gate) engine::Log::Error("JumpGate is null- something went wrong");
  // Up to 13 percent gives phase 0, 14 to 23 phase 1, and 94 or more phase 9. Without a gate, -1
  // matches no index, so all phases are switched off.
  const int phase = gate ? std::clamp((std::clamp(gate->percent, 0, 100) - 4) / 10, 0, 9) : -1;
  for (int i = 0; i < int(phases.size()); ++i)
    if (phases[size_t(i)]) phases[size_t(i)]->SetActive(i == phase);
  if (!gate) return;

  const bool isCompleted = gate->percent > 99;
  if (jumpGateTrigger) jumpGateTrigger->free = !isCompleted;
  if (dockingTrigger && isCompleted) dockingTrigger->SetActive(false);
}

}  // namespace game
