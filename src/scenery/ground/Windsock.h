// Lets a chain of bones flutter: a wave runs along it, and grows toward the free end.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class Windsock : public engine::Behaviour {
  BEHAVIOUR(Windsock, Behaviour)

 public:
  void OnFrame() override;

  float strength = 1;                                   // degrees more with each bone
  float phase = 0.3f;                                   // radians from bone to bone
  float speed = 0.3f;                                   // radians a second
  std::vector<engine::Ref<engine::SceneObject>> bones;  // from the mast outward
};

}  // namespace game
