// Makes up names of ships from lists of name parts, "Localization/ShipNames". Each list stands in a section
//
//   @label 0+1 1      names of a part of list 0 and one of list 1, or of a part of list 1 alone
//   Silent
//   Second
//
// which ends with an empty line. The first line of the last section holds no structures.
#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game {

class NameGenerator {
 public:
  static std::string Get();  // "" without any names
  static void SetNamesFromText(std::string_view text);

 private:
  using NamesList = std::vector<std::string>;
  using NameStructure = std::vector<int>;  // the lists from which the parts are drawn

  static void Init();

  static inline std::vector<NamesList> names;
  static inline std::vector<NameStructure> data;
  static inline bool initialized = false;
};

}  // namespace game
