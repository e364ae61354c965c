// The radio's voices: in which language the pilots speak.
#pragma once

#include <string>

namespace game {

class Radio {
 public:
  static const std::string& GetRadioDir();
  static void NextRadioDir();  // the next voiced language, remembered
  static void UpdateRadioDir(bool resetPrefs);

 private:
  static void Choose(const std::string& voice);
  static inline std::string radioDir;
};

}  // namespace game
