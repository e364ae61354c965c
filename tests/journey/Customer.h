// Does a player's business at stations, through their screens and with the player's own credits. All but DoAJob begin
// and end in the hangar.
#pragma once

#include "economy/trade/eWare.h"
#include "journey/Traveller.h"
#include "quests/jobs/IQuest.h"
#include "universe/ships/eShip.h"

namespace game {

class Customer {
 public:
  explicit Customer(Traveller& traveller) : traveller_(traveller), game_(traveller.game) {}

  static int PriceOf(eShip ship);

  void Service();  // fuel, repairs and ammunition, as far as the credits go
  void BuyShip(eShip ship);
  void ChooseShip(eShip ship);       // the one to fly
  void Arm(int creditsToKeep);       // a weapon on each empty hard point of the shown ship, where there is a shipyard
  bool Buy(eWare ware, int amount);  // until so many are on board; false when stock or credits run out before
  void SellCargo(const std::vector<eWare>& toKeep);
  // Takes the best job of the board that is a fight or a passenger, flies it, and docks; false when there is none.
  bool DoAJob();

 private:
  engine::SceneObject* FindWare(eWare ware, bool isUpper);
  static int Appeal(const IQuest& job);

  Traveller& traveller_;
  engine::GameDriver& game_;
};

}  // namespace game
