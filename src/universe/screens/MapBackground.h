// Moves the sky of a map half as far as the map itself, so that it seems to lie far behind it.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MapBackground : public Behaviour {
  BEHAVIOUR(MapBackground, Behaviour)

 public:
  void OnCreate() override { home = Place().LocalPosition(); }
  void OnLateFrame() override;

  Ref<SceneObject> map;  // what is scrolled

 private:
  Vec3 home{0};
};

}  // namespace game
