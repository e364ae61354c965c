// Opens web links in the system's browser.
#pragma once

#include <string>

namespace game {

class OpenUrl {
 public:
  // An empty link does nothing. The id is for builds that a desktop store sells; the others have no use for it.
  static void Open(const std::string& url, const std::string& steamBundleID = "");
};

}  // namespace game
