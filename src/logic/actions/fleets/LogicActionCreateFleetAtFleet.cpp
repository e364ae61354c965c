#include "logic/actions/fleets/LogicActionCreateFleetAtFleet.h"

namespace game {

LOGIC_KIND(LogicActionCreateFleetAtFleet)

void LogicActionCreateFleetAtFleet::Load(std::string_view save) {
  A_CreateFleet::Load(save);
  createAtFleet = true;
}

}  // namespace game
