// On a button: shows a text in the message box.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class ShowMessageBox : public engine::Behaviour {
  BEHAVIOUR(ShowMessageBox, Behaviour)

 public:
  void Click();

  std::string text;       // its key
  std::string radioText;  // nothing reads it
  bool plane = false;     // the description of the ship in the hangar instead
};

}  // namespace game
