// The game's built-in files below assets/, found by path without ending ("Localization/locEN") in any letter case. What
// is missing, or of another kind than was asked for, is simply none.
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
  using Endings = std::initializer_list<std::string_view>;

  // A text without byte-order mark and with "\n" line ends; shared as long as somebody holds it.
  static std::shared_ptr<const std::string> Text(std::string_view path);

  // The file with the first of these endings that is there ({"png", "jpg"}); empty without one.
  static std::filesystem::path File(std::string_view path, Endings endings);

  // The names, as they are spelt but without ending, of such files directly in a folder, in order.
  static std::vector<std::string> List(std::string_view folder, Endings endings);

  // Where assets/ lies: beside the program, or in the project's folder.
  static const std::string& Folder();
  static void SetFolder(std::string folder);
};

}  // namespace engine
