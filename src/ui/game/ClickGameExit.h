// Leaves the flight: to the menu, or back to the editor while a campaign is being tried out.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_click_LoadScene_Fade;

class ClickGameExit : public Behaviour {
  BEHAVIOUR(ClickGameExit, Behaviour)

 public:
  static const char* Destination();  // the scene
  static const char* Caption();      // the key of the button's text
  static void Leave();

  void Click();

  Ref<MUI_click_LoadScene_Fade> loader;
};

}  // namespace game
