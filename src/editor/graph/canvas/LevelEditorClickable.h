// Takes the taps on a node of the canvas, or on an icon of the editor's map.
#pragma once

#include "ui/common/Common.h"

namespace game {

class LevelEditorClickable : public Behaviour {
  BEHAVIOUR(LevelEditorClickable, Behaviour)

 public:
  void Click();

  Callback<SceneObject&> onClick;  // without it, the node on this object is selected
};

}  // namespace game
