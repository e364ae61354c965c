// Sells the ship in the hangar to the station, for a share of its list price that grows with the player's reputation.
#pragma once

#include "economy/hangar/ShownShipView.h"
#include "state/player/Handles.h"

namespace game {

class PlayerShipsInBase;

class SellCurrentShip : public ShownShipView {
  BEHAVIOUR(SellCurrentShip, ShownShipView)

 public:
  void Print() override;
  void Click();

  Ref<PlayerShipsInBase> playerPlanes;
  Ref<Text3D> priceText;
  Ref<SceneObject> ourWindow, windowAfterSell;

 private:
  Routine AskAndSell(PlayerShipPtr sold, int offer);

  PlayerShipPtr ship;  // that the price is for
  int price = 0;
};

}  // namespace game
