// Shows the button that docks while docking is allowed; looks every two seconds.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class ShowAutoDockButton : public engine::Behaviour {
  BEHAVIOUR(ShowAutoDockButton, Behaviour)

 public:
  void OnStart() override { Follow(false); }
  void OnFrame() override;

  engine::Ref<engine::SceneObject> button;

 private:
  void Follow(bool isAllowed);

  double time = 0;  // of the next look
};

}  // namespace game
