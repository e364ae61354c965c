// One language that the configuration offers for download.
#pragma once

#include <string>

namespace game {

struct LocalizationInfo {
  bool availableSoon = false;
  std::string fileName;  // "locDE.txt"
  std::string languageCode;
  std::string version;
  std::string name;
  std::string changeLanguageQuestion;
};

}  // namespace game
