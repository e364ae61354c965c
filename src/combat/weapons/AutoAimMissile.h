// Lets a missile without a target look for one, once a second.
#pragma once

#include "combat/weapons/Missile.h"

namespace game {

class AutoAimMissile : public engine::Behaviour {
  BEHAVIOUR(AutoAimMissile, Behaviour)

 public:
  engine::SceneObject* FindNearestTarget() const;

  void OnStart() override { missile = Object().Get<Missile>(); }
  void OnEnable() override;
  void OnFrame() override;

 private:
  engine::Ref<Missile> missile;
  double time = 0;  // of the next search
};

}  // namespace game
