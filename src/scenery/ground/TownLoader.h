// Holds the place of a town, which is only built when no ground station needs the room. It waits for "StartYielded".
#pragma once

#include "scene/Behaviour.h"

namespace game {

class TownLoader : public engine::Behaviour {
  BEHAVIOUR(TownLoader, Behaviour)

 public:
  engine::Routine StartYielded();

  engine::Vec2 size{3, 3};  // told to the town; a TownGenerator keeps its own
  engine::Ref<engine::SceneObject> town;
};

}  // namespace game
