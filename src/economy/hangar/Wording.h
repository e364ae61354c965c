// How the hangar's screens write prices and names.
#pragma once

#include <string>

#include "core/services/Labelled.h"

namespace game::wording {

inline std::string Price(int credits) {
  return std::to_string(credits) + Trl::credits_letter();
}

inline std::string White(const std::string& text) {
  return "<color=white>" + text + "</color>";
}

// "Damage: 12"
inline std::string Value(const std::string& key, const std::string& value) {
  return Labelled(key, "<color=#CCEEFF>" + value + "</color>");
}

}  // namespace game::wording
