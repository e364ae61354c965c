// A part that has broken off a wreck: it tumbles and falls until it meets something.
#pragma once

#include "mission/effects/eFX.h"
#include "scene/Behaviour.h"

namespace game {

class PlanePart : public engine::Behaviour {
  BEHAVIOUR(PlanePart, Behaviour)

 public:
  void Setup(engine::Vec3 sV);  // its velocity

  void OnFrame() override;
  void OnTriggerEnter(engine::Collider& other) override;

  eFX explGround = eFX::planeGroundExplosion;

 private:
  void Bum();

  engine::Vec3 speedV{0};
  engine::Vec3 rotateV{0};  // degrees a second
};

}  // namespace game
