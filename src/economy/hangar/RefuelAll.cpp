#include "economy/hangar/RefuelAll.h"

#include "core/services/Trl.h"
#include "economy/trade/GoldManager.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/buttons/MUI_click_Effect.h"

namespace game {

BEHAVIOUR_TABLE(RefuelAll) {
  table.Fields<&RefuelAll::price>();
  table.Operation<&RefuelAll::RefuelNow>("Click");
}

int RefuelAll::GetMissingFuelInAllships() {
  int missing = 0;
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) missing += ship->missingFuel;
  return missing;
}

int RefuelAll::GetFuelCost(int fuel) {
  if (fuel < 1) return 0;
  return Player::IsDockedOnPlayerFleet() ? fuel / 12 + 2 : fuel / 7 + 5;
}

void RefuelAll::RefuelAllForFree() {
  const bool wasMissing = GetMissingFuelInAllships() > 0;
  for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) ship->missingFuel = 0;
  if (wasMissing) Dialogue::Show("tD_G_Ship_Refueled");
}

void RefuelAll::Print() {
  cost = GetFuelCost(GetMissingFuelInAllships());
  if (auto* button = Object().Get<MUI_click_Effect>()) button->SetEnabled(cost > 0);
  if (!price) return;
  price->text = std::to_string(cost) + Trl::credits_letter();
  price->Object().Parent()->SetActive(cost > 0);
}

void RefuelAll::RefuelNow() {
  Print();  // the campaign may have filled the tanks meanwhile
  if (cost > 0 && !Dialogue::IsVisible()) Run(Buy());
}

Routine RefuelAll::Buy() {
  const bool isAgreed = co_await Question("tD_RefuelAllQuestion");
  if (!isAgreed) co_return;
  GoldManager::TryToPay(cost);
  if (GoldManager::PaymentFailed()) co_return;
  RefuelAllForFree();
  Print();
}

}  // namespace game
