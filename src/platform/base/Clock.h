// The player's local date and time. Tests set it; it then stands still until it is set again.
#pragma once

#include "base/DateTime.h"

namespace engine {

class Clock {
 public:
  static DateTime Now();
  static void Set(DateTime now);
};

}  // namespace engine
