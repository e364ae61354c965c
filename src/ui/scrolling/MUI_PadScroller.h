// Scrolls lists with the gamepad's camera stick while its control is selected. On a list itself it does so while
// the list holds nothing to select, as a long text does.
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
  bool HasStick() const;

  Ref<ControllerSelectionWindow> parent;
};

}  // namespace game
