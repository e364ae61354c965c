// Shows how far a jump gate has been built, and what it is good for meanwhile: its wormhole is a free but dangerous
// way, and ship parts can be sold in its dock.
#pragma once

#include <vector>

#include "scene/Behaviour.h"

namespace game {

class JumpGateTrigger;

class JumpGateConstruction : public engine::Behaviour {
  BEHAVIOUR(JumpGateConstruction, Behaviour)

 public:
  void OnCreate() override;

  engine::Ref<JumpGateTrigger> jumpGateTrigger;
  engine::Ref<engine::SceneObject> dockingTrigger;
  std::vector<engine::Ref<engine::SceneObject>> phases;  // its look in each of them, the earliest first
};

}  // namespace game
