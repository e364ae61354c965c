#include "universe/travel/JumpPlan.h"

#include "base/Math.h"

namespace game {

JumpPlan::JumpPlan(float distance, float thrust) {
  const float hours = std::max(1.0f, std::sqrt(distance / 200));  // with thrust all the way
  thrustTime = std::max(1, int(hours * std::max(1 / (6 * hours), thrust) * 6));
  flightTime = int(engine::RoundHalfEven(6 * hours * hours / float(thrustTime)));
  thrustTime = std::min(thrustTime, 6 * flightTime);
}

}  // namespace game
