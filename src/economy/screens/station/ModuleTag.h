// A row for one kind of station module: what that many of them use and make in a cycle.
#pragma once

#include "ui/common/Common.h"
#include "universe/ships/eShip.h"

namespace game {

class StationInfoButton;

class ModuleTag : public Behaviour {
  BEHAVIOUR(ModuleTag, Behaviour)

 public:
  void Setup(eShip ship, int num);
  void Mark(eShip opened);

  Ref<Renderer> icon1, icon2, icon3;  // two inputs and the output; each has a parent that hides it with its number
  std::vector<Ref<Text3D>> texts;     // the name, then those three numbers
  Ref<SceneObject> creditsIcon;       // in the place of an output that is no ware
  Ref<StationInfoButton> infoButton;
};

}  // namespace game
