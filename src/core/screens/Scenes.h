// The scenes of the game.
#pragma once

namespace game {

inline constexpr const char* kFirstScene = "launch";
void RegisterScenes();

}  // namespace game
