// Plays on in a copy of this process, and tells what came of it. The game here stays as it is, and so do its files.
#pragma once

#include <functional>
#include <string>

namespace hasty {

// "" when the copy has crashed.
std::string WhatIf(const std::function<std::string()>& play);

}  // namespace hasty
