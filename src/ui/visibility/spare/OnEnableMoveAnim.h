// Slides its object into place each time it is shown.
#pragma once

#include "ui/common/Common.h"

namespace game {

class OnEnableMoveAnim : public Behaviour {
  BEHAVIOUR(OnEnableMoveAnim, Behaviour)

 public:
  void OnEnable() override;
  void OnFrame() override;

  Ref<SceneObject> startPosition;
  float startDelay = 0;
  float moveTime = 0;
  float speedPow = 1;

 private:
  void MeasureWay();

  bool init = true;
  Vec3 startPos{0}, endPos{0};
  double startTime = 0;
  bool moving = false;
};

}  // namespace game
