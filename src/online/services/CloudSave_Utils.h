// Stand-in: small helpers that all clients of the game's server share.
#pragma once

#include <string>
#include <string_view>

namespace game {

class CloudSave_Utils {
 public:
  static std::string GetUrlWithSecureProtocol(std::string_view url);
};

}  // namespace game
