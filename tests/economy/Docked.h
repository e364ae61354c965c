// A new game whose player is docked at the home station, with a shipyard, for tests and benchmarks of the hangar.
#pragma once

#include <functional>

#include "app/GameDriver.h"
#include "core/screens/Scenes.h"
#include "economy/trade/GoldManager.h"
#include "mission/dialogue/Dialogue.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game::docked {

inline void CloseDialogues(engine::GameDriver& game) {
  for (game.StepSeconds(0.3); Dialogue::IsVisible(); game.StepSeconds(0.3)) Dialogue::Close();
}

inline void SetCredits(int credits) {
  GoldManager::Pay(GoldManager::Get() - credits);
}

inline void Enter(engine::GameDriver& game) {
  game.Start("base");
  game.StepSeconds(1.5);
  CloseDialogues(game);
}

// `prepare` changes the game before it is saved.
inline void Save(engine::GameDriver& game, const std::vector<eShip>& ships, const std::function<void()>& prepare = {}) {
  RegisterScenes();
  Player::DeleteAllSaves(false);
  game.Start("mission");
  game.Step(5);
  const FleetPtr home = FleetManager::GetPlayerFleet();
  home->AddShips(eShip::station_A_shipyard, 1, 0);
  Player::planes.clear();
  for (const eShip ship : ships) Player::AddShip(ship);
  Player::DockToFleetID(home->GetID());
  SetCredits(5000);
  if (prepare) prepare();
  Player::Save();
}

inline void Begin(engine::GameDriver& game, const std::vector<eShip>& ships,
                  const std::function<void()>& prepare = {}) {
  Save(game, ships, prepare);
  Enter(game);
}

}  // namespace game::docked
