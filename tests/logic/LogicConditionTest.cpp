/*
 * Asks conditions about a small game set up by hand: a condition is built from its kind and its
 * saved text, then checked against the shared state of player, fleets, gates and gold. One test
 * goes through a table of kinds and texts, one removes and replaces a fleet in two star systems,
 * and one reads the complaints in the log. That state is static, so within a test each line builds
 * on what the lines before it left.
 */
#include "base/Log.h"
#include "economy/trade/GoldManager.h"
#include "logic/runtime/LogicCondition.h"
#include "state/nations/Reputation.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/fleets/FleetMapSelection.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/travel/JumpGates.h"

namespace game {
namespace {

using Kind = LogicCondition::eCondition;

// A new condition for each question, so that nothing read for one text can answer the next.
bool Holds(Kind kind, const std::string& saved) {
  LogicCondition condition;
  condition.condition = kind;
  condition.Load(saved);
  return condition.Check();
}

TEST(LogicCondition, ComparesTheGameWithItsValues) {
  SpaceMap::AddStarSystem(std::make_shared<StarSystem>("S0", "", 1.0f, engine::Color(), engine::Vec3(0), 9000.0f));
  SpaceMap::SetDefaultStarSystem("S0");
  Player::currentStarSystemID = "S0";
  // The player stands exactly where F1 will be put, which makes player_at_fleet hold.
  Player::spacePosition = {2000, 0, 0};
  const auto fleet = std::make_shared<Fleet>("F1", engine::Vec3(2000, 0, 0), eFleetState::known);
  fleet->AddShips(eShip::frigate, 1, 0);
  FleetManager::Add(fleet);
  JumpGates::Add(std::make_shared<JumpGate>("J1", 500, 40, 3));
  GoldManager::Add(99);
  Player::time = 10;
  Player::score = 50;
  Reputation::Set(eNation::black, 40);

  struct Case {
    Kind kind;
    const char* saved;
    bool holds;
  };
  // After the semicolon, 1 asks for less and 2 for more, both strictly: with 99 credits "100;1"
  // and "98;2" hold, while 99 fails either way. A missing direction or an unreadable number makes
  // the gold condition fail, but timeOver and scoreOver hold with an empty text.
  const std::vector<Case> cases = {
      {Kind::gold, "100;1", true},
      {Kind::gold, "99;1", false},
      {Kind::gold, "99;2", false},
      {Kind::gold, "98;2", true},
      {Kind::gold, "100", false},
      {Kind::gold, "many;1", false},
      {Kind::timeOver, "10", false},
      {Kind::timeOver, "9;1", true},  // it knows one direction only
      {Kind::scoreOver, "49", true},
      {Kind::timeOver, "", true},  // the editor shows it as 0
      {Kind::scoreOver, "", true},
      {Kind::reputation, "3|41;1", true},
      {Kind::reputation, "3|40;2", false},
      {Kind::reputation, "99|1;1", false},
      {Kind::fleetAlive, "F1", true},
      {Kind::fleetAlive, "F2", false},
      {Kind::fleet_destroyed, "F2", true},
      {Kind::fleet_destroyed, "F1", false},
      {Kind::fleetHasShip, "F1|301", true},
      {Kind::fleetHasShip, "F1|302", false},
      {Kind::fleetHasShip, "F2|301", false},
      {Kind::player_at_fleet, "F1", true},
      {Kind::player_at_fleet, "F2", false},
      {Kind::jumpgateCompleted, "J1", false},
      {Kind::jumpgateProgress, "J1|39;2", true},
      {Kind::jumpgateProgress, "J2|39;1", false},  // there is no such gate
      {Kind::jumpgateConstructionParts, "J1|4;1", true},
      {Kind::playerShipCount, "1;1", true},
      {Kind::playerShipCount, ";1", false},
      {Kind::playerUndocked, "", true},
      {Kind::playerDocked, "", false},
      {Kind::docked_in_fleet, "", false},
      {Kind::num, "", false},
  };
  for (const Case& test : cases)
    EXPECT_EQ(Holds(test.kind, test.saved), test.holds) << engine::NameOf(test.kind) << " " << test.saved;
}

TEST(LogicCondition, KnowsAtOnceOfAFleetThatIsRemovedAnywhereAndOfOneThatTakesItsPlace) {
  for (const char* star : {"S0", "S1"})
    SpaceMap::AddStarSystem(std::make_shared<StarSystem>(star, "", 1.0f, engine::Color(), engine::Vec3(0), 9000.0f));
  Player::currentStarSystemID = "S1";
  const auto create = [](const char* star) {
    const auto fleet = std::make_shared<Fleet>("F1", engine::Vec3(2000, 0, 0), eFleetState::known);
    fleet->AddShips(eShip::frigate, 1, 0);
    FleetManager::Add(*SpaceMap::GetStarSystem(star), fleet);
  };
  const auto removeIt = [] { FleetManager::GetFleetFromAllSystems("F1")->Delete(); };
  // Asks both ways, since alive and destroyed must be opposites at each of these moments.
  const auto isThere = [] {
    EXPECT_NE(Holds(Kind::fleetAlive, "F1"), Holds(Kind::fleet_destroyed, "F1"));
    return Holds(Kind::fleetAlive, "F1");
  };
  // F1 goes from S0 while the player is in S1, and no FleetManager::Check comes between, so the
  // conditions must know it without one.
  create("S0");
  removeIt();
  EXPECT_FALSE(isThere() || Holds(Kind::fleetHasShip, "F1|301"));
  FleetMapSelection::Add("F1");
  FleetManager::LoadFromString(FleetManager::GetSaveString());
  Player::currentStarSystemID = "S0";
  FleetManager::Check();
  EXPECT_FALSE(FleetMapSelection::HasAnyFleet()) << "the player has come, and nothing is there";
  Player::currentStarSystemID = "S1";
  create("S1");
  removeIt();
  // The name is given again before the check, which must not take the new F1 for the removed one.
  create("S1");
  FleetManager::Check();
  EXPECT_TRUE(isThere());
  removeIt();
  FleetManager::Check();
  // Now the removed F1 was in S1 and its successor is in S0; saving and loading must keep the
  // living one.
  create("S1");
  removeIt();
  create("S0");
  FleetManager::LoadFromString(FleetManager::GetSaveString());
  EXPECT_TRUE(isThere());
}

TEST(LogicCondition, TellsAuthorsWhatIsMissing) {
  // The bar parts two empty parameters, so each gets its own message, with the saved text at its
  // end.
  Holds(Kind::reputation, "|");
  EXPECT_TRUE(engine::Log::Contains("First parameter not set on condition reputation |"));
  EXPECT_TRUE(engine::Log::Contains("Second parameter not set on condition reputation |"));
}

}  // namespace
}  // namespace game
