// An empty place on the map that can be tapped to plan a jump to it.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class FleetWindow;

class JumpLocationIcon : public Behaviour {
  BEHAVIOUR(JumpLocationIcon, Behaviour)

 public:
  void Setup(SpaceLocationPtr l) { spaceLocation = std::move(l); }
  void Click();

  Ref<FleetWindow> fleetWindow;

 private:
  SpaceLocationPtr spaceLocation;
};

}  // namespace game
