// Shows the present loading hint.
#pragma once

#include "ui/common/Common.h"

namespace game {

class HintText : public Behaviour {
  BEHAVIOUR(HintText, Behaviour)

 public:
  void OnCreate() override;
  void OnEnable() override;

  bool changeOnEnable = false;
};

}  // namespace game
