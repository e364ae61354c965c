// Shows the name of the language in force.
#pragma once

#include "ui/common/Common.h"

namespace game {

class LanguageName : public Behaviour {
  BEHAVIOUR(LanguageName, Behaviour)

 public:
  void OnEnable() override;
};

}  // namespace game
