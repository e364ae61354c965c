// Puts its icon beside a text, once the text of this frame has its size.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class AdjustIconToText : public engine::Behaviour {
  BEHAVIOUR(AdjustIconToText, Behaviour)

 public:
  void OnEnable() override { Run(Adjust()); }

  engine::Ref<engine::SceneObject> textObject;  // none: the icon's parent
  bool toLeft = false;
  float margin = 0;

 private:
  engine::Routine Adjust();
};

}  // namespace game
