/*
 * Takes the hangar's undock button from a press to the loading of the mission scene. Click does
 * the checks in turn: a ship ready in the base, then fuel for the flying ships. Short of fuel, it
 * refuses or offers a loan through LendFuel, which refuels and calls Click again, so that the
 * checks run anew. With both passed it saves and starts Undock, which asks, waits for the
 * dialogues to end, saves once more and changes the scene. The flag busy joins these steps and
 * keeps a second press from opening a second question.
 */
#include "economy/screens/UnockButton.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/DevLog.h"
#include "core/services/Listed.h"
#include "core/services/SceneName.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/RefuelAll.h"
#include "economy/hangar/Wording.h"
#include "economy/trade/Credits.h"
#include "economy/trade/Loan.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/DialogueQueue.h"
#include "mission/dialogue/Question.h"
#include "mission/sound/Radio.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/common/MUI_Sound.h"
#include "ui/game/Message.h"
#include "universe/ships/FuelTank.h"

namespace game {
namespace {

std::vector<PlayerShipPtr> ShipsLowOnFuel() {
  std::vector<PlayerShipPtr> ships = Player::GetFlyingShips();
  std::erase_if(ships, [](const PlayerShipPtr& ship) {
    const SceneObject* const model = ship->GetPrefab();
    const FuelTank* const tank = model ? model->Get<FuelTank>() : nullptr;
    // Drops the ships that have enough, so what stays is low. With burn10min 10 and maxCapacity
    // 100, a ship missing 89 holds 11 and is dropped, while one missing 90 holds just 10 and
    // stays. A ship without a model or a tank is dropped too.
    return !tank || tank->burn10min < tank->maxCapacity - ship->missingFuel;
  });
  return ships;
}

std::string NamesOf(const std::vector<PlayerShipPtr>& ships) {
  std::vector<std::string> names;
  for (const PlayerShipPtr& ship : ships) {
    const std::string name = ship->GetPlaneName();  // its first line is the ship's class
    // Without a line break find gives npos, and npos + 1 wraps to 0, so the whole name is kept.
    names.push_back(name.substr(name.find('\n') + 1));
  }
  return Listed(names);
}

}  // namespace

BEHAVIOUR_TABLE(UnockButton) {
  table.Operation<&UnockButton::Click>("Click");
}

std::string UnockButton::GetShipsLowOnFuel() {
  return NamesOf(ShipsLowOnFuel());
}

void UnockButton::Click() {
  if (busy) return;
  if (!Player::HasShipReadyToFlyInBase()) return Dialogue::Refuse("tD_NoShipReadyToFly");
  if (const std::vector<PlayerShipPtr> ships = ShipsLowOnFuel(); !ships.empty()) return RefuseForFuel(ships);
  // When no ship is shown, or the shown one can't fly, the default ship stays as it was.
  const PlayerShipPtr shown = PlayerShipsInBase::playerPlane;
  if (shown && shown->IsReadyToFly()) Player::SetDefaultPlane(shown);
  DevLog::Log("Game: Undock click->Save");
  Player::Save();
  // Undock clears this when the player says no. After a yes it stays set, so later presses do
  // nothing while the scene changes.
  busy = true;
  Run(Undock());
}

// Who is also out of money for the fuel would be stuck here, so the mechanic lends it.
void UnockButton::RefuseForFuel(const std::vector<PlayerShipPtr>& ships) {
  const std::string names = wording::White(NamesOf(ships));
  const int shortfall = Loan::GetShortfall(RefuelAll::GetFuelCost(RefuelAll::GetMissingFuel(ships)));
  // Below 1 the player can pay for the fuel without help, so a plain refusal naming the ships is
  // enough.
  if (shortfall < 1) return Dialogue::Refuse(Trl::GetFormat("tD_NoFuelOnShips", names));
  Run(LendFuel(Trl::GetFormat("tD_NoFuelLoanQuestion", names, Credits(shortfall))));
}

// The question is taken by value, as the caller's text is gone before the routine resumes.
Routine UnockButton::LendFuel(std::string question) {
  busy = true;
  const bool takesLoan = co_await Question(question);
  // Must be cleared before the call of Click below, which returns at once while it is set.
  busy = false;
  if (!takesLoan) co_return;
  // Listed afresh after the wait, and the cost and the refuelling use this same list.
  const std::vector<PlayerShipPtr> ships = ShipsLowOnFuel();
  Loan::Pay(RefuelAll::GetFuelCost(RefuelAll::GetMissingFuel(ships)));
  RefuelAll::Refuel(ships);
  MUI_Sound::Play(UiSound::buy);
  Message::Remark(RefuelAll::kRefueled);
  Click();
}

Routine UnockButton::Undock() {
  const bool isSure = co_await Question("tD_UndockQuestion");
  if (!isSure) {
    busy = false;
    co_return;
  }
  // A job may have ended behind the question. A story goes on in the frame after its text.
  for (int silentFrames = 0; silentFrames < 2;) {
    co_await engine::NextFrame();
    // Two silent frames in a row are needed. Silence, a text, then silence twice counts 1, 0, 1, 2
    // and ends the wait.
    silentFrames = Dialogue::IsVisible() || !DialogueQueue::IsEmpty() ? 0 : silentFrames + 1;
  }
  if (MUI_click_LoadScene_Fade::IsLoading()) co_return;  // it was the story's end, or the player has left the game
  Radio::Stop();
  Radio::Message(eRadio::Player_Takeoff);
  Mission::startFromHangar = true;
  // Comes before the second save, so that the saved game has the player undocked.
  Player::Undock();
  DevLog::Log("Game: Undock->Save");
  Player::Save();
  MUI_click_LoadScene_Fade::LoadScane(SceneName::mission, 1, false);
}

}  // namespace game
