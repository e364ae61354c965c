// Lets the player arrange the flight's controls. While it is open, the back key is its own.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class IngameUIEditor : public engine::Behaviour {
  BEHAVIOUR(IngameUIEditor, Behaviour)

 public:
  static bool IsEditing() { return instance && instance->Object().IsActiveInHierarchy(); }
  void OnCreate() override { instance = this; }

 private:
  static inline engine::Ref<IngameUIEditor> instance;
};

}  // namespace game
