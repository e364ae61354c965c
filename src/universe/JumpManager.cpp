/*
 * Carries out a jump: settles the last battle, passes the travel time, moves the player and loads
 * the mission scene. The first three steps run even when there is no fleet to jump to.
 */
#include "universe/JumpManager.h"

#include "core/DevLog.h"
#include "core/MUI_click_LoadScene_Fade.h"
#include "flight/PlayerSquadron.h"
#include "mission/Mission.h"
#include "state/Player.h"
#include "universe/DockingPayment.h"
#include "universe/Fleet.h"
#include "universe/FleetManager.h"
#include "universe/Pirates.h"
#include "universe/SpaceMap.h"

namespace game {

void JumpManager::Jump(int time) {
  FleetManager::UpdateFleetsAfterBattle();
  Pirates::ClearPirates();
  PlayerSquadron::SaveAmmoAndHP();
  if (!fleet) return;

  // Interception can change both the time and the destination, so it is settled before time
  // passes, docking is paid and fleets move.
  time = Pirates::TryToIntercept(fleet, time);
  if (Pirates::WasIntercepted()) fleet = Pirates::GetPirateFleet();
  Player::PassTime(time);
  DockingPayment::Pay(time);
  SpaceMap::OrbitPlanets();
  FleetManager::MoveFleets(float(time));

  Mission::startFromHangar = false;
  Player::JumpTo(fleet);
  if (DevLog::active) DevLog::Log("Game: JumpTo " + fleet->id + "->Save");
  // Saved after JumpTo, so the save holds the new position, and before the scene is loaded.
  Player::Save();
  MUI_click_LoadScene_Fade::LoadScane("mission", 1, !Pirates::WasIntercepted());
}

}  // namespace game
