// The line of the main menu that says who is logged in, or what went wrong in the background.
#pragma once

#include "ui/common/Common.h"

namespace game {

class CloudSave_StatusLine : public Behaviour {
  BEHAVIOUR(CloudSave_StatusLine, Behaviour)

 public:
  void Say(std::string first, std::string second);  // as a request's messages are
  void OnEnable() override;                         // the language may be another by now

 private:
  std::string message = "tCloudNotLoggedInInfo", addition;
};

}  // namespace game
