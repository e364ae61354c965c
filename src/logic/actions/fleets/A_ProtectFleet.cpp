#include "logic/actions/fleets/A_ProtectFleet.h"

#include "logic/files/LogicFields.h"
#include "state/player/ProtectFleet.h"

namespace game {

LOGIC_KIND(A_ProtectFleet)

void A_ProtectFleet::LogicAction_Execute() {
  if (!ID.empty()) ProtectFleet::Add(ID);
}

void A_ProtectFleet::Load(std::string_view save) {
  ReadField(save, ID);
}

}  // namespace game
