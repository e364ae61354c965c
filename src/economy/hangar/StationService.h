// Base of the buttons that serve all of the player's ships at the present station for one price, which they show. They
// ask before, and need no tap after. What a ship cannot fly without is also sold on credit.
#pragma once

#include "economy/hangar/ShownShipView.h"
#include "economy/trade/AskedPrice.h"

namespace game {

class StationService : public ShownShipView {
  BEHAVIOUR(StationService, ShownShipView)

 public:
  void Print() override;

  Ref<Text3D> price;  // on a label of its own

 protected:
  void Offer(const std::string& question);
  virtual int Cost() const { return 0; }
  virtual AskedPrice::Terms Terms() const { return AskedPrice::kCash; }
  virtual const char* Serve() { return ""; }  // returns what the mechanic says in passing

 private:
  Routine Buy(std::string question, AskedPrice::Terms terms);
  void HandOn() const;

  int cost = 0;
};

}  // namespace game
