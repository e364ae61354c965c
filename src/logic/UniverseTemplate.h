// The built-in description of the galaxy: its actions in the order in which they build it.
#pragma once

#include <memory>
#include <vector>

namespace game {

class ILogicAction;

class UniverseTemplate {
 public:
  static const std::vector<std::shared_ptr<ILogicAction>>& Actions();  // read once
};

}  // namespace game
