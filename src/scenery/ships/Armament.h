// How many turrets and engines that can be shot off a ship carries, whatever sections it happens to be made of.
#pragma once

#include "economy/stations/StationSlot.h"
#include "scene/Behaviour.h"

namespace game {

class Armament : public engine::Behaviour {
  BEHAVIOUR(Armament, Behaviour)

 public:
  // Leaves just so many places for turrets switched on below the body, with their sizes, for the decorator to fill.
  void Allot(engine::SceneObject& body) const;
  void AddEngines(engine::SceneObject& body) const;  // one for each nozzle at most

  int smallTurrets = 0, bigTurrets = 0, engines = 0;

 private:
  bool BlocksHangar(const StationSlot& slot) const;
};

}  // namespace game
