// Opens the window that tells all about one kind of module.
#pragma once

#include "ui/common/Common.h"
#include "universe/ships/eShip.h"

namespace game {

class StationInfoButton : public Behaviour {
  BEHAVIOUR(StationInfoButton, Behaviour)

 public:
  void Setup(eShip module) { ship = module; }
  void Click();

  Ref<SceneObject> windowToOpen, windowToClose;
  eShip ship = eShip::num;
};

}  // namespace game
