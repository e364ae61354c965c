// Shrinks a text until it fits a width and a height.
#pragma once

#include "ui/Common.h"

namespace game {

class MUI_setup_TextArea : public Behaviour {
  BEHAVIOUR(MUI_setup_TextArea, Behaviour)

 public:
  void Calculate();
  void CalculateText(bool notifyChanged);
  void TextChanged();
  void TextChangedAfterLineBreak() { Calculate(); }

  void OnCreate() override;
  void OnLateFrame() override;

  float W = 0.9f;  // in the parent's units
  float H = 1;

 private:
  Vec3 scaleOrg{1};
  bool update = true;  // the first fit is still to come
  bool notifyChangedAfterUpdate = true;
  Ref<Renderer> r;
};

}  // namespace game
