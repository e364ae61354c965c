// The far background of space: clouds of gas and dust, worked out once into a cube map that all later scenes show. Its
// renderer fills all that nothing else covers, whatever the camera does.
#pragma once

#include "graphics/Mesh.h"
#include "scene/Behaviour.h"

namespace game {

class SpaceSky : public engine::Behaviour {
  BEHAVIOUR(SpaceSky, Behaviour)

 public:
  static const engine::MeshPtr& Box();  // from -1 to 1, for all shaders that paint round the eye
  static const engine::MeshPtr& UpperBox();
  static const engine::MeshPtr& LowerBox();

  void OnStart() override;

  bool rich = false;  // for flights; behind screens it is faint, so that the words stand out
};

}  // namespace game
