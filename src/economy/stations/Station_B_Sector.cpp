/*
 * Hands the object it sits on to StationBuilder_B when it starts.
 */
#include "economy/stations/Station_B_Sector.h"

#include "economy/stations/StationBuilder_B.h"

namespace game {

BEHAVIOUR_TABLE(Station_B_Sector) {}

void Station_B_Sector::OnStart() {
  StationBuilder_B::AddSector(Object());
}

}  // namespace game
