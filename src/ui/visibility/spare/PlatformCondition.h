// Shows its object only in builds for some platforms.
#pragma once

#include "ui/common/Common.h"

namespace game {

class PlatformCondition : public Behaviour {
  BEHAVIOUR(PlatformCondition, Behaviour)

 public:
  void OnCreate() override;

  bool showIfGoogle = true, showIfAmazonAppstore = true;
  bool showIfWindowsStore = true, showIfWindowsSteam = true, showIfWindowsOther = true;
  bool showIfIOS = true, showIfMacOsAppStore = true, showIfMacOsSteam = true;
  bool showIfLinuxSteam = true, showIfNintendoSwitch = true;
  bool destroyIfNotShow = false;

 private:
  bool IsShown() const;
};

}  // namespace game
