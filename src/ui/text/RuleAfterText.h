// Lets a heading's rule begin where its text ends, in every language.
#pragma once

#include "ui/common/Common.h"

namespace game {

class RuleAfterText : public Behaviour {
  BEHAVIOUR(RuleAfterText, Behaviour)

 public:
  void Arrange();

  Ref<SceneObject> rule;  // beside the text, and as long as the whole heading
  float width = 1;        // of the heading
};

}  // namespace game
