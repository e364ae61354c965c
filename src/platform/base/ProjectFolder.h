// The folder that the program was built from: where assets lie while nothing is installed. A function and not a
// compiler definition, so that the compiler cache can share all other files between checkouts.
#pragma once

#include <string>

namespace engine {

std::string ProjectFolder();

}  // namespace engine
