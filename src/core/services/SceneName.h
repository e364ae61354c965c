// The names by which the game's scenes are loaded. The account's scene has its name in CloudSave_Config.
#pragma once

namespace game {

struct SceneName {
  static constexpr const char* menu = "menu";
  static constexpr const char* chooseSteering = "choose_steering";
  static constexpr const char* intro = "intro";
  static constexpr const char* mission = "mission";
  static constexpr const char* base = "base";
  static constexpr const char* finished = "finished";
  static constexpr const char* editor = "LevelEditor";
};

}  // namespace game
