// Tells whether the menu of structures that carries it is open.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class StructuresMenu : public engine::Behaviour {
  BEHAVIOUR(StructuresMenu, Behaviour)

 public:
  void OnEnable() override { isOpen = true; }
  void OnDisable() override { isOpen = false; }

  static inline bool isOpen = false;
};

}  // namespace game
