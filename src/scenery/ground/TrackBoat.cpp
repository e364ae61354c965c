/*
 * Lists the two flags for the sides as fields of the sea round.
 */
#include "scenery/ground/TrackBoat.h"

namespace game {

BEHAVIOUR_TABLE(TrackBoat) {
  table.Fields<&TrackBoat::ourShip, &TrackBoat::enemyShip>();
}

}  // namespace game
