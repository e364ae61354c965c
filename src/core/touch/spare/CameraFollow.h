// A camera that follows an object at a distance and is turned and drawn nearer by touch.
#pragma once

#include "ui/common/Common.h"

namespace game {

class CameraFollow : public Behaviour {
  BEHAVIOUR(CameraFollow, Behaviour)

 public:
  void UpdateDir();  // and tells the target
  void OnStart() override;
  void OnFrame() override;

  Ref<SceneObject> target;
  float zoom = 1;
  Vec3 offset{0, 4, 0};
  Vec3 dir{0};  // the world's axis that the view faces

 private:
  void Turn();
};

}  // namespace game
