// Pauses and resumes the game. Pauses do not nest: the last word counts. While the player is away time stands still
// whatever is said, and afterwards it runs as was said last.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class PauseManager : public engine::Behaviour {
  BEHAVIOUR(PauseManager, Behaviour)

 public:
  static void SetTimeScale(float scale);
  static void SetPlayerAway(bool isAway);

  void Pause() { SetTimeScale(0); }
  void UnPause() { SetTimeScale(1); }
  void DevPauseUnPause();
  void OnCreate() override;

  engine::Ref<engine::SceneObject> devPauseButton;  // stays for testers only
  static inline float myTimeScale = 1;              // as was said last

 private:
  static inline bool isPlayerAway = false;
};

}  // namespace game
