// The game on one of a player's devices, launched with a server. A second device, or a second launch, needs a process
// of its own (OwnProcess.h).
#pragma once

#include "app/GameDriver.h"
#include "online/TestServer.h"

namespace game {

class OnlineGame : public engine::GameDriver {
 public:
  static constexpr const char *kEmail = "pilot@example.org", *kPassword = "Kestrel-77";

  enum class Launch { awaitingLogin, impatient };
  explicit OnlineGame(const TestServer& server, const char* device = "phone", Launch launch = Launch::awaitingLogin,
                      std::pair<int, int> screen = {1280, 720});

  void Play(double seconds = 0.6);    // no game time passes while the server thinks
  void Do(std::string_view control);  // taps it, and plays on
  void Fill(std::string_view field, std::string_view text);
  bool Says(const std::string& textKey) const;

  // From the main menu, to the screen with the two saves.
  void OpenCloud();
  void SignUp(const char* email = kEmail);
  void LogIn(const char* email = kEmail, const char* password = kPassword);
  void BackToMenu();

  static void PlayUntilHour(int hour);  // of the current campaign, and saves
};

}  // namespace game
