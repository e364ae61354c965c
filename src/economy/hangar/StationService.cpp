#include "economy/hangar/StationService.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/Wording.h"
#include "economy/trade/GoldManager.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(StationService) {
  table.Fields<&StationService::price>();
}

void StationService::Print() {
  cost = Cost();
  if (auto* button = Object().Get<MUI_click_Effect>()) button->SetEnabled(cost > 0);
  if (!price) return;
  Show(price->Object().Parent(), cost > 0);
  Write(price, wording::Price(cost));
}

void StationService::Offer(const std::string& question) {
  Print();
  if (cost > 0 && !Dialogue::IsVisible()) Run(Buy(question));
}

Routine StationService::Buy(std::string question) {
  const bool isAgreed = co_await Question(question);
  Print();  // the campaign may have done it meanwhile
  if (!isAgreed || cost < 1) co_return;
  GoldManager::TryToPay(cost);
  if (GoldManager::PaymentFailed()) co_return;
  Serve();
  Print();
  PlayerShipsInBase::SaveGameNow();
}

}  // namespace game
