// Compares how much of a ware the player's ships carry.
#pragma once

#include "economy/trade/eWare.h"
#include "editor/inspectors/conditions/LE_LI_Comparator.h"

namespace game {

class LE_LI_CargoComparator : public LE_LI_Comparator {
  BEHAVIOUR(LE_LI_CargoComparator, LE_LI_Comparator)

 public:
  void Furnish(const Area& room);
  void ChooseWare();
  void SetWare(int idx) { SetSubject(eWare(idx)); }
  void Add(int count) override { AddToAmount<eWare>(count); }

 private:
  void Repaint() override;

  ValueRow ware;
};

}  // namespace game
