// Gives generated meshes their tangents: whoever builds one sends "CreateTangent" with its MeshPtr.
#pragma once

#include "graphics/Mesh.h"
#include "scene/Behaviour.h"

namespace game {

class Tangent : public engine::Behaviour {
  BEHAVIOUR(Tangent, Behaviour)

 public:
  void CreateTangent(const engine::MeshPtr& theMesh);
};

}  // namespace game
