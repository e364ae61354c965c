// Makes a button close all panels of the editor.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class LevelEditorInspectorHide : public engine::Behaviour {
  BEHAVIOUR(LevelEditorInspectorHide, Behaviour)

 public:
  void Click();
};

}  // namespace game
