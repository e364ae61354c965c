// A line on the map as a flat ribbon of even width, whose texture repeats along it.
#pragma once

#include <span>

#include "graphics/Mesh.h"
#include "scene/Behaviour.h"

namespace game {

class MapPath : public engine::Behaviour {
  BEHAVIOUR(MapPath, Behaviour)

 public:
  void BuildPath(std::span<const engine::Vec3> point);  // three at least; with fewer the old line stays
  void UpdateMesh();

  float width = 1;
  bool createTangent = false;

 private:
  engine::MeshPtr mesh;  // its own, filled anew each time
};

}  // namespace game
