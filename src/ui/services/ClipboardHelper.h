// The text in the system's clipboard.
#pragma once

#include <string>

namespace game {

class ClipboardHelper {
 public:
  static std::string clipBoard();
};

}  // namespace game
