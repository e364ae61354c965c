// Enumeration values as texts: their declared names, and what the player reads for them.
#pragma once

#include "base/EnumNames.h"
#include "core/services/Trl.h"

namespace game {

class EnumStringFast {
 public:
  template <engine::NamedEnum E>
  static const std::string& ToStringFast(E value) {
    return engine::NameOf(value);
  }
  template <engine::NamedEnum E>
  static const std::string& ToTrlString(E value) {
    return Trl::Get("t" + engine::NameOf(value));
  }
};

}  // namespace game
