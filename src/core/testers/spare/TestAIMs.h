// An aid for trying out two rules of choosing a target, among the children of a group and as seen from this object.
#pragma once

#include "ui/common/Common.h"

namespace game {

class TestAIMs : public Behaviour {
  BEHAVIOUR(TestAIMs, Behaviour)

 public:
  SceneObject* Pick() const;  // by the rule that is switched on; none without one

  Ref<SceneObject> enemies;
  bool v1 = false;  // the nearest
  bool v2 = false;  // near and straight ahead

 private:
  SceneObject* Nearest() const;
  SceneObject* BestAhead() const;
};

}  // namespace game
