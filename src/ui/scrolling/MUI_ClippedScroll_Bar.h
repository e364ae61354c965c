// Tells a scroll view that its bar is pressed. The view hides the bar while all of its contents fit.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_ClippedScroll;

class MUI_ClippedScroll_Bar : public Behaviour {
  BEHAVIOUR(MUI_ClippedScroll_Bar, Behaviour)

 public:
  void OnCreate() override;
  void OnEnable() override { ShowTrack(true); }
  void OnDisable() override { ShowTrack(false); }
  void Down() { Report(true); }
  void Up() { Report(false); }
  void Click() { Report(false); }

  Ref<Renderer> track;  // seen only with the bar

 private:
  void ShowTrack(bool shown);
  void Report(bool down);

  Ref<MUI_ClippedScroll> scroller;
};

}  // namespace game
