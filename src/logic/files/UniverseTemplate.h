// The built-in description of the galaxy: its actions in the order in which they build it.
#pragma once

#include <memory>
#include <string_view>
#include <vector>

namespace game {

class ILogicAction;
class WorldAction;

class UniverseTemplate {
 public:
  static const std::vector<std::shared_ptr<ILogicAction>>& Actions();  // of LOGIC/Universe, read once

  // One action to a line, "A_AddPlanet id=P1 distance=1000"; comments begin with "//". What is wrong is an error line
  // that names file and line, and the rest is read all the same.
  static std::vector<std::shared_ptr<WorldAction>> Read(std::string_view text, std::string_view file);
};

}  // namespace game
