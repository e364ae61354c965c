// Stand-in: which control of a window is selected with a gamepad.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class ControllerSelectionWindow : public engine::Behaviour {
  BEHAVIOUR(ControllerSelectionWindow, Behaviour)

 public:
  engine::SceneObject* GetSelectedObject() const { return selected.Get(); }
  void SelectObject(engine::SceneObject* go);  // something below the window, or none

 private:
  engine::Ref<engine::SceneObject> selected;
};

}  // namespace game
