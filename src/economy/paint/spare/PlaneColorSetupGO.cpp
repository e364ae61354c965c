/*
 * Enters the carried paint, `cSetup`, in the behaviour's field table.
 */
#include "economy/paint/spare/PlaneColorSetupGO.h"

namespace game {

BEHAVIOUR_TABLE(PlaneColorSetupGO) {
  table.Fields<&PlaneColorSetupGO::cSetup>();
}

}  // namespace game
