/*
 * ActivateMap writes a line to the log and changes nothing else.
 */
#include "flight/Tutorial.h"

#include "base/Log.h"

namespace game {

void Tutorial::ActivateMap() {
  engine::Log::Info("The star map has no hint to show yet");
}

}  // namespace game
