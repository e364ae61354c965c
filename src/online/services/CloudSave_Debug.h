// For developers who look for a fault between client and server.
#pragma once

namespace game {

struct CloudSave_Debug {
  static inline bool debugLog = false;  // replies and stored saves go to the log; passwords never do
};

}  // namespace game
