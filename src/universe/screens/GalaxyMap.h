// All stars with their names, at their places in the galaxy, and the lines of the wormholes that are open.
#pragma once

#include "state/player/Handles.h"
#include "ui/common/Common.h"

namespace game {

class GalaxyMap : public Behaviour {
  BEHAVIOUR(GalaxyMap, Behaviour)

 public:
  static Vec3 PlaceOf(const StarSystem& ss);  // on this map
  void OnCreate() override;
  void OnEnable() override;

  Ref<SceneObject> playerPos;  // the sign for where the player is

 private:
  void AddTag(StarSystem& ss);
};

}  // namespace game
