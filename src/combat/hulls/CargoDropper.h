// When its ship is destroyed, drops one unit of each ware in the hold, or some basic wares if that is empty.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class CargoDropper : public engine::Behaviour {
  BEHAVIOUR(CargoDropper, Behaviour)

 public:
  void SetSize(int s) { size = s; }
  void DropCargoOnDestroyed();
  void OnCreate() override;

 private:
  bool DropWhatIsHeld() const;

  int size = 4;  // a drop by chance has more than half as many units, and fewer than this
};

}  // namespace game
