// Hides other objects while its own is shown.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_HideObjectsWhenVisible : public Behaviour {
  BEHAVIOUR(MUI_HideObjectsWhenVisible, Behaviour)

 public:
  void OnEnable() override;
  void OnDisable() override;

  std::vector<Ref<SceneObject>> objects;
};

}  // namespace game
