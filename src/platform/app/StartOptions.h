// What the program was told on its command line.
#pragma once

#include <optional>
#include <span>
#include <string>
#include <utility>
#include <vector>

namespace engine {

struct StartOptions {
  bool headless = false;
  int width = 1280, height = 720;
  bool isSizeGiven = false;  // it then goes before the size that the player has chosen
  std::string scene;         // in place of the first one
  int frames = 0;            // ends after so many, each of the same length; 0: runs until the player quits
  std::string picture;       // where the last of them is drawn to
  std::string dataFolder;    // in place of the user's
  std::string language;      // in place of the device's
  std::optional<int> seed;   // for the game's random numbers
  std::vector<std::pair<std::string, std::string>> mappedHosts;  // host, address on this machine

  // None when the arguments make no sense; `problem` then says why. It stays empty when they only ask for help.
  static std::optional<StartOptions> Parse(std::span<const char* const> arguments, std::string& problem);
  static const char* Help();
};

}  // namespace engine
