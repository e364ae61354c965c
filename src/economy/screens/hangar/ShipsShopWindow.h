// Pages through the ships that the station offers, shows each on the stand, and sells it to the player. It opens at the
// dearest one that the player can pay and does not have; it stays where it was left while offers and credits do.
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
  static int PriceOf(ePlayerShip id);  // at the present station
  int FindBestOffer() const;
  void Page(int step);
  Routine AskAndBuy();
  void Leave();

  int index = 0;
  int price = 0;
  int seenCredits = 0;  // when it was opened last
  std::vector<ePlayerShip> ships;
};

}  // namespace game
