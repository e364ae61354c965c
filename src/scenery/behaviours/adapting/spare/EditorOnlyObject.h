// Marks a help for designers: the running game removes it.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class EditorOnlyObject : public engine::Behaviour {
  BEHAVIOUR(EditorOnlyObject, Behaviour)

 public:
  void OnCreate() override { engine::SceneObject::DestroyNow(&Object()); }
};

}  // namespace game
