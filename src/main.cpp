#include "app/App.h"
#include "core/screens/Scenes.h"

int main(int count, char** arguments) {
  game::RegisterScenes();
  return engine::App::Run({arguments + 1, size_t(count - 1)}, game::kFirstScene, game::kSecondGameScene);
}
