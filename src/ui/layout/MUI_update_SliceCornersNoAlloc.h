// The nine-part frame for what is resized in every frame: it keeps its mesh and only moves the corners.
#pragma once

#include "ui/layout/SlicedMesh.h"

namespace game {

class MUI_update_SliceCornersNoAlloc : public Behaviour {
  BEHAVIOUR(MUI_update_SliceCornersNoAlloc, Behaviour)

 public:
  void Calculate();
  void Init();
  void OnCreate() override;

  float marginU = 0.2f, marginV = 0.2f;
  float borderScale = 1;

 private:
  SlicedMesh::Lines Columns(Vec2 scale) const;
  SlicedMesh::Lines Rows(Vec2 scale) const;

  MeshPtr mesh;
};

}  // namespace game
