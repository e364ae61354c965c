// Turns its camera around a model while the author drags, and moves it nearer with a pinch or the wheel.
#pragma once

#include "ui/common/Common.h"

namespace game {

class EditorCameraRotator : public Behaviour {
  BEHAVIOUR(EditorCameraRotator, Behaviour)

 public:
  void OnLateFrame() override;

  Ref<SceneObject> pivot;  // none: the camera only turns
  float cameraDistance = 1;
  float cameraMinDistance = 1;
  float cameraMaxDistance = 10;
  Vec2 cameraAngleLimit{0};  // lowest and highest pitch, in degrees
  engine::Quat targetRot = engine::kNoTurn;

 private:
  void TurnBy(Vec2 degrees);
};

}  // namespace game
