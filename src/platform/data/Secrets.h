// For the few values that nobody but this program on this machine may read, such as a remembered password: they are
// sealed with a key of their own, kept apart from the stored data.
#pragma once

#include <optional>
#include <string>
#include <string_view>

namespace engine {

class Secrets {
 public:
  static std::optional<std::string> Seal(std::string_view secret);  // a text to store; none when no key can be kept
  static std::optional<std::string> Open(std::string_view sealed);  // none when it was not sealed here
};

}  // namespace engine
