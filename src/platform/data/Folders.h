// Where the program keeps its files for this user. All folders are made on first use and open to nobody else.
#pragma once

#include <filesystem>

namespace engine {

class Folders {
 public:
  static std::filesystem::path Data();   // what must not be lost
  static std::filesystem::path Cache();  // what can be fetched or made again
  static std::filesystem::path Config();

  // All of them lie in this folder from now on: a start option, and what tests do.
  static void MoveTo(std::filesystem::path root);
};

}  // namespace engine
