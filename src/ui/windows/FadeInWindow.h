// Lets a window fade and grow into place each time it is shown.
#pragma once

#include "ui/common/Common.h"

namespace game {

class FadeInWindow : public Behaviour {
  BEHAVIOUR(FadeInWindow, Behaviour)

 public:
  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;

 private:
  void Show(float part);

  double startTime = 0;
  bool isMoving = false;
};

}  // namespace game
