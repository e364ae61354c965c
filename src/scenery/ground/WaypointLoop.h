// A closed way through hidden objects, for what drives or sails round it for ever.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class WaypointLoop : public engine::Behaviour {
  BEHAVIOUR(WaypointLoop, Behaviour)

 public:
  engine::SceneObject* FindNearestNode(const engine::SceneObject& t0) const;  // none when all are out of reach
  engine::SceneObject* GetNextNode(const engine::SceneObject* t0) const;      // none for what is no waypoint

  void OnStart() override;

  std::vector<engine::Ref<engine::SceneObject>> point;  // in driving order

 protected:
  virtual int Reach() const = 0;  // units
};

}  // namespace game
