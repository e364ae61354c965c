// Brings the player's place to the middle of a map whenever that is shown.
#pragma once

#include "ui/common/Common.h"

namespace game {

class ZoomGalaxy;

class RestoreMapScroll : public Behaviour {
  BEHAVIOUR(RestoreMapScroll, Behaviour)

 public:
  NAMED_ENUM_IN(RestoreMapScroll, eMapScroll, solarSystem, solarSystemBackground, galaxyMap, galaxyMapBackground)

  void Scroll();
  void OnEnable() override { Scroll(); }

  eMapScroll type = eMapScroll::solarSystem;
  Ref<ZoomGalaxy> galaxyZoom;
};

}  // namespace game
