// A strip in three parts: its caps left and right keep their texture's proportions.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_setup_SliceSides : public Behaviour {
  BEHAVIOUR(MUI_setup_SliceSides, Behaviour)

 public:
  void Calculate();
  void OnStart() override { Calculate(); }

  // What shows the object's mesh; none, with a line in the log, when that or its material is missing.
  static MeshRenderer* FindHolder(SceneObject& object);
  // Width by height of the texture as it is shown.
  static float Proportions(const MeshRenderer& holder);

  float margin = 0.2f;  // a cap's part of the texture's width
};

}  // namespace game
