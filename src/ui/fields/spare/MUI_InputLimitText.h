// Limits a text field's length and shows how much is used.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_InputLimitText : public Behaviour {
  BEHAVIOUR(MUI_InputLimitText, Behaviour)

 public:
  void OnCreate() override;
  void TextChanged(const std::string& text);

  int limit = -1;
  Ref<Text3D> tmLimit;
  bool shortText = false;
};

}  // namespace game
