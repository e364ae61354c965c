// A button that shows a text in the dialogue box.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_ShowDialogue : public Behaviour {
  BEHAVIOUR(MUI_ShowDialogue, Behaviour)

 public:
  void Click();

  std::string text;
};

}  // namespace game
