// The shadow on the hangar's floor: the blurred outline of the shown ship from above.
#pragma once

#include "ui/common/Common.h"

namespace game {

class PlaneShadowHangar : public Behaviour {
  BEHAVIOUR(PlaneShadowHangar, Behaviour)

 public:
  static SceneObject& Create();
  static void SetPosition(Vec3 position, const engine::Quat& rotation);

  void OnCreate() override;
  void OnLateFrame() override;

  static inline Ref<SceneObject> instance;

 private:
  Ref<Renderer> r;
  Ref<SceneObject> plane;  // whose shadow it is
};

}  // namespace game
