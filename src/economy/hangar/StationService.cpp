/*
 * Runs the whole sale of a station service, while derived classes supply the price, the terms and
 * the work through Cost, Terms and Serve. Print keeps the current price in cost, and Offer and Buy
 * read it from there, so each calls Print first. Offer picks cash, a loan or a refusal; Buy waits
 * for the answer, takes the payment, serves, moves the selection on and saves.
 */
#include "economy/hangar/StationService.h"

#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/Wording.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/Loan.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Sound.h"
#include "ui/common/Show.h"
#include "ui/game/Message.h"
#include "ui/services/Accent.h"

namespace game {

BEHAVIOUR_TABLE(StationService) {
  table.Fields<&StationService::price>();
}

void StationService::Print() {
  cost = Cost();
  // Cost 0 means there is nothing to do: the button is disabled and the price label hidden.
  if (auto* button = Object().Get<MUI_click_Effect>()) button->SetEnabled(cost > 0);
  if (!price) return;
  Show(price->Object().Parent(), cost > 0);
  AskedPrice::Show(price, cost, "", Terms());
}

void StationService::Offer(const std::string& question) {
  Print();
  // The fresh price may be 0 by now, and a question must not open over a dialogue that is showing.
  if (cost < 1 || Dialogue::IsVisible()) return;
  if (GoldManager::CanPay(cost)) {
    Run(Buy(Trl::GetFormat(question, Accent(wording::Price(cost))), AskedPrice::kCash));
  } else if (Terms() == AskedPrice::kLoan) {
    Run(Buy(Loan::GetQuestion(cost), AskedPrice::kLoan));
  } else {
    GoldManager::TryToPay(cost);  // it says what is missing
  }
}

// The question is taken by value, because the routine goes on after Offer has returned and its
// temporary text is gone.
Routine StationService::Buy(std::string question, AskedPrice::Terms terms) {
  const bool isAgreed = co_await Question(question);
  Print();  // the campaign may have done it meanwhile
  if (!isAgreed || cost < 1) co_return;
  if (terms == AskedPrice::kLoan) {
    Loan::Pay(cost);
  } else {
    GoldManager::TryToPay(cost);
    // Without payment there is no service, and nothing is saved.
    if (GoldManager::PaymentFailed()) co_return;
  }
  Message::Remark(Serve());
  MUI_Sound::Play(UiSound::buy);
  // The price is now that of the served ships. RepairAll's Print also puts the usual start back
  // here, before HandOn moves the selection.
  Print();
  HandOn();
  PlayerShipsInBase::SaveGameNow();
}

// Keys and pads go on to what else the ships need here, and then to undock.
void StationService::HandOn() const {
  auto* const keys = Object().GetUpwards<ControllerSelectionWindow>();
  if (!keys) return;
  // Asks Cost anew, as the price another button keeps may be from before this sale; the first
  // service found with something to do gets the selection.
  for (const StationService* const service : keys->Object().GetAllBelow<StationService>())
    if (service->Cost() > 0) return keys->SelectObject(&service->Object());
  keys->SelectFirstControl(true);
}

}  // namespace game
