// Applies the player's "Simple graphics": no forest, no close clouds, one colour of haze, the simple shaders and a
// coarser picture of the scene.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class GraphicQuality : public engine::Behaviour {
  BEHAVIOUR(GraphicQuality, Behaviour)

 public:
  void Change();

  void OnStart() override;
  void OnFrame() override;

  static inline engine::Ref<engine::SceneObject> forest, clouds;  // they enter themselves once they are built
  static inline int maxShadersLOD = 300;                          // what the device can do, see TestShader

 private:
  engine::Routine ApplyWhenPlaceIsBuilt();

  bool lowRes = false;
  bool ready = false;
};

}  // namespace game
