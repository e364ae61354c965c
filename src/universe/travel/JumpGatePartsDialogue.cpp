/*
 * Buys ship parts from a player docked at an unfinished gate. The routine first checks docking and
 * gate, waits for open dialogues to close, and then prices what is aboard. Only a yes to the
 * question changes the game: the parts leave the cargo and the gold comes in.
 */
#include "universe/travel/JumpGatePartsDialogue.h"

#include "core/services/Trl.h"
#include "economy/trade/Credits.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/Ware.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "state/player/Player.h"
#include "state/player/PlayerCargoHelper.h"
#include "universe/travel/JumpGates.h"

namespace game {
namespace {

std::string White(const std::string& text) {
  return "<color=white>" + text + "</color>";
}

}  // namespace

BEHAVIOUR_TABLE(JumpGatePartsDialogue) {}

engine::Routine JumpGatePartsDialogue::Offer() {
  co_await engine::Seconds(1);
  const JumpGatePtr gate = JumpGates::GetCurrent();
  if (!Player::IsDockedToBase() || !gate || gate->IsCompleted()) co_return;
  co_await engine::Until([] { return !Dialogue::IsVisible(); });

  const int count = PlayerCargoHelper::GetWareCount(eWare::ship_parts);
  // The second argument grows with half the load in whole numbers: 10 and 11 parts both give 5 + 6
  // = 11.
  const int price = Ware::GetPrice(eWare::ship_parts, count / 2 + 6);
  const std::string wanted =
      Trl::GetFormat("tD_ShipPartsNeeded", White(Ware::GetWareName(eWare::ship_parts)), Credits(price));
  if (count < 1) {
    Dialogue::Show(wanted);
    co_return;
  }
  const std::string offer =
      Trl::GetFormat("tD_ShipPartsNeededQuestion", White(std::to_string(count)), Credits(count * price));
  const bool isSold = co_await Question(wanted + "\n" + offer);
  if (!isSold) co_return;
  // Count and price were fixed before the question, so the sum paid is the sum offered.
  PlayerCargoHelper::RemoveWare(eWare::ship_parts, count);
  GoldManager::Add(count * price);
}

}  // namespace game
