// Lays its children out in rows, once.
#pragma once

#include "ui/common/Common.h"

namespace game {

class OrganizeChildrens : public Behaviour {
  BEHAVIOUR(OrganizeChildrens, Behaviour)

 public:
  void OnFrame() override;

  bool organizeNow = false;
  int rowLength = 5;
  float offsetX = 1;
  float offsetZ = 3;
};

}  // namespace game
