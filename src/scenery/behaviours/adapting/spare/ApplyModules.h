// Has the slots below its object filled with elements.
#pragma once

#include "economy/stations/StationBuilder_Modules.h"
#include "scene/Behaviour.h"

namespace game {

class ApplyModules : public engine::Behaviour {
  BEHAVIOUR(ApplyModules, Behaviour)

 public:
  void OnStart() override;

  engine::Ref<StationBuilder_Modules> stationBuilderModules;
};

}  // namespace game
