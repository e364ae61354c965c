// Scrolls lists with the gamepad's camera stick while its control is selected.
#pragma once

#include "ui/common/Common.h"

namespace game {

class ControllerSelectionWindow;
class MUI_ClippedScroll;

class MUI_PadScroller : public Behaviour {
  BEHAVIOUR(MUI_PadScroller, Behaviour)

 public:
  void OnStart() override;
  void OnFrame() override;

  std::vector<Ref<MUI_ClippedScroll>> scrollers;

 private:
  Ref<ControllerSelectionWindow> parent;
};

}  // namespace game
