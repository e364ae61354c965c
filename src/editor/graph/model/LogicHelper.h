// Stand-in: ids of what campaigns create: a prefix for each kind, and a number.
#pragma once

#include <string>
#include <string_view>

namespace game {

class ILogicIdentifiable;
class LogicKind;

class LogicHelper {
 public:
  static std::string GetPID(const LogicKind& kind);  // "" for a kind without ids
  static int PIDToInt(const ILogicIdentifiable& e);  // the number in its id; -1 without one
  static bool IsValidName(std::string_view name);
};

}  // namespace game
