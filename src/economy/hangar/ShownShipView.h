// Base of all that says something about the ship in the hangar: it is printed when it appears, and after each change.
#pragma once

#include "ui/common/Common.h"

namespace game {

class ShownShipView : public Behaviour {
  BEHAVIOUR(ShownShipView, Behaviour)

 public:
  virtual void Print() {}

  void OnEnable() override { Follow(); }
  void OnFrame() override;

 private:
  void Follow();

  uint32_t printed = 0;  // the hangar's revision
};

}  // namespace game
