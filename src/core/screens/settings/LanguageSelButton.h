// A language to choose from, as its window's template shows it.
#pragma once

#include "ui/common/Common.h"

namespace game {

class LanguageSelButton : public Behaviour {
  BEHAVIOUR(LanguageSelButton, Behaviour)

 public:
  Ref<Renderer> flag;
  Ref<SceneObject> click;     // hands the language's code to the window
  Ref<SceneObject> selected;  // seen on the language in force
  Ref<Text3D> text;
};

}  // namespace game
