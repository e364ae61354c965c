// A designer's table of values for the fighters. The game does nothing with it.
#pragma once

#include <vector>

#include "scene/Behaviour.h"

namespace game {

class PlaneBodyHelper : public engine::Behaviour {
  BEHAVIOUR(PlaneBodyHelper, Behaviour)

 public:
  static std::vector<int> FirstTable();

  std::vector<int> param = FirstTable();  // rows of a catalogue id and six values
  bool updateNow = false;
  engine::Ref<engine::SceneObject> parent;
  std::vector<engine::Ref<engine::SceneObject>> gos;
};

}  // namespace game
