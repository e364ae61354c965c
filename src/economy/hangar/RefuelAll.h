// Refuels the player's ships at the present station: all of them for one price, on a button that shows it.
#pragma once

#include "ui/common/Common.h"

namespace game {

class RefuelAll : public Behaviour {
  BEHAVIOUR(RefuelAll, Behaviour)

 public:
  static void RefuelAllForFree();
  static int GetMissingFuelInAllships();
  static int GetFuelCost(int fuel);

  void RefuelNow();  // once the player agrees
  void OnStart() override { Print(); }

  Ref<Text3D> price;  // on a label of its own

 private:
  void Print();
  Routine Buy();

  int cost = 0;
};

}  // namespace game
