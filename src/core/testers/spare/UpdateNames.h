// An aid for whoever builds the ship catalogue: names the entries in the groups below it after their ships.
#pragma once

#include "ui/common/Common.h"

namespace game {

class UpdateNames : public Behaviour {
  BEHAVIOUR(UpdateNames, Behaviour)

 public:
  void OnFrame() override;

  bool updateNow = false;  // once
};

}  // namespace game
