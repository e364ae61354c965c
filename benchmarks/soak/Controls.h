// What a finger can reach at this moment: all of the interface that is in the picture and has nothing lying over it.
#pragma once

#include "app/GameDriver.h"
#include "scene/SceneObject.h"

namespace soak {

struct Control {
  engine::Ref<engine::SceneObject> object;
  std::string name;  // of a button: the key of its text, or else its icon
  std::string path;  // the names from the top of the scene down
  engine::Vec2 pixel;
};

std::vector<Control> ReachableControls(const engine::GameDriver& game);

}  // namespace soak
