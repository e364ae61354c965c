// The one sun of a scene, which shines along its object's forward axis, and the light from all around.
// Colours are linear and may exceed 1.
#pragma once

#include "base/Math.h"
#include "scene/Component.h"

namespace engine {

class Light : public Component {
  COMPONENT(Light, Component)
 public:
  Color color{1.66f, 1.50f, 1.28f, 1};
  float intensity = 1;

  // The switched-on sun of the scene; none in a scene without one, which is lit from the upper left then.
  static Light* Sun();

  struct Ambient {
    Color above{0.17f, 0.235f, 0.34f, 1}, below{0.04f, 0.05f, 0.075f, 1};
    Color rim{0.30f, 0.55f, 0.90f, 1};  // on edges, from behind
    Vec3 toRim{0.549f, 0.249f, 0.798f};
  };
  static Ambient ambient;

  void OnEnable() override;
  void OnDisable() override;

  // For the renderer: tells all shaders.
  static void Publish();
};

}  // namespace engine
