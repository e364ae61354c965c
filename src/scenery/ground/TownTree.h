// Marks where a tree stands in a block of a town. It hands its place to the forest before the block is turned.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class TownTree : public engine::Behaviour {
  BEHAVIOUR(TownTree, Behaviour)

 public:
  void OnStart() override;
};

}  // namespace game
