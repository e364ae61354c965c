// A module of a ring station: an eighth of a ring.
#pragma once

#include "scene/Behaviour.h"

namespace game {

enum class eSpaceStationModule {
  farm = 5,
  clothes_factory = 9,
  lab,
  electronic,
  toolshop,
  military,
  shipyard,
  habitat,
  landing_hangar
};

class StationSector : public engine::Behaviour {
  BEHAVIOUR(StationSector, Behaviour)

 public:
  void OnStart() override;

  eSpaceStationModule sectorType = eSpaceStationModule::farm;
};

}  // namespace game
