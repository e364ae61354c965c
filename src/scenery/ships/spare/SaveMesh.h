// The settings with which a design tool exports its object's mesh. The game does nothing with them.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class SaveMesh : public engine::Behaviour {
  BEHAVIOUR(SaveMesh, Behaviour)

 public:
  bool center = false, resetScale = false, clearUV2 = false;
  std::string saveName = "Meshes/Station_addons/Element_";
  bool saveNow = false;
};

}  // namespace game
