#include "economy/screens/UnockButton.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/DevLog.h"
#include "core/services/Listed.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Question.h"
#include "mission/sound/Radio.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "universe/ships/FuelTank.h"

namespace game {

BEHAVIOUR_TABLE(UnockButton) {
  table.Operation<&UnockButton::Click>("Click");
}

std::string UnockButton::GetShipsLowOnFuel() {
  std::vector<std::string> names;
  for (const PlayerShipPtr& ship : Player::GetFlyingShips()) {
    const SceneObject* const model = ship->GetPrefab();
    const FuelTank* const tank = model ? model->Get<FuelTank>() : nullptr;
    if (tank && tank->burn10min >= tank->maxCapacity - ship->missingFuel) names.push_back(ship->GetPlaneName());
  }
  return Listed(names);
}

void UnockButton::Click() {
  if (busy) return;
  if (!Player::HasShipReadyToFlyInBase()) return Dialogue::Refuse("tD_NoShipReadyToFly");
  if (const std::string names = GetShipsLowOnFuel(); !names.empty())
    return Dialogue::Refuse(Trl::GetFormat("tD_NoFuelOnShips", "<color=white>" + names + "</color>"));
  const PlayerShipPtr shown = PlayerShipsInBase::playerPlane;
  if (shown && shown->IsReadyToFly()) Player::SetDefaultPlane(shown);
  DevLog::Log("Game: Undock click->Save");
  Player::Save();
  busy = true;
  Run(Undock());
}

Routine UnockButton::Undock() {
  const bool isSure = co_await Question("tD_UndockQuestion");
  if (!isSure) {
    busy = false;
    co_return;
  }
  Radio::Stop();
  Radio::Message(eRadio::Player_Takeoff);
  Mission::startFromHangar = true;
  Player::Undock();
  DevLog::Log("Game: Undock->Save");
  Player::Save();
  MUI_click_LoadScene_Fade::LoadScane(SceneName::mission, 1, false);
}

}  // namespace game
