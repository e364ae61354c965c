// Named groups of stars, for whoever draws up a galaxy. The running game takes its stars from the universe's template.
#pragma once

#include <string>
#include <vector>

#include "base/Math.h"

namespace game {

struct UniverseStar {
  engine::Vec2 position{0};
  float size = 0;
  float distance = 0;
  engine::Color color;
  float temperature = 0;
  std::string name;
};

struct UniverseStarSystem {
  std::string name;
  std::vector<UniverseStar> stars;
};

struct UniverseStars {
  std::vector<UniverseStarSystem> systems;
};

}  // namespace game
