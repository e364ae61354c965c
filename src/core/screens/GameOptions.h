// The options of the command line that are the game's, not the engine layer's.
#pragma once

#include <optional>
#include <span>
#include <vector>

namespace game {

// Acts on those that it knows and returns the others. None when a value makes no sense, which it then has told.
std::optional<std::vector<const char*>> TakeGameOptions(std::span<char* const> arguments);

}  // namespace game
