// The game's built-in files, found by path without ending: "Localization/locEN". Paths ignore letter case, and what is
// missing, or of another kind than was asked for, is simply none.
#pragma once

#include <filesystem>
#include <initializer_list>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

class Resources {
 public:
  // A text without byte-order mark and with "\n" line ends; shared as long as somebody holds it.
  static std::shared_ptr<const std::string> Text(std::string_view path);

  // The file with the first of these endings that is there ({"png", "jpg"}); empty without one.
  static std::filesystem::path File(std::string_view path, std::initializer_list<std::string_view> endings);

  // The names, without ending, of such files directly in a folder, in order. All kinds without endings.
  static std::vector<std::string> List(std::string_view folder, std::initializer_list<std::string_view> endings = {});

  // The folders to look in; of two files with one path the earlier folder's counts. Without this: "assets" beside the
  // program, else the project's own and what the build made from them.
  static void SetRoots(std::vector<std::filesystem::path> roots);
};

}  // namespace engine
