// Shrinks a text until it fits a width and a height.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_setup_TextArea : public Behaviour {
  BEHAVIOUR(MUI_setup_TextArea, Behaviour)

 public:
  void Calculate();
  void CalculateText(bool notifyChanged);  // notifyChanged: tells the scroll view around it
  void TextChanged();
  void TextChangedAfterLineBreak() { Calculate(); }
  Vec3 FullScale() const;  // of the text before it was shrunk

  void OnCreate() override;
  void OnLateFrame() override;

  // Gives the object the largest scale, up to `full`, at which its picture fits.
  static void Fit(const Renderer& picture, Vec3 full, Vec2 area);

  float W = 0.9f;  // in the parent's units
  float H = 1;

 private:
  bool HasLineBreak() const;
  void StartAtFullScale(const MUI_setup_TextArea& source);

  Vec3 scaleOrg{1};
  bool update = true;  // the first fit is still to come
  bool notifyChangedAfterUpdate = true;
  Ref<Renderer> r;
};

}  // namespace game
