// Keeps an icon or a control beside a text whose length changes. The message "AdjustToText" places it anew.
#pragma once

#include "ui/common/Common.h"

namespace game {

class CloudSave_AdjustIconToText : public Behaviour {
  BEHAVIOUR(CloudSave_AdjustIconToText, Behaviour)

 public:
  Routine AdjustToText();
  void OnStart() override { Run(AdjustToText()); }

  Ref<SceneObject> textObject;  // none: the parent
  Ref<Text3D> caption;          // above that text, and perhaps longer
  bool toRight = false;
  float margin = 0;
};

}  // namespace game
