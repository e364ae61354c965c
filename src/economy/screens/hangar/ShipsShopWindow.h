// Pages through the ships that the station offers, shows each on the stand, and sells it to the player.
#pragma once

#include "ui/common/Common.h"
#include "universe/ships/eShip.h"

namespace game {

class PlayerShipsInBase;

class ShipsShopWindow : public Behaviour {
  BEHAVIOUR(ShipsShopWindow, Behaviour)

 public:
  static std::vector<ePlayerShip> GetOffers();  // at the present station, without ids that the catalogue lacks

  void LoadShip();
  void ShowNextShip() { Page(1); }
  void ShowPrevShip() { Page(-1); }
  void Buy();

  void OnEnable() override;

  Ref<Text3D> textShipName, textShipDetails, textPrice;
  Ref<PlayerShipsInBase> playerPlanes;
  Ref<SceneObject> ourWindow, backToWindow;

 private:
  void Page(int step);
  Routine AskAndBuy();
  void Leave();

  int index = 0;
  int price = 0;
  std::vector<ePlayerShip> ships;
};

}  // namespace game
