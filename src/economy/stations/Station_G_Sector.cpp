/*
 * Hands the object it sits on to StationBuilder_G when it starts.
 */
#include "economy/stations/Station_G_Sector.h"

#include "economy/stations/StationBuilder_G.h"

namespace game {

BEHAVIOUR_TABLE(Station_G_Sector) {}

void Station_G_Sector::OnStart() {
  StationBuilder_G::AddSector(Object());
}

}  // namespace game
