#include "flight/pilot/PlaneSteering.h"

#include "device/Tilt.h"

namespace game {

BEHAVIOUR_TABLE(PlaneSteering) {}

void PlaneSteering::CallibrateAccelerometer() {
  accZero = engine::Tilt::Value().z;
  changedAccZero = true;
}

}  // namespace game
