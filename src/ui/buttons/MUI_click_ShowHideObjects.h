// A button that hides some objects, then shows others.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_click_ShowHideObjects : public Behaviour {
  BEHAVIOUR(MUI_click_ShowHideObjects, Behaviour)

 public:
  void Click();
  void SetObjectToShow(SceneObject* obj);  // in place of the first one

  std::vector<Ref<SceneObject>> objectToShow, objectToHide;
};

}  // namespace game
