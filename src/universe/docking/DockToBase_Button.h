// The button that takes the player into a hangar nearby; shown while that is possible.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class DockToBase_Button : public engine::Behaviour {
  BEHAVIOUR(DockToBase_Button, Behaviour)

 public:
  static void DockNow();
  static bool CanDock();
  void DockToBase();

  void OnCreate() override;
  void OnFrame() override;

  engine::Ref<engine::SceneObject> button;
  engine::Ref<engine::SceneObject> loadSceneButton;
  static inline engine::Ref<DockToBase_Button> instance;

 private:
  bool loading = false;
  double time = 0;
};

}  // namespace game
