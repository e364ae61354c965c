// The line from the player to the place that was chosen for the next jump.
#pragma once

#include "ui/common/Common.h"

namespace game {

class PlayerMapPath : public Behaviour {
  BEHAVIOUR(PlayerMapPath, Behaviour)

 public:
  // Shows the line of that object between two points of the map, or hides it when they are the same.
  static void Draw(SceneObject& line, Vec3 from, Vec3 to, float width);

  void OnEnable() override;
  void OnFrame() override;

  Ref<SceneObject> start;        // the player's icon
  Ref<SceneObject> destination;  // shown while a place is chosen

 private:
  Vec3 oldDestination{0};
  float builtFor = 0;  // the size of signs then
};

}  // namespace game
