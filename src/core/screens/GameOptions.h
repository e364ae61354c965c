// The options of the command line that are the game's, not the engine layer's.
#pragma once

#include <span>
#include <vector>

namespace game {

// Acts on those that it knows and returns the others, among them one with a value that makes no sense.
std::vector<const char*> TakeGameOptions(std::span<char* const> arguments);

}  // namespace game
