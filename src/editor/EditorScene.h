// "LevelEditor": where players make campaigns of their own.
#pragma once

namespace game {

void BuildEditorScene();

}  // namespace game
