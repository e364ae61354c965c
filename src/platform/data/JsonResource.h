// The game's built-in JSON files, by path without ending ("balance/economy"). Each is read when it is first asked for,
// and kept as long as the process.
#pragma once

#include "data/Json.h"

namespace engine {

const Json& JsonResource(std::string_view path);  // a null value, and one error line, when it is missing or no JSON

}  // namespace engine
