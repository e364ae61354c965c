// Follows what testers do: appends time-stamped lines to a file on the device. Off until activated.
#pragma once

#include <string>
#include <string_view>

namespace game {

class DevLog {
 public:
  static void Activate(const std::string& ver);
  static void Log(std::string_view log);
  static void Out(std::string_view log);  // as it stands

  static inline bool active = false;  // ask before building a long line
  static inline std::string fileName;
};

}  // namespace game
