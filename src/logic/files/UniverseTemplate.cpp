/*
 * Parses the galaxy's description line by line into action objects. Each line loses its comment,
 * then its first word picks the action and the rest fills its fields. Nothing is executed here;
 * the callers get the actions in the order of the lines.
 */
#include "logic/files/UniverseTemplate.h"

#include "base/Log.h"
#include "base/Text.h"
#include "data/Resources.h"
#include "logic/files/WorldAction.h"
#include "logic/files/WorldFields.h"

namespace game {

const std::vector<std::shared_ptr<ILogicAction>>& UniverseTemplate::Actions() {
  static const std::vector<std::shared_ptr<ILogicAction>> actions = [] {
    constexpr const char* kFile = "LOGIC/Universe";
    const auto text = engine::Resources::Text(kFile);
    if (!text) engine::Log::Error(fmt::format("{} is missing: there is no galaxy", kFile));
    // A missing file gives an empty list, which is then kept for the rest of the run.
    const auto read = Read(text ? *text : "", kFile);
    return std::vector<std::shared_ptr<ILogicAction>>(read.begin(), read.end());
  }();
  return actions;
}

std::vector<std::shared_ptr<WorldAction>> UniverseTemplate::Read(std::string_view text, std::string_view file) {
  std::vector<std::shared_ptr<WorldAction>> actions;
  int number = 0;
  for (std::string_view line : engine::Split(text, '\n')) {
    // Counted before empty lines are skipped, so the number matches the file.
    const std::string place = fmt::format("{}:{}", file, ++number);
    line = engine::Trim(line.substr(0, line.find("//")));
    if (line.empty()) continue;
    // Without a space, find gives npos; the minimum keeps substr below from throwing.
    const size_t nameEnd = std::min(line.find(' '), line.size());
    const std::shared_ptr<WorldAction> action = WorldAction::Create(line.substr(0, nameEnd));
    if (!action) {
      engine::Log::Error(fmt::format("{}: there is no action {}", place, line.substr(0, nameEnd)));
      continue;
    }
    WorldFields fields(line.substr(nameEnd), place);
    action->Read(fields);
    fields.ReportUnknown();
    actions.push_back(action);
  }
  return actions;
}

}  // namespace game
