// Fades the scene's screens away while a dialogue or the hint of a scene change is read, so that only the scene itself
// lies behind those texts. It stands on the dialogue's screen. A screen that is a scene of its own, like the star map,
// tags that child as `kScenery`; then only its other children go.
#pragma once

#include "ui/common/Common.h"

namespace game {

class ScreenCurtain : public Behaviour {
  BEHAVIOUR(ScreenCurtain, Behaviour)

 public:
  static inline const Name kScenery{"Scenery"};

  void OnLateFrame() override;

  Ref<SceneObject> above;  // a screen that lies over the dialogue, and stays

 private:
  float besideDialogue = 1;  // how opaque the screens are for the dialogue's sake
  float shown = 1;
};

}  // namespace game
