// The stroke beside the objectives and the dark plate behind them: as large as their text, and gone without one.
#pragma once

#include "ui/common/Common.h"

namespace game {

class GoalMark : public Behaviour {
  BEHAVIOUR(GoalMark, Behaviour)

 public:
  void OnLateFrame() override;

  Ref<Text3D> text;
  // They hang down from their places, one unit long, and the plate is one unit wide.
  Ref<SceneObject> stroke, plate;

 private:
  Vec2 shownSize{-1};
};

}  // namespace game
