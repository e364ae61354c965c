/*
 * Takes the hull's party away and strikes it from HullManager; without a hull it does nothing.
 */
#include "combat/hulls/Bystander.h"

#include "combat/hulls/HullManager.h"

namespace game {

BEHAVIOUR_TABLE(Bystander) {}

void Bystander::OnCreate() {
  Hull* const hull = Object().Get<Hull>();
  if (!hull) return;
  hull->SetParty(eParty::none);
  HullManager::Remove(*hull);
}

}  // namespace game
