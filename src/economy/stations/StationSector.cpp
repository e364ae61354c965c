/*
 * OnStart passes its object to the ring builder, which accepts it because it carries this
 * component.
 */
#include "economy/stations/StationSector.h"

#include "economy/stations/StationBuilder_A.h"

namespace game {

BEHAVIOUR_TABLE(StationSector) {
  table.Fields<&StationSector::sectorType>();
}

void StationSector::OnStart() {
  StationBuilder_A::AddSector(Object());
}

}  // namespace game
