// Lets the reflection probe of its object take its picture once the place is built, from above the land.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class UpdateReflectionProbe : public engine::Behaviour {
  BEHAVIOUR(UpdateReflectionProbe, Behaviour)

 public:
  void OnStart() override;

 private:
  engine::Routine RenderWhenPlaceStands();
};

}  // namespace game
