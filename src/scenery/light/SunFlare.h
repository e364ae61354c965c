// Marks the sun's disc, which the weather stands in the sky.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class SunFlare : public engine::Behaviour {
  BEHAVIOUR(SunFlare, Behaviour)

 public:
  void OnCreate() override;

  static inline engine::Ref<engine::SceneObject> t;
};

}  // namespace game
