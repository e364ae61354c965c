#include "app/App.h"
#include "core/screens/GameOptions.h"
#include "core/screens/Scenes.h"

int main(int count, char** arguments) {
  game::RegisterScenes();
  return engine::App::Run(game::TakeGameOptions({arguments + 1, size_t(count - 1)}), game::kFirstScene,
                          game::kSecondGameScene);
}
