// Tells whether the menu of resources that carries it is open.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class ResourcesMenu : public engine::Behaviour {
  BEHAVIOUR(ResourcesMenu, Behaviour)

 public:
  void OnEnable() override { isOpen = true; }
  void OnDisable() override { isOpen = false; }

  static inline bool isOpen = false;
};

}  // namespace game
