// The stroke beside the objectives: as high as their text, and gone without one.
#pragma once

#include "ui/common/Common.h"

namespace game {

class GoalMark : public Behaviour {
  BEHAVIOUR(GoalMark, Behaviour)

 public:
  void OnLateFrame() override;

  Ref<Text3D> text;
  Ref<SceneObject> stroke;  // hangs down from its place, one unit long
};

}  // namespace game
