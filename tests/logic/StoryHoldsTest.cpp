// What a story has done stays done, and what it has not told yet is still told, whenever the game is closed.
#include <gmock/gmock.h>

#include "OwnProcess.h"
#include "app/GameDriver.h"
#include "base/Random.h"
#include "core/screens/GameSummary.h"
#include "core/screens/Scenes.h"
#include "data/Files.h"
#include "economy/stations/StationsForSell.h"
#include "economy/trade/GoldManager.h"
#include "logic/actions/fleets/LogicActionCreateFleetAtFleet.h"
#include "logic/runtime/LogicManager.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "scene/Scenes.h"
#include "state/GameSaves.h"
#include "state/player/PlayerShip.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/JumpedWormholes.h"
#include "universe/galaxy/SpaceLocation.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/travel/JumpGates.h"
#include "universe/travel/JumpManager.h"

namespace game {
namespace {

// One action as it is written into a campaign: its kind, its parameters, and the number of the
// star system it belongs to, where 1 is S1.
struct Step {
  int kind;
  std::string values;
  int system = 0;
};
// The least that a playable campaign needs: a station as home, a place to start and a ship.
// Without the place or the ship the player is sent back to the menu.
const Step kStation{14, "1;2;P3_o;21@29;SS0;Home"}, kPlace{25, "SS0;S0"}, kShip{34, "|460;"};

// A campaign of one chain of actions.
void Choose(const std::vector<Step>& steps) {
  // Each node names the next one and the last names none, so three steps get the links [1], [2]
  // and []. Because they are all actions, a single step of the logic runs the whole chain.
  std::string nodes;
  for (size_t i = 0; i < steps.size(); ++i) {
    nodes +=
        fmt::format(R"({}{{"t":0,"n":[{}],"i":{},"l":{},"s":"{}"}})", i ? "," : "",
                    i + 1 < steps.size() ? std::to_string(i + 1) : "", steps[i].kind, steps[i].system, steps[i].values);
  }
  SaveWrapper::SetString(std::string("LEP") + kCampaignA,
                         fmt::format(R"({{"ld":{{"u":"{}","s":{{"nodes":[{}],"dialogs":""}}}}}})", kCampaignA, nodes));
  Player::AddEditorCampaignId(kCampaignA);
  Campaign::ReloadSocial();
  Play(kCampaignA);
}

void Begin() {
  // The world comes first, since the actions name systems and places in it.
  SpaceMap::BuildWorld();
  LogicManager::StepLogic();
}

// The id of the wormhole's mouth on the side of the first system, whichever end of the link that
// is. It builds the world itself because tests call it while they still put together the steps for
// Choose. The two systems must be linked.
std::string EndOf(const char* system, const char* towards) {
  SpaceMap::BuildWorld();
  const WormholePtr link = SpaceMap::GetWormholeBetween(system, towards);
  return link->system_A_ID == system ? link->location_A_ID : link->location_B_ID;
}

void SaveAndLoad() {
  Player::Save();
  Player::Init();
}

// Beats a fleet without a fight. The logic is stepped last, so that whatever waits for the loss
// finds it complete. The fleet must exist.
void Win(const char* fleet) {
  FleetManager::GetFleetFromAllSystems(fleet)->Delete();
  FleetManager::Check();
  LogicManager::StepLogic();
}

// Registers the game's real scenes before it starts one of them, so the tests see the same screens
// as a player.
struct Game : engine::GameDriver {
  explicit Game(const char* scene) {
    RegisterScenes();
    Start(scene);
  }
  bool ShowsSoon(const char* text) {
    return StepUntil([&] { return Shows(text); }, 8);  // where a fight waits, so do the first words
  }
  // Turns the pages until no "Next" is left, since the answer is expected on the last one.
  void Answer(const char* text, const char* answer) {
    EXPECT_TRUE(ShowsSoon(text)) << text;
    while (Shows("Next")) Tap("Next");
    Tap(answer);
  }
};

// Each block runs as a process of its own, so what one has in memory cannot help the next; they
// share only what was written to disk. A text that was shown but not answered must come back, and
// an answered one must not.
TEST(StoryHolds, AnUnreadTextComesBackOnce) {
  InOwnProcess([] { EXPECT_TRUE(Game("mission").ShowsSoon("Good evening")); });
  InOwnProcess([] {
    Game game("menu");
    EXPECT_TRUE(game.ShowsSoon("Continue") && !Dialogue::IsVisible());
    game.Start("mission");
    game.Answer("Good evening", "OK");
    Win("F0");
    // The game is saved before the closing words are read, and the process ends with them still
    // open.
    Player::Save();
    EXPECT_TRUE(game.ShowsSoon("That was all"));
  });
  InOwnProcess([] { Game("mission").Answer("That was all", "OK"); });
  Game game("mission");
  game.StepSeconds(0.5);
  EXPECT_FALSE(Dialogue::IsVisible());
}

TEST(StoryHolds, WhoeverStaysOutIsAskedAgainAtEachDockingAtHome) {
  Game game("menu");
  Begin();
  SaveAndLoad();
  Dialogue::Close();
  // Jumps straight to the node near the end instead of playing the whole story; the chapter
  // numbers are set by hand to match.
  LogicManager::LoadFromString("34@");
  Player::FinishedChapter = Player::CurrentChapter = 2;
  LogicManager::StepLogic();
  game.Answer("The ambush is broken", "No");
  game.Answer("The sky is yours", "OK");
  for (const char* const answer : {"No", "Yes"}) {
    // The place is saved before the base opens. "No" leaves the player in peace for this visit,
    // and only a flight out and a new docking bring the question back; "Yes" ends the game, and
    // the loop with it.
    Player::DockToFleetID("SS0");
    Player::Save();
    game.Start("base");
    game.Answer("Welcome home", answer);
    if (Player::finished) break;
    game.StepSeconds(0.5);
    EXPECT_FALSE(Dialogue::IsVisible());
    Player::Undock();
    Player::Save();
    game.Start("mission");
    game.StepSeconds(0.3);
  }
  EXPECT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == "finished"; }));
}

TEST(StoryHolds, ACampaignWithoutPlaceOrShipLeadsBack) {
  Game game("menu");
  for (const auto& [steps, reason] : {std::pair(std::vector{kStation, kShip}, "has no fleet or station"),
                                      {std::vector{kStation, kPlace}, "cannot be read"}}) {
    Choose(steps);
    game.Start("mission");
    EXPECT_TRUE(game.ShowsSoon(reason));
    EXPECT_EQ(engine::Scenes::Current(), "menu");
    // No save may remain, or the menu would offer to continue a game that cannot be played.
    EXPECT_FALSE(Player::HasSave());
    Dialogue::Close();
  }
}

// Ten actions run in one step, some with values that make no sense, and the results are checked
// after saving and loading. F2 names a place that does not exist and must leave neither fleet nor
// gate, without stopping the actions after it. A price of -900 ends as 0.
TEST(StoryHolds, CapitalShipsGatesAndPricesAreAsTheAuthorMeant) {
  Choose({kStation,
          kPlace,
          kShip,
          {13, fmt::format("2;2;0;P4_o;{};3;F0;Raid;7", int(eShip::frigate))},
          {42, "F1;" + EndOf("S1", "S0") + ";-5;100;1", 1},
          {42, "F2;nowhere;5;100;1"},
          {58, "SS0;-900"},
          {42, "F3;" + EndOf("S0", "S2") + ";5;50;1"},
          {37, "F3|460;F3"},
          {43, "F3;100"}});
  Begin();
  SaveAndLoad();
  EXPECT_EQ(FleetManager::GetFleetByID("F0")->GetSize(), 3);
  EXPECT_TRUE(JumpedWormholes::Has(SpaceMap::GetWormholeBetween("S0", "S1")));
  EXPECT_FALSE(FleetManager::GetFleetFromAllSystems("F2") || JumpGates::Get("F2"));
  EXPECT_EQ(StationsForSell::GetPrice("SS0"), 0);
  EXPECT_EQ(Player::GetFlyingShips().size(), 2u) << "also the one that was parked at the gate";
}

TEST(StoryHolds, AFleetStartsFromItsPlace) {
  Choose({kStation, kPlace, kShip, {13, "1;2;0;P4_o;730;3;F0;Patrol;0"}, {23, "F0;SS0"}});
  Begin();
  SaveAndLoad();
  // No time passes here, so the order to fly to SS0 may not move the fleet from P4_o, not even
  // across a save.
  FleetManager::MoveFleets(0);
  SaveAndLoad();
  EXPECT_EQ(FleetManager::GetFleetByID("F0")->GetSpaceLocationID(true), "P4_o");
  // After a little time it is still within 100 of P4_o, which shows that it set out from there.
  FleetManager::MoveFleets(1);
  const Vec3 place = SpaceMap::GetCurrentStarSystem()->GetLocation("P4_o")->GetSpacePosition();
  EXPECT_LT(FleetManager::GetFleetByID("F0")->DistanceTo(place), 100);
}

TEST(StoryHolds, WhoeverComesToThePlayersPlaceIsMetByAJumpThere) {
  Game game("menu");
  Choose({kStation, kPlace, kShip});
  game.Start("mission");
  game.StepSeconds(2);
  // The action is run directly, outside the story, while the mission is already going on, so F1
  // arrives where the player is.
  LogicActionCreateFleetAtFleet ambush;
  ambush.Load("2;1;1;F0;730;3;F1;Raid;0");  // F0 has fallen here
  ambush.LogicAction_Execute();
  game.Tap("hud/map");
  game.StepSeconds(0.5);
  game.Tap("SS0");
  // The player is already at the station, so it offers no jump. F1 is at the same place but has
  // not been met, so it does.
  EXPECT_FALSE(game.Find("Jump"));
  game.Tap("F1");
  ASSERT_TRUE(game.Shows("Unknown signal") && game.Tap("Jump"));
  // The three ships of F1 become targets once the jump is made.
  EXPECT_TRUE(game.StepUntil([] { return Mission::GetTargetsCount() == 3; }, 8));
  EXPECT_TRUE(FleetManager::GetFleetByID("SS0")->IsSpawnedInCurrentLocation()) << "it is still the same place";
}

TEST(StoryHolds, WhoeverChangesSidesIsMetOnTheNewOneByAJumpThere) {
  Game game("menu");
  Choose({kStation, kPlace, kShip, {13, "1;2;0;P3_o;730;3;F0;Patrol;0"}});
  game.Start("mission");
  game.StepSeconds(2);
  // F0 shares P3_o with the player and came as a friend. After the change it must be met anew, by
  // a jump on the spot.
  FleetManager::GetFleetByID("F0")->SetNation(eNation::pirates);
  for (const bool hasTurned : {true, false}) {
    game.Tap("hud/map");
    game.StepSeconds(0.5);
    game.Tap("F0");
    // The first round offers the jump and takes it. In the second the fleet has been met, so there
    // is no button, and the three targets are still there.
    EXPECT_EQ(game.Find("Jump") != nullptr, hasTurned);
    if (hasTurned) game.Tap("Jump");
    EXPECT_TRUE(game.StepUntil([] { return Mission::GetTargetsCount() == 3; }, 8));
    game.StepSeconds(1);
  }
}

TEST(StoryHolds, TheBaseKnowsWhereItIsAndOffersNoJump) {
  Game game("menu");
  Choose({kStation, kPlace, kShip, {14, "1;2;P4_o;21@29;SS1;Other"}});
  Begin();
  // Time passes and the planets move on, so the station is no longer where it was when the story
  // began. The player must be docked at its present place for the base to find a fleet around him.
  Player::PassTime(200);
  SpaceMap::OrbitPlanets();
  Player::JumpTo(FleetManager::GetFleetByID("SS0"));
  Player::DockToFleetID("SS0");
  Player::Save();
  game.Start("base");
  ASSERT_TRUE(FleetManager::GetPlayerFleet());
  game.Tap("Star map");
  game.Tap("SS1");
  EXPECT_THAT(game.Texts(), testing::Contains("Other"));
  EXPECT_THAT(game.Texts(), testing::Not(testing::Contains("Jump")));

  // Out of the dock, the place is told from the position alone: at the mouth of a wormhole it is
  // named as such, and far from everything the name of the system remains.
  Player::dockFleetID.clear();
  Player::spacePosition = SpaceMap::GetCurrentStarSystem()->GetLocation(EndOf("S0", "S1"))->GetSpacePosition();
  EXPECT_EQ(GameSummary::Place(), "Wormhole");
  Player::spacePosition = {30000, 0, 0};
  EXPECT_EQ(GameSummary::Place(), "Sol");
}

// The new game's save, without what tells two playthroughs apart.
std::string BeginAnother() {
  // The same seed makes chance fall alike in both games, so that their saves can be compared word
  // for word.
  engine::Random::Seed(5);
  Choose({kStation, kPlace, kShip});
  Begin();
  std::vector<std::string> fields = FieldsOf(Player::GetSaveString());
  // The field that differs between playthroughs gives way to two values held outside the player,
  // so that a leftover there shows in the comparison too.
  fields[1] = fmt::format("{} {}", Mission::startFromHangar, JumpManager::GetFleet() != nullptr);
  return fmt::format("{}", fmt::join(fields, "\n"));
}

TEST(StoryHolds, NothingOfOneGameReachesTheNext) {
  // The measure is a game begun in a process that has played nothing before; it is handed over as
  // a file.
  InOwnProcess([] { engine::Files::Data().Write("fresh", BeginAnother()); });
  Game game("mission");
  game.Answer("Good evening", "OK");
  Win("F0");
  game.Answer("That was all", "OK");
  // From here on the old game is changed in as many places as possible: credits, score, known and
  // used wormholes, the target of a jump, the nations and the start from the hangar. If any of it
  // outlives the return to the menu, the two saves differ.
  GoldManager::Add(5000);
  Player::AddScore(9);
  SpaceMap::ShowWormholes();
  JumpedWormholes::Add(SpaceMap::GetWormholeBetween("S0", "S1"));
  JumpManager::SetFleet(FleetManager::GetFleetByID("SS1"));
  JumpManager::Jump(2000);  // nations spread meanwhile
  game.StepSeconds(1.5);
  Mission::startFromHangar = true;
  game.Start("menu");
  EXPECT_EQ(BeginAnother(), engine::Files::Data().Read("fresh").value_or(""));
}

}  // namespace
}  // namespace game
