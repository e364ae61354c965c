/*
 * Reads the options after the program's name, registers the scenes and runs the app; without
 * options it ends with 2.
 */
#include "app/App.h"
#include "core/screens/GameOptions.h"
#include "core/screens/Scenes.h"

int main(int count, char** arguments) {
  const auto options = game::TakeGameOptions({arguments + 1, size_t(count - 1)});
  if (!options) return 2;
  game::RegisterScenes();
  return engine::App::Run(*options, game::kFirstScene, game::kSecondGameScene);
}
