// What went wrong in a game that is played by a test. Pilots without a recorded voice do not count: their words are
// shown.
#pragma once

#include <algorithm>

#include "app/GameDriver.h"

namespace game {

inline std::vector<std::string> ErrorsOf(const engine::GameDriver& game) {
  std::vector<std::string> errors = game.Errors();
  std::erase_if(errors, [](const std::string& line) { return line.starts_with("ClipNotFound"); });
  return errors;
}

}  // namespace game
