// The nine-part frame for what is resized in every frame: it keeps its mesh and only moves the corners.
#pragma once

#include "ui/Common.h"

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
  void SetupMesh();

  MeshPtr mesh;
  bool inited = false;
};

}  // namespace game
