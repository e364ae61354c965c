/*
 * Launches the game in one device's data folder against a test server and works its screens by
 * taps and typing. The constructor sets the folder and the server before any scene is registered
 * or started. Actions on the screen go through Do, which taps and then lets Play run on, so each
 * finds the screen that the last one led to.
 */
#include "online/OnlineGame.h"

#include "core/screens/Scenes.h"
#include "core/services/Trl.h"
#include "data/Folders.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"

namespace game {

OnlineGame::OnlineGame(const TestServer& server, const char* device, Launch launch, std::pair<int, int> screen)
    : GameDriver(screen.first, screen.second) {
  engine::Folders::MoveTo(engine::Folders::Data() / device);
  server.PointGameHere();
  RegisterScenes();
  Start("CloudSave");
  launch == Launch::impatient ? Step(2) : Play();
}

void OnlineGame::Play(double seconds) {
  for (double played = 0; played < seconds; played += 0.02) {
    // Waiting comes before each step, so a slow answer uses up none of the 0.02 seconds counted
    // here.
    AwaitAnswers();
    Step();
  }
}

void OnlineGame::Do(std::string_view control) {
  EXPECT_TRUE(Tap(control)) << control << " among " << testing::PrintToString(Texts());
  Play();
}

void OnlineGame::Fill(std::string_view field, std::string_view text) {
  Do(field);
  // The 30 backspaces clear what the field holds; of a longer text the beginning would stay.
  Type(std::string(30, '\b') + std::string(text));
}

bool OnlineGame::Says(const std::string& textKey) const {
  return Shows(Trl::Get(textKey));
}

void OnlineGame::OpenCloud() {
  Do("Cloud");
  Play(1);
  EXPECT_EQ("CloudSave", engine::Scenes::Current());
}

void OnlineGame::SignUp(const char* email) {
  OpenCloud();
  Fill("tUI_Email", email);
  Fill("tUI_Password", kPassword);
  Fill("tUI_PasswordRepeat", kPassword);
  Do("Submit");
  Do(Trl::Get("tUI_Agree"));
}

void OnlineGame::LogIn(const char* email, const char* password) {
  if (engine::Scenes::Current() != "CloudSave") OpenCloud();
  Do(Trl::Get("tCloudButtonLogin"));
  Fill("tUI_Email", email);
  Fill("tUI_Password", password);
  Do("Submit");
}

void OnlineGame::BackToMenu() {
  Do("Close");
  EXPECT_EQ("menu", engine::Scenes::Current());
}

void OnlineGame::PlayUntilHour(int hour) {
  Player::time = hour;
  Player::Save();
}

}  // namespace game
