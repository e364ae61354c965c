// One flat stretch of a line as the mesh of its object. A texture repeats along it once for each width.
#pragma once

#include "ui/common/Common.h"

namespace game {

class LineMaker : public Behaviour {
  BEHAVIOUR(LineMaker, Behaviour)

 public:
  void Draw(Vec3 p, Vec3 q);  // their x and z become the mesh's x and y
  void ToggleVisible(bool toggle);
  void OnCreate() override;

  float width = 1;  // to each side

 private:
  Ref<MeshRenderer> renderer;
};

}  // namespace game
