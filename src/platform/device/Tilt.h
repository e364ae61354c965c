// How the device is held: where gravity pulls along the screen's axes, 1 being all of it. A phone held in the hands,
// (0, -0.7, -0.7), where there is no sensor.
#pragma once

#include "base/Math.h"

namespace engine {

class Tilt {
 public:
  static Vec3 Value();
  static void Set(Vec3 value);  // in place of the sensor
  static void Unset();
  static bool IsThere();  // a desk has nothing to tilt

  static void Open();  // looks for the sensor
};

}  // namespace engine
