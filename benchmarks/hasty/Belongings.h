// All that a player or an author can lose or spend, in words: stored saves and projects, settings, key bindings, what a
// campaign's save holds, and the workshop's open project with its way back. Game time that passes is no part of it.
#pragma once

#include <map>
#include <string>

namespace hasty {

using Belongings = std::map<std::string, std::string>;  // by what it is

inline constexpr const char* kStepsToUndo = ", steps to undo";  // behind a project's name

Belongings ListBelongings();

std::string Written(const Belongings& belongings);
Belongings Read(const std::string& written);

}  // namespace hasty
