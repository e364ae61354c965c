// The real flight scene in a campaign without a story, with the fleets that a test puts there.
//
//   Battlefield field({eShip::P_fighter_A});
//   field.AddFleet("Raiders", eNation::pirates, {{eShip::CI_fighter, 3}});
//   field.Start();
//   EXPECT_TRUE(TestPilot(field.game).Fight(180));
#pragma once

#include "app/GameDriver.h"
#include "core/screens/Scenes.h"
#include "core/services/MUI_data.h"
#include "core/services/SceneName.h"
#include "flight/pilot/PlayerSquadron.h"
#include "state/GameSaves.h"
#include "state/nations/Nations.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {

class Battlefield {
 public:
  explicit Battlefield(const std::vector<eShip>& ownShips = {eShip::P_fighter_A}, const std::string& place = "P3_o") {
    RegisterScenes();
    MUI_data::Init();
    Player::DeleteAllSaves(false);  // benchmarks play many battles in one process
    AddOwnCampaign(kCampaignA, "Battlefield");
    Play(kCampaignA);
    SpaceMap::BuildWorld();
    Player::PassTime(1);
    MoveTo("S0", place);
    for (const eShip ship : ownShips) Player::AddShip(ship);
    Nations::SetEnemy(eNation::player, eNation::pirates);
  }

  // For the player, and for the fleets that are added afterwards.
  void MoveTo(const std::string& system, const std::string& place) {
    place_ = place;
    SpaceMap::SetDefaultStarSystem(system);
    Player::currentStarSystemID = system;
    SpaceMap::OrbitPlanets();
    Player::spacePosition = SpaceMap::GetCurrentStarSystem()->GetLocation(place)->GetSpacePosition();
  }

  void AddFleet(const std::string& id, eNation nation, const std::vector<std::pair<eShip, int>>& ships) const {
    const auto fleet = std::make_shared<Fleet>(id, place_, eFleetState::known, true);
    fleet->nation = nation;
    for (const auto& [ship, count] : ships) fleet->AddShips(ship, count, 0);
    FleetManager::Add(fleet);
  }

  // Saves, and plays until the player sits in a ship.
  void Start() {
    Player::Save();
    game.Start(SceneName::mission);
    game.StepUntil([] { return PlayerSquadron::GetPlaneBody() != nullptr; });
  }

  engine::GameDriver game;

 private:
  std::string place_;
};

}  // namespace game
