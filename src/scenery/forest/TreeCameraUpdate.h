// Turns all trees toward its own object once, for scenes whose camera stands still.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class TreeCameraUpdate : public engine::Behaviour {
  BEHAVIOUR(TreeCameraUpdate, Behaviour)

 public:
  static void Publish(const engine::Transform& camera);

  void OnStart() override { Publish(Place()); }
};

}  // namespace game
