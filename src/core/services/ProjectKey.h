// Where the store keeps a project of the editor or a downloaded campaign.
#pragma once

#include <string>
#include <string_view>

namespace game {

inline constexpr std::string_view kProjectKeyPrefix = "LEP";

inline std::string ProjectKey(const std::string& id) {
  return std::string(kProjectKeyPrefix) + id;
}

}  // namespace game
