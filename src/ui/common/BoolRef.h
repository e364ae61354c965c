// Brings a yes or no back through a message.
#pragma once

namespace game {

struct BoolRef {
  bool val = false;
};

}  // namespace game
