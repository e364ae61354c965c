// Keeps an icon right before a centred text, however long that is in the present language.
#pragma once

#include "ui/common/Common.h"

namespace game {

class IconBeforeText : public Behaviour {
  BEHAVIOUR(IconBeforeText, Behaviour)

 public:
  void Arrange();

  Ref<SceneObject> icon;  // beside the text
  float distance = 0;     // from the icon's middle to the text
  float widestText = 1;   // longer ones are drawn smaller
};

}  // namespace game
