// Which of two sets of saves is the newer one, seen from the first.
#pragma once

#include "base/EnumNames.h"

namespace game {

NAMED_ENUM(CompareSaveResult, Equal, Better, Worse, Conflict, ConflictPlayers)

}  // namespace game
