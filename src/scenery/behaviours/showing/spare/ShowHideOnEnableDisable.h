// Switches other objects on and off when it is switched itself.
#pragma once

#include <vector>

#include "scene/Behaviour.h"

namespace game {

class ShowHideOnEnableDisable : public engine::Behaviour {
  BEHAVIOUR(ShowHideOnEnableDisable, Behaviour)

 public:
  void OnEnable() override;
  void OnDisable() override;

  bool onEnable = false, onDisable = false;  // when it acts
  std::vector<engine::Ref<engine::SceneObject>> toShow, toHide;

 private:
  void Apply();
};

}  // namespace game
