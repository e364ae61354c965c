// The folder that holds assets/ and build/assets/: that of the program where the game is installed, else the one that
// it was built from. A function and not a compiler definition, so that the compiler cache can share all other files
// between checkouts.
#pragma once

#include <string>

namespace engine {

std::string ProjectFolder();

}  // namespace engine
