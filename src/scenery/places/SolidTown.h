// Once a town is merged, this lets ships and shots hit its buildings and throws their shadows on the plain. It stands
// after the town's MergeMesh, and so gets the same message later.
#pragma once

#include "graphics/Mesh.h"
#include "scene/Behaviour.h"

namespace game {

class SolidTown : public engine::Behaviour {
  BEHAVIOUR(SolidTown, Behaviour)

 public:
  void MergeMeshNow();
};

}  // namespace game
