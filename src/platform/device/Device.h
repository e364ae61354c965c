// The phone or computer that the game runs on.
#pragma once

#include <string>

namespace engine {

class Device {
 public:
  static std::string Language();                  // ISO 639: "en", "pl", "zh"
  static void SetLanguage(std::string language);  // in place of the system's, in this run; empty gives that back
  static bool IsLanguageReplaced();
  static std::string Id();  // stays the same as long as the game is installed
  static std::string Model();

  // Shows a page in the system's browser. False for all but http and https links, and when there is no browser. Without
  // a window the link is only remembered.
  static bool OpenLink(const std::string& link);
  static const std::string& LastLink();
};

}  // namespace engine
