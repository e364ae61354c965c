// Fits the collider, shield and hangar of a big ship to the hull that it got, for hulls of one kind differ in length
// and add-ons. It stands after CreateBigShip.
#pragma once

#include <vector>

#include "scene/Behaviour.h"

namespace game {

class FitToHull : public engine::Behaviour {
  BEHAVIOUR(FitToHull, Behaviour)

 public:
  void OnCreate() override;

  std::vector<engine::Ref<engine::SceneObject>> onBow;  // children that belong to the front section, as the hangar does
  engine::Vec3 bowInCatalogue{0};                       // where that section stood when they were placed
};

}  // namespace game
