// Sizes its object by pinching or with the wheel.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_Scroll;

class MUI_zoom : public Behaviour {
  BEHAVIOUR(MUI_zoom, Behaviour)

 public:
  void OnCreate() override;
  void OnStart() override;
  void OnFrame() override;

  bool hideOnStart = true;
  float min = 0.5f;
  float max = 1.5f;
  float mid = 1;  // at start
  float speed = 1;

 private:
  void SetScale(float wanted);

  Ref<MUI_Scroll> scroll;
};

}  // namespace game
