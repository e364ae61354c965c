// Takes a picture of all that surrounds its object, on request, for shaders that mirror it: "_Reflection".
#pragma once

#include "graphics/CubeTexture.h"
#include "scene/Component.h"

namespace engine {

class ReflectionProbe : public Component {
  COMPONENT(ReflectionProbe, Component)
 public:
  int size = 64;  // pixels of a face's edge
  float near = 1, far = 8000;
  uint32_t layers = ~0u;  // a bit for each layer that it shows
  Color background{0, 0, 0, 1};

  void RenderNow();
  const CubeTexturePtr& GetTexture() const { return cube_; }  // none before the first picture

 private:
  CubeTexturePtr cube_;
};

}  // namespace engine
