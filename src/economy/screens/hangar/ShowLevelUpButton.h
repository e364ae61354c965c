// Points to the skills while there are points to spend.
#pragma once

#include "ui/common/Common.h"

namespace game {

class ShowLevelUpButton : public Behaviour {
  BEHAVIOUR(ShowLevelUpButton, Behaviour)

 public:
  void OnFrame() override;

  Ref<SceneObject> button;
  Ref<Text3D> points;

 private:
  int shownPoints = -1;
};

}  // namespace game
