// Keeps its object, with all below it, out of every merge. The mark is the name that it gives the object.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class NoMergeMesh : public engine::Behaviour {
  BEHAVIOUR(NoMergeMesh, Behaviour)

 public:
  static constexpr const char* kName = "x";

  void OnCreate() override { Object().SetName(kName); }
};

}  // namespace game
