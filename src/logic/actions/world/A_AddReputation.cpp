/*
 * Execution passes a limited change to Reputation. The saved text holds nation and amount as they
 * are, while the identifying text names the nation through NationReference.
 */
#include "logic/actions/world/A_AddReputation.h"

#include "logic/files/NationReference.h"
#include "state/nations/Reputation.h"

namespace game {

LOGIC_KIND(A_AddReputation)

void A_AddReputation::LogicAction_Execute() {
  // Without a nation nothing happens. An amount of 250 counts as 100, though the field itself
  // keeps 250.
  if (nation != eNation::num) Reputation::Add(nation, std::clamp(amount, -100, 100));
}

std::string A_AddReputation::Save() const {
  return JoinFields(';', nation, amount);
}
void A_AddReputation::Load(std::string_view save) {
  ReadFields(save, ';', nation, amount);
}

std::string A_AddReputation::GetIdentifying() const {
  return JoinFields(':', NationReference(nation), amount);
}
void A_AddReputation::SetIdentifying(const std::string& text) {
  NationReference reference(nation);
  // Only the nation is taken from the text; the amount that GetIdentifying puts behind the colon
  // is not read back.
  ReadFields(text, ':', reference);
  nation = reference.nation;
}

}  // namespace game
