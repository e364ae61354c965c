/*
 * Builds a small campaign and moves the player through its real scenes. Furnish sets up the world,
 * for the constructor as well as for tests with a game of their own. Dock and Undock change the
 * player, save, and start the scene again from that save, while Jump travels within the running
 * game; both ways end in Arrive, which waits until the scene is open and the job was asked.
 * Objects fetched before a change of scene may therefore be out of date after it.
 */
#include "quests/JobWorld.h"

#include <gtest/gtest.h>

#include "base/Text.h"
#include "combat/hulls/Hull.h"
#include "combat/hulls/HullManager.h"
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "economy/trade/Shop.h"
#include "graphics/Text3D.h"
#include "logic/runtime/LogicManager.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "quests/screens/QuestMapPath.h"
#include "state/nations/Reputation.h"
#include "state/player/PlayerShip.h"
#include "universe/travel/JumpManager.h"

namespace game {

void JobWorld::Furnish(const std::vector<eShip>& ships) {
  RegisterScenes();
  MUI_data::Init();
  // No save of an earlier test may be left when the campaign starts.
  Player::DeleteAllSaves(false);
  AddOwnCampaign(kCampaignA, "Jobs");
  Play(kCampaignA);
  SpaceMap::BuildWorld();
  LogicManager::StepLogic();  // the campaign's start sets all relations
  Player::PassTime(1);
  Player::currentStarSystemID = "S0";
  SpaceMap::SetDefaultStarSystem("S0");
  SpaceMap::OrbitPlanets();
  for (const auto& [id, name, place] :
       {std::tuple("Home", "Evening Market", "P3_o"), std::tuple("Mine", "Dust Mine", "P4_o"),
        std::tuple("Far", "Rust Harbour", "P6_o")}) {
    const auto station = std::make_shared<Fleet>(id, place, eFleetState::known, true);
    station->nation = eNation::concordia;
    station->SetName(name);
    station->AddShips(eShip::station_A_landing_hangar, 1, 0);
    FleetManager::Add(station);
  }
  for (const eShip ship : ships) Player::AddShip(ship);
  // Has to follow the campaign's first step above, which sets all relations and would overwrite
  // these.
  Nations::SetEnemy(eNation::player, eNation::pirates);
  // The tests count from this 30: one dropped job costs 5 and leaves 25.
  for (const eNation client : {eNation::syndicate, eNation::security, eNation::transport}) Reputation::Set(client, 30);
  Quest::trans = Quest::security = Quest::syndicate = true;
  Player::SetPlayerPosition("Home");
  Player::DockToFleetID("Home");
}

JobWorld::JobWorld(const std::vector<eShip>& ships) {
  Furnish(ships);
}

// A fixed stretch of game time that covers the next asking of the job. With a shorter one the end
// of a job could go unnoticed.
void JobWorld::Wait() {
  game.StepSeconds(1.5);
}

void JobWorld::Arrive() {
  EXPECT_TRUE(game.StepUntil([] { return !MUI_click_LoadScene_Fade::IsLoading() && !Fade::IsFadingOut(); }));
  // Gives the new scene time to begin its fade. Without these steps the next wait could be over
  // before the fade has started.
  game.Step(5);
  EXPECT_TRUE(game.StepUntil([] { return !Fade::IsFadingIn(); }));
  Wait();
}

void JobWorld::Restart() {
  // Reads the player from the save, so anything a test changed without saving is lost here.
  Player::Init();
  game.Start(Player::IsDockedToBase() ? SceneName::base : SceneName::mission);
  Arrive();
}

void JobWorld::Dock(const std::string& stationID) {
  Player::SetPlayerPosition(stationID);
  Player::DockToFleetID(stationID);
  Player::Save();
  Restart();
}

void JobWorld::Undock() {
  Mission::startFromHangar = true;
  Player::Undock();
  Player::Save();
  Restart();
}

void JobWorld::Jump(const std::string& fleetID, int hours) {
  // Leafs through an open dialogue and drops its words. A test that wants them has to call Read
  // before the jump.
  Read();
  JumpManager::SetFleet(FleetManager::GetFleetByID(fleetID));
  JumpManager::Jump(hours);
  Arrive();
}

void JobWorld::JumpToObjective(int hours) {
  const FleetPtr objective = QuestMapPath::FindQuestFleetNearestToPlayer();
  // A failed assertion leaves only this method, so the test goes on without having jumped.
  ASSERT_TRUE(objective);
  Jump(objective->id, hours);
}

IQuestPtr JobWorld::Take(QType type, const std::string& recordPart) {
  // Offers are drawn at random, so it draws until one can be generated and its record holds the
  // text; an empty text fits every record. Only the chosen offer is activated, and the others
  // leave no fleets behind.
  for (int tries = 0; tries < 200; ++tries) {
    const IQuestPtr job = QuestFactory::CreateNewQuest(type);
    if (!job->Generate() || job->GetSaveString().find(recordPart) == std::string::npos) continue;
    job->Activate();
    Quest::Add(job);
    return job;
  }
  throw std::runtime_error("no such offer: " + engine::NameOf(type) + " " + recordPart);
}

void JobWorld::DestroyEnemies() {
  EXPECT_TRUE(game.StepUntil(
      [] {
        // Runs again on every step, so ships of a later wave are hit as soon as they appear. It
        // ends when no target is left, or after 60 seconds.
        for (const auto& hull : HullManager::All())
          if (hull && hull->IsAlive() && hull->party == eParty::enemy) hull->HitNoArmor(100000);
        return Mission::GetTargetsCount() == 0;
      },
      60));
  game.StepUntil(Dialogue::IsVisible, 8);  // the flight is judged first, then the job
}

std::string JobWorld::Read() {
  std::string read;
  while (Dialogue::IsVisible()) {
    Dialogue& box = *Dialogue::instance;
    read += box.textName->text + ": " + box.textPortrait->text + box.textMessage->text + " ";
    // A button for No means a question, which is left for the test to answer.
    if (box.buttonNo->IsActive()) break;
    box.Next();
  }
  // Line breaks become spaces, so a test can search for words without knowing where the lines end.
  return engine::ReplaceAll(engine::ReplaceAll(read, "\n", " "), "  ", " ");
}

void JobWorld::Load(eWare ware, int amount) {
  Shop hold("20", false);
  // The water belongs to no job: after a delivery these 2 units have to be left. The last ship
  // carries the hold, which is the transporter in the default world.
  hold.Set(eWare::water, 2);
  hold.Set(ware, amount);
  Player::planes.back()->cargoSaveString = hold.GetSaveString();
}

std::vector<std::string> JobWorld::JobFleets() {
  std::vector<std::string> ids;
  for (const FleetPtr& fleet : FleetManager::GetAllFleets())
    if (fleet->GetFleetRealType() != eFleetType::station_A) ids.push_back(fleet->id);
  return ids;
}

}  // namespace game
