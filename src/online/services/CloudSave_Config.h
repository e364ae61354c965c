// Settings of the cloud-save client. Host, hash code and salt are agreed with a server: a build gets them through the
// CMake variable CLOUD_SERVER, a single run through the option --cloud. Without them the game is offline.
#pragma once

#include <string>
#include <string_view>

namespace game {

class CloudSave_Config {
 public:
  static constexpr const char* gameID = "Thalvoren";
  static constexpr const char* cloudSaveSceneName = "CloudSave";
  static constexpr bool useEncryption = false;  // beside that of https
  static constexpr int minPasswordLength = 4;
  static constexpr int backgroundLoginTimeout = 10, backgroundStoreTimeout = 15;  // seconds of game time
  static constexpr unsigned accountCodeScramble = 0x7C3A91E5;  // makes codes look unlike ids; no secret

  static bool SetServer(std::string_view hostHashSalt);  // "host,hash code,salt"; false for any other form
  static void SetServerOfBuild();
  static bool HasServer() { return !URLtoServer.empty(); }

  static inline std::string URLtoServer;
  static inline std::string gameHashCode;  // 56 letters and digits
  static inline std::string md5salt;       // 32 letters
};

}  // namespace game
