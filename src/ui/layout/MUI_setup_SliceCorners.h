// A frame in nine parts: its border keeps its thickness however the object is stretched.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_setup_SliceCorners : public Behaviour {
  BEHAVIOUR(MUI_setup_SliceCorners, Behaviour)

 public:
  void Calculate();
  void OnStart() override;

  float marginU = 0.2f, marginV = 0.2f;  // the border's part of the texture
  float borderScale = 1;                 // thickness per part, in the parent's units

 private:
  bool calculated = false;
};

}  // namespace game
