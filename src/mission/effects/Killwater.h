// The wake of a ship on the sea: foam by its speed, which stays on the water for a while when the ship is destroyed.
// Stands on a child of the ship; the systems at the left are mirrored from those at the right.
#pragma once

#include "graphics/ParticleSystem.h"
#include "scene/Behaviour.h"

namespace game {

class Ship;

class Killwater : public engine::Behaviour {
  BEHAVIOUR(Killwater, Behaviour)

 public:
  using Foam = engine::Ref<engine::ParticleSystem>;

  static Killwater& Create(engine::SceneObject& ship, float length, float width);

  void Destroyed();

  void OnStart() override { Run(SetUp()); }
  void OnFrame() override;

  Foam bowRight, bowLeft, center, right, rightEnd;  // any may be missing
  float rate = 0.1f;  // particles for each unit of the way, at the sides and in the middle

 private:
  engine::Routine SetUp();
  Foam Mirror(const Foam& foam);
  void Emit(float speed);

  Foam left, leftEnd;
  engine::Ref<Ship> ship;
};

}  // namespace game
