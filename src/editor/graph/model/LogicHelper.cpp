#include "editor/graph/model/LogicHelper.h"

#include "base/Numbers.h"
#include "logic/runtime/LogicInterfaces.h"
#include "logic/runtime/LogicKind.h"

namespace game {

std::string LogicHelper::GetPID(const LogicKind& kind) {
  static const std::map<std::string_view, std::string> prefixes = {
      {"A_CreateFleet", "F"},           {"LogicActionCreateFleetAtFleet", "F"}, {"A_CreateJumpgate", "F"},
      {"A_Create_Space_Station", "SS"}, {"A_Create_Ground_Station", "GS"},      {"A_QuestLog_Add", "Q"},
      {"LogicNationName", "Nation"},    {"A_Set_Nation_Name", "Nation"},        {"A_BeginChapter", "CH"}};
  const auto found = prefixes.find(kind.name);
  return found == prefixes.end() ? "" : found->second;
}

int LogicHelper::PIDToInt(const ILogicIdentifiable& e) {
  const std::string id = e.GetID();
  const size_t prefix = e.GetPID().size();
  return id.size() < prefix ? -1 : engine::IntOr(std::string_view(id).substr(prefix), -1);
}

bool LogicHelper::IsValidName(std::string_view name) {
  return std::ranges::none_of(name, [](char c) {
    return (c >= 0 && c < 32) || std::string_view("!@`~$%^&*=+,.;:'\"?><{}/\\|").find(c) != std::string_view::npos;
  });
}

}  // namespace game
