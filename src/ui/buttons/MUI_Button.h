// A button that clicks when it is pressed, not when it is released, with any finger.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_Button : public Behaviour {
  BEHAVIOUR(MUI_Button, Behaviour)

 public:
  void OnFrame() override;

  // Clicks the button when it is what the pointer touches and no TapGuard is up there.
  static bool ClickIfUnder(SceneObject& button, Vec2 pointer);
};

}  // namespace game
