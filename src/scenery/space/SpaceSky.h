// The far background of space: clouds of gas and dust, worked out once into a cube map that all later scenes show. Its
// renderer fills all that nothing else covers, whatever the camera does.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class SpaceSky : public engine::Behaviour {
  BEHAVIOUR(SpaceSky, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
