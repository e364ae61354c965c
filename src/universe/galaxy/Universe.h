// Builds the galaxy from its built-in description, and tells when a loaded game is ready to be played.
#pragma once

#include "base/Callbacks.h"

namespace game {

class Universe {
 public:
  static inline engine::Callbacks<> onReady;  // at the first logic step after each load
  static void ExecuteLogic();                 // runs UniverseTemplate's actions in their order
};

}  // namespace game
