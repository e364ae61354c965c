// "Score: 12": a label and its value, with the colon as the language writes it. Without a value the text ends there.
#pragma once

#include "base/Text.h"
#include "core/services/Trl.h"

namespace game {

inline std::string Labelled(const std::string& label, const std::string& value = "") {
  return std::string(engine::Trim(Trl::GetFormat("tLabelled", label, value)));
}

}  // namespace game
