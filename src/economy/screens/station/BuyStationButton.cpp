/*
 * Sells the docked station to the player. At the start the button either shows the price and
 * removes the frame in its place, or removes itself. A click checks the sale and the gold, then
 * Buy asks for consent, takes the payment, hands the station over, saves and loads the base again.
 */
#include "economy/screens/station/BuyStationButton.h"

#include "core/services/DevLog.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "economy/stations/StationsForSell.h"
#include "economy/trade/AskedPrice.h"
#include "economy/trade/GoldManager.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "ui/common/MUI_Sound.h"
#include "ui/common/Show.h"
#include "ui/services/Accent.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {

BEHAVIOUR_TABLE(BuyStationButton) {
  table.Operation<&BuyStationButton::Click>("Click");
}

void BuyStationButton::OnStart() {
  const std::string id = Player::GetDockFleetID();
  if (StationsForSell::Contains(id)) {
    AskedPrice::Show(priceText, StationsForSell::GetPrice(id));
    return SceneObject::Destroy(hideFrame.Get());
  }
  SceneObject::Destroy(&Object());
  SceneObject::Destroy(frame.Get());
}

void BuyStationButton::Click() {
  const std::string id = Player::GetDockFleetID();
  if (busy || !StationsForSell::Contains(id)) return;
  const int price = StationsForSell::GetPrice(id);
  if (!GoldManager::CanPay(price)) return GoldManager::TryToPay(price);  // it says what is missing
  Run(Buy());
}

Routine BuyStationButton::Buy() {
  const std::string id = Player::GetDockFleetID();
  const FleetPtr station = FleetManager::GetFleetFromAllSystems(id);
  if (!station) co_return;
  // Blocks further clicks while the question is open, so that a second purchase cannot start.
  // OnDisable clears it as well, in case the button goes away before an answer.
  busy = true;
  const int price = StationsForSell::GetPrice(id);
  const bool agreed = co_await Question(Trl::GetFormat("tD_StationForSell", Accent(price)));
  busy = false;
  if (!agreed) co_return;
  GoldManager::TryToPay(price);
  if (GoldManager::PaymentFailed()) co_return;

  // The station changes hands only after the payment has gone through, and the save comes after
  // both changes so that it holds them together.
  station->SetNation(eNation::player);
  StationsForSell::Remove(id);
  DevLog::Log("Game: BuyStation->Save");
  Player::Save();
  Dialogue::Show("tD_StationForSell_Finished");
  MUI_Sound::Play(UiSound::buy);
  while (Dialogue::IsVisible()) co_await engine::NextFrame();
  engine::Scenes::Load(SceneName::base);
}

}  // namespace game
