// Keeps its object, with all below it, out of every merge. The mark is the name that it gives the object.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class NoMergeMesh : public engine::Behaviour {
  BEHAVIOUR(NoMergeMesh, Behaviour)

 public:
  static inline const std::string kName = "x";

  void OnCreate() override;
};

}  // namespace game
