// A button that opens a web link. One that begins with "#" names the configuration key that holds the link.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_click_OpenUrl : public Behaviour {
  BEHAVIOUR(MUI_click_OpenUrl, Behaviour)

 public:
  void OnCreate() override;
  void Click();
  void SetUrl(std::string val) { url = std::move(val); }

  std::string url = "#UpdatesLink_Google";
};

}  // namespace game
