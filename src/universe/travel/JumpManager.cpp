/*
 * Carries out a jump to the fleet given to SetFleet; without one, or with the player's ship lost,
 * nobody travels. The results of the battle are stored first, then the world moves on by the hours
 * that pass, and only then is the game saved and the scene loaded, so the save holds the arrival.
 */
#include "universe/travel/JumpManager.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/services/DevLog.h"
#include "core/services/SceneName.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/control/Mission.h"
#include "state/player/Player.h"
#include "universe/docking/DockingPayment.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/travel/Pirates.h"

namespace game {

void JumpManager::Jump(int time) {
  if (Mission::IsShipLost()) return;
  FleetManager::UpdateFleetsAfterBattle();
  Pirates::ClearPirates();
  PlayerSquadron::SaveAmmoAndHP();
  if (!fleet) return;

  // Pirates shorten the time and take the target's place: of 20 planned hours, 10 go to the clock,
  // the docking payment and the fleets.
  time = Pirates::TryToIntercept(fleet, time);
  if (Pirates::WasIntercepted()) fleet = Pirates::GetPirateFleet();
  Player::PassTime(time);
  DockingPayment::Pay(time);
  SpaceMap::OrbitPlanets();
  FleetManager::MoveFleets(float(time));

  Mission::startFromHangar = false;
  Player::JumpTo(fleet);
  if (DevLog::active) DevLog::Log("Game: JumpTo " + fleet->id + "->Save");
  Player::Save();
  MUI_click_LoadScene_Fade::LoadScane(SceneName::mission, 1, !Pirates::WasIntercepted());
}

}  // namespace game
