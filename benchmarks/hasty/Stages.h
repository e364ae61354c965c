// Rich moments of the game, in which there is much to lose.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "app/GameDriver.h"

namespace hasty {

struct Stage {
  std::string name;
  std::function<void(engine::GameDriver&)> set;
};

const std::vector<Stage>& Stages();

}  // namespace hasty
