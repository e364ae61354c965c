// Pauses and resumes the game. Pauses do not nest: the last word counts.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class PauseManager : public engine::Behaviour {
  BEHAVIOUR(PauseManager, Behaviour)

 public:
  static void SetTimeScale(float scale);

  void Pause() { SetTimeScale(0); }
  void UnPause() { SetTimeScale(1); }
  void DevPauseUnPause();
  void OnCreate() override;

  engine::Ref<engine::SceneObject> devPauseButton;  // stays for testers only
  static inline float myTimeScale = 1;
};

}  // namespace game
