// The swirling way through a wormhole: alone in space, or inside the ring of a gate.
#pragma once

#include "graphics/Mesh.h"
#include "scene/SceneObject.h"

namespace game {

class JumpGateTrigger;

class PassageTemplates {
 public:
  static constexpr const char* kWormhole = "Wormhole";  // the template of a wormhole without a gate

  static const engine::MeshPtr& Square();  // from -1 to 1
  static JumpGateTrigger& AddPassage(engine::SceneObject& object, float radius, bool isInGate);
};

}  // namespace game
