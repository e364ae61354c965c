// A row of a drop-down list.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_ComboBoxItem : public Behaviour {
  BEHAVIOUR(MUI_ComboBoxItem, Behaviour)

 public:
  Ref<Text3D> text;
  Ref<Text3D> textLabel;
  Ref<SceneObject> checkIcon;  // also what is clicked
};

}  // namespace game
