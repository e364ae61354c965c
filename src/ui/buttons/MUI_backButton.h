// The button that the back key clicks: of all visible ones the nearest.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_backButton : public Behaviour {
  BEHAVIOUR(MUI_backButton, Behaviour)

 public:
  void OnStart() override;  // on screens that a pad works, its cancel button does the same
  void OnFrame() override;

 private:
  static inline double handledBackTime = 0;
};

}  // namespace game
