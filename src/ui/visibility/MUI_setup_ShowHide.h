// Puts a screen's parts into their first state; a message hides them all.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_setup_ShowHide : public Behaviour {
  BEHAVIOUR(MUI_setup_ShowHide, Behaviour)

 public:
  void MUISetupHideAll(bool hide);
  void OnStart() override;

  std::vector<Ref<SceneObject>> objectToShow, objectToHide;
  bool hideAllCall = false;
};

}  // namespace game
