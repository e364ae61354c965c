// Marks an object that only shows a map's author where something will be. It goes as soon as it is created.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MapIcon : public Behaviour {
  BEHAVIOUR(MapIcon, Behaviour)

 public:
  void OnCreate() override { SceneObject::Destroy(&Object()); }
};

}  // namespace game
