// Opens web links in the system's browser.
#pragma once

#include <string>

namespace game {

class OpenUrl {
 public:
  static void Open(const std::string& url);  // an empty one does nothing
};

}  // namespace game
