// Tells a scroll view that its bar is pressed.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_ClippedScroll;

class MUI_ClippedScroll_Bar : public Behaviour {
  BEHAVIOUR(MUI_ClippedScroll_Bar, Behaviour)

 public:
  void OnCreate() override;
  void Down() { Report(true); }
  void Up() { Report(false); }
  void Click() { Report(false); }

 private:
  void Report(bool down);

  Ref<MUI_ClippedScroll> scroller;
};

}  // namespace game
