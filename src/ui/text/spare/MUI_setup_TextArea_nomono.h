// Shrinks a text to a width and a height, only when told to.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_setup_TextArea_nomono : public Behaviour {
  BEHAVIOUR(MUI_setup_TextArea_nomono, Behaviour)

 public:
  void Calculate();
  void CalculateText(bool notifyChanged);
  void TextChanged() { CalculateText(true); }

  float W = 0.9f;
  float H = 1;
  Ref<Renderer> r;

 private:
  Vec3 scaleOrg{1};
  bool scaleInited = false;
};

}  // namespace game
