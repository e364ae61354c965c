// Lets the lines of all holograms run, in a pause too.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class AnimateShaderVariable : public engine::Behaviour {
  BEHAVIOUR(AnimateShaderVariable, Behaviour)

 public:
  void OnEnable() override { offset = 0; }
  void OnFrame() override;

 private:
  float offset = 0;
};

}  // namespace game
