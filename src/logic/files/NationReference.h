// A nation as the texts name it by which campaign elements refer to things: "Nation" and its number.
#pragma once

#include "logic/files/LogicFields.h"
#include "state/nations/eNation.h"

namespace game {

struct NationReference {
  static constexpr std::string_view PID = "Nation";

  explicit NationReference(eNation n) : nation(n) {}

  eNation nation;
};

inline std::string FieldText(const NationReference& reference) {
  return std::string(NationReference::PID) + FieldText(reference.nation);
}
inline void ReadField(std::string_view text, NationReference& reference) {
  if (text.starts_with(NationReference::PID)) ReadField(text.substr(NationReference::PID.size()), reference.nation);
}

}  // namespace game
