// A sum of credits as it stands inside a sentence: highlighted, and with its sign.
#pragma once

#include "core/services/Trl.h"
#include "ui/services/Accent.h"

namespace game {

inline std::string Credits(int sum) {
  return Accent(sum, Trl::credits_letter());
}

}  // namespace game
