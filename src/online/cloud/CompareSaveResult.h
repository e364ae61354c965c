// Which of two sets of saves is the newer one, seen from the first.
#pragma once

#include "base/EnumNames.h"

namespace game {

NAMED_ENUM(CompareSaveResult, Equal, Better, Worse, Conflict, ConflictPlayers)

// The player has to choose one of them.
constexpr bool IsConflict(CompareSaveResult result) {
  return result == CompareSaveResult::Conflict || result == CompareSaveResult::ConflictPlayers;
}

}  // namespace game
