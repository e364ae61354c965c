// "Water, Metal, Fuel": entries in a row, with the sign between them that the language has for lists.
#pragma once

#include <string>
#include <vector>

#include "core/services/Trl.h"

namespace game {

inline std::string Listed(const std::vector<std::string>& entries) {
  std::string list;
  for (const std::string& entry : entries) list = list.empty() ? entry : Trl::GetFormat("tListed", list, entry);
  return list;
}

}  // namespace game
