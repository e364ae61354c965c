// The scenes of the game.
#pragma once

namespace game {

inline constexpr const char* kFirstScene = "launch";
inline constexpr const char* kSecondGameScene = "already_running";
void RegisterScenes();

}  // namespace game
