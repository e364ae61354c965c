// The text that explains a control.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_TextSizedBox;
class MUI_setup_LineBreak;
class MUI_setup_SliceCorners;

class WindowHelperBox : public Behaviour {
  BEHAVIOUR(WindowHelperBox, Behaviour)

 public:
  void SetText(const std::string& text);
  void Toggle(bool toggle);

  // WindowHelperFactory sets these after it has added the component. SetText skips those that are
  // empty, so they must be set before it runs.
  Ref<Text3D> text;
  Ref<MUI_setup_LineBreak> lineBreak;
  Ref<MUI_TextSizedBox> box;
  Ref<MUI_setup_SliceCorners> slicer;
};

}  // namespace game
