// Shows a control, with all that is on it, as it looks while it cannot be used: the same, but faint.
#pragma once

#include "ui/Common.h"

namespace game {

class Dimmer {
 public:
  void Dim(SceneObject& control);
  void Restore();

 private:
  struct Part {
    Ref<Renderer> renderer;
    MaterialPtr material;  // as it was
    float textAlpha;
  };
  std::vector<Part> parts_;
};

}  // namespace game
