// The point of a ship from which it smokes: lightly when it is badly damaged, with fire when it is destroyed.
#pragma once

#include "mission/effects/eFX.h"
#include "scene/Behaviour.h"

namespace game {

class FX_Effect;

class PlaneSmoke : public engine::Behaviour {
  BEHAVIOUR(PlaneSmoke, Behaviour)

 public:
  void Smoke1();  // light; once
  void EndSmoke1();
  void Smoke2();  // heavy; once
  void Attach(engine::SceneObject& t);
  void Detatch();  // its end: the trails linger
  void HideNow();  // its end, and that of the trails

  void OnCreate() override;

  bool bomber = false;

 private:
  void ChangeSide();
  FX_Effect* Begin(eFX kind);

  engine::Ref<FX_Effect> fx1, fx2;
};

}  // namespace game
