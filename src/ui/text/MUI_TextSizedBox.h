// A box that fits around a text.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_TextSizedBox : public Behaviour {
  BEHAVIOUR(MUI_TextSizedBox, Behaviour)

 public:
  void Recalculate();

  Ref<Renderer> textRend, thisRend;

 private:
  static constexpr float padding = 0.5f;
  bool firstInit = true;
};

}  // namespace game
