// Says in flight how many ships the squadron has, on a badge that a single ship does not get.
#pragma once

#include "ui/common/Common.h"

namespace game {

class UI_Display_ShipsCount : public Behaviour {
  BEHAVIOUR(UI_Display_ShipsCount, Behaviour)

 public:
  void OnFrame() override;

  Ref<Text3D> tm;  // its parent is the badge

 private:
  double time = 0;  // of the next look
  int ships = -1;
};

}  // namespace game
