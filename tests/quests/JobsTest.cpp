// Every kind of job from its offer to each of its ends, in the real scenes. Each change of scene reads it from the
// save.
#include <set>

#include "base/Random.h"
#include "base/Text.h"
#include "core/testers/TestingHelper.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/Shop.h"
#include "logic/actions/story/A_SetPlayerPosition.h"
#include "mission/TestPilot.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/JobWorld.h"
#include "quests/jobs/QuestHelper.h"
#include "quests/jobs/Quests.h"
#include "quests/jobs/kinds/DeliveryQuest.h"
#include "quests/jobs/kinds/PassageQuest.h"
#include "quests/screens/QuestMapPath.h"
#include "state/nations/Reputation.h"
#include "state/player/PlayerShip.h"
#include "state/saves/SaveFields.h"
#include "universe/docking/DockingPermission.h"

namespace game {
namespace {

using testing::HasSubstr;
using testing::IsEmpty;
using testing::Not;

// Counts from 0: field 3 of "2|90|B|11|10" is 11. An index past the end throws instead of giving
// an empty text.
std::string FieldOf(const IQuest& job, int index) {
  return FieldsOf(engine::ReplaceAll(job.GetSaveString(), "|", ";")).at(size_t(index));
}

// Empty when the job has no fleet on the map or there is no job, so tests can compare it without
// checking for null.
std::string ObjectiveId() {
  const FleetPtr objective = QuestMapPath::FindQuestFleetNearestToPlayer();
  return objective ? objective->id : "";
}

std::vector<QType> AllKinds() {
  std::vector<QType> kinds = engine::ValuesOf<QType>();
  // The last value only counts the kinds and cannot be offered.
  std::erase(kinds, QType::num);
  return kinds;
}

std::string NameOfKind(const testing::TestParamInfo<QType>& kind) {
  return engine::NameOf(kind.param);
}

// Runs each test once for every kind of job. Deliveries and passages end at a station, the other
// kinds with a fight, so the tests ask for the family before they choose their way.
class EveryJob : public testing::TestWithParam<QType> {
 protected:
  bool IsDelivery() const { return Is<DeliveryQuest>(); }
  bool IsPassage() const { return Is<PassageQuest>(); }

  JobWorld world;

 private:
  template <class Family>
  bool Is() const {
    // Makes a job only to ask for its class; it is neither generated nor activated and leaves no
    // trace.
    return dynamic_cast<const Family*>(QuestFactory::CreateNewQuest(GetParam()).get()) != nullptr;
  }
};

// Takes a job at Home, follows it from fleet to fleet to its end, and starts the game once more to
// see that nothing is paid a second time.
TEST_P(EveryJob, IsWonAndPaidOnce) {
  Reputation::Set(eNation::security, 20);  // too little to be bribed
  world.Dock("Home");
  // In a passage's record this is the start followed by an empty field for the pirates, so nobody
  // waits on the way.
  const IQuestPtr job = world.Take(GetParam(), IsPassage() ? "|Home||" : "");
  const int standing = Reputation::Get(job->GetNation());
  // Has to come before the undocking, which saves the hold and loads it again.
  if (IsDelivery()) JobWorld::Load(eWare(std::stoi(FieldOf(*job, 3))), 3);
  world.Undock();
  ASSERT_TRUE(Quest::IsQuestActive());
  // Undock has read the job from the save, so this is another object than the one taken, with the
  // same record. The old one still serves for its figures.
  EXPECT_EQ(Quest::GetCurrentQuest()->GetSaveString(), job->GetSaveString());
  EXPECT_TRUE(world.game.Shows(job->GetQuestLog().substr(0, 7)));

  // A job can lead to several fleets in turn, as "1|720|9|3|QElFl_0|QElFl_1" does. Four rounds are
  // the limit, so a job that never ends fails below.
  for (int fleets = 0; fleets < 4 && Quest::IsQuestActive(); ++fleets) {
    // Asked before the jump, as a delivery or passage has to dock at this very station afterwards.
    const std::string objective = ObjectiveId();
    world.JumpToObjective();
    IsDelivery() || IsPassage() ? world.Dock(objective) : world.DestroyEnemies();
  }
  ASSERT_FALSE(Quest::IsQuestActive());
  EXPECT_THAT(world.Read(), HasSubstr(fmt::format("+{}", job->GetReputation())));

  // The job pays, and its end pays a reward once more. Some kinds announce more reputation than they give themselves.
  world.Restart();
  const bool givesAll = IsPassage() || GetParam() == QType::stealCargo;
  // A delivery pays its reward for each unit: three units and the end make 4 rewards, while any
  // other kind makes 2.
  EXPECT_EQ(GoldManager::Get(), job->GetReward() * (IsDelivery() ? 4 : 2));
  // If a job announces 3, the kinds that give all of it bring 3 + 3 = 6, the others 3 + 1 = 4.
  EXPECT_EQ(Reputation::Get(job->GetNation()), standing + job->GetReputation() + (givesAll ? job->GetReputation() : 1));
  EXPECT_FALSE(Quest::IsQuestActive());
  EXPECT_THAT(JobWorld::JobFleets(), IsEmpty());
  if (IsDelivery()) {
    // The 2 units of water that Load adds are left, so all three units of the job's ware were
    // handed over.
    EXPECT_EQ(Shop(Player::planes.back()->cargoSaveString, true).GetAllWaresNum(), 2);
    world.Undock();  // the smugglers' carrier is gone by now
    EXPECT_TRUE(PlayerSquadron::GetPlaneBody() && PlayerSquadron::GetPlaneBody()->IsAlive());
  }
  EXPECT_THAT(world.game.Errors(), IsEmpty());
}

TEST_P(EveryJob, IsOfferedDroppedAndTakenAgain) {
  // Forces the board to offer the kind under test, whatever chance would have brought.
  engine::SceneObject::Create("Tester").Add<TestingHelper>().forceQuest = GetParam();
  world.Dock("Home");
  world.game.Tap("Jobs");
  for (int round = 1; round <= 2; ++round) {
    ASSERT_TRUE(world.game.Tap("Offer"));
    // No text may show a raw key, a placeholder that was not filled in, or an error mark.
    EXPECT_THAT(world.game.Texts(), testing::Each(Not(testing::ContainsRegex("^tQ|[{]|<error>"))));
    ASSERT_TRUE(world.game.Tap("Accept"));
    EXPECT_THAT(world.Read(), HasSubstr("The job is yours"));
    ASSERT_EQ(Quest::GetCurrentQuestType(), GetParam());
    EXPECT_NE(ObjectiveId(), "");
    const eNation client = Quest::GetCurrentQuest()->GetNation();

    world.game.Tap("Jobs");
    // No comes first, and the check at the start of the next pass sees that it left the job
    // running.
    for (const char* answer : {"No", "Yes"}) {
      EXPECT_TRUE(Quest::IsQuestActive());
      world.game.Tap("Drop job");
      world.game.Tap(answer);
      world.game.Step(2);
    }
    EXPECT_EQ(Quest::GetCurrentQuestType(), QType::num);
    // Each drop costs 5: 25 are left after the first round and 20 after the second.
    EXPECT_EQ(Reputation::Get(client), 30 - 5 * round);
    EXPECT_THAT(JobWorld::JobFleets(), IsEmpty());
  }
  EXPECT_EQ(GoldManager::Get(), 0);
  EXPECT_THAT(world.game.Errors(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Kinds, EveryJob, testing::ValuesIn(AllKinds()), NameOfKind);

class FightingJob : public testing::TestWithParam<QType> {};

// Here the enemies are fought by a pilot at the controls, where IsWonAndPaidOnce simply destroys
// them.
TEST_P(FightingJob, IsWonByAPilot) {
  JobWorld world(std::vector(3, eShip::P_fighter_C));
  world.Dock("Home");
  // Two kinds are narrowed down by their record: the theft to the variant with an escort, the
  // elimination to one with 9 and 1 in fields 2 and 3.
  const eNation client = world
                             .Take(GetParam(), GetParam() == QType::stealCargo  ? "Escort"
                                               : GetParam() == QType::eliminate ? "|9|1|"
                                                                                : "")
                             ->GetNation();
  world.Undock();
  for (int fleets = 0; fleets < 4 && Quest::IsQuestActive(); ++fleets) {
    world.JumpToObjective();
    TestPilot(world.game).FightUntil([] { return !Quest::IsQuestActive() || !Mission::IsAnyEnemyAlive(); }, 400);
    // The last enemy may fall before the job is asked, so it gets 5 more seconds to notice its
    // end.
    world.game.StepUntil([] { return !Quest::IsQuestActive(); }, 5);
  }
  EXPECT_FALSE(Quest::IsQuestActive());
  EXPECT_GE(GoldManager::Get(), 200);
  EXPECT_THAT(world.Read(), HasSubstr(fmt::format(", now {}.", Reputation::Get(client))));
  EXPECT_THAT(world.game.Errors(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Kinds, FightingJob,
                         testing::Values(QType::eliminate, QType::stealCargo, QType::protect, QType::escort,
                                         QType::ransom, QType::rescue),
                         NameOfKind);

// One way to lose a job: the cause runs after the job was taken at Home, and the penalty is what
// it takes from the reputation.
struct Loss {
  const char* name;
  QType kind;
  int penalty;
  void (*cause)(JobWorld&);
};

// Undocks and then lets time pass without helping. The first three moves are short and the later
// ones long, so the fleets get where they are going, and the job is asked after every move.
void Dawdle(JobWorld& world) {
  world.Undock();
  for (int jumps = 0; jumps < 6 && Quest::IsQuestActive(); ++jumps) {
    Player::PassTime(1);
    FleetManager::MoveFleets(jumps < 3 ? 40 : 1000);
    world.Wait();
  }
}

// The causes start docked at Home. The passenger is brought to whichever of Mine and Far is not
// his destination.
const Loss kLosses[] = {
    {"PassengerAtAThirdStation", QType::passenger, 5,
     [](JobWorld& world) { world.Dock(ObjectiveId() == "Mine" ? "Far" : "Mine"); }},
    {"RescueAfterADetour", QType::rescue, 7,
     [](JobWorld& world) {
       world.Undock();
       // Any jump that does not lead to the ship in need is enough to lose it.
       world.Jump("Mine");
     }},
    {"RescueOfAShipThatFellBeforeItsAttackers", QType::rescue, 7,
     [](JobWorld& world) {
       world.Undock();
       world.JumpToObjective();
       const IQuestPtr job = Quest::GetCurrentQuest();
       // Field 3 is the ship to be rescued and field 4 its attackers. Both vanish together, and
       // the loss of the ship has to outweigh the fall of its attackers.
       QuestHelper::DeleteFleets({FieldOf(*job, 3), FieldOf(*job, 4)});
       world.Wait();
     }},
    {"ConvoyCaught", QType::escort, 6, Dawdle},
    {"ConvoyDestroyed", QType::escort, 6,
     [](JobWorld& world) {
       // Field 3 of an escort's record is the convoy itself.
       QuestHelper::DeleteFleets({FieldOf(*Quest::GetCurrentQuest(), 3)});
       world.Wait();
     }},
    {"TransporterArrives", QType::stealCargo, 5, Dawdle},
    {"HostagesArrive", QType::ransom, 7, Dawdle},
};

class LostJob : public testing::TestWithParam<Loss> {};

TEST_P(LostJob, CostsReputationAndLeavesNothing) {
  JobWorld world;
  world.Dock("Home");
  // The passenger is taken without pirates, as they would keep him aboard at a third station and
  // the job would not be lost there.
  const eNation client = world.Take(GetParam().kind, GetParam().kind == QType::passenger ? "|Home||" : "")->GetNation();
  GetParam().cause(world);
  EXPECT_FALSE(Quest::IsQuestActive());
  // A penalty of 7 leaves 30 - 7 = 23, and the dialogue has to say "-7, now 23".
  const int left = 30 - GetParam().penalty;
  EXPECT_THAT(world.Read(), HasSubstr(fmt::format("-{}, now {}", GetParam().penalty, left)));
  EXPECT_EQ(Reputation::Get(client), left);
  EXPECT_EQ(GoldManager::Get(), 0);
  EXPECT_THAT(JobWorld::JobFleets(), IsEmpty());
  EXPECT_THAT(world.game.Errors(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(All, LostJob, testing::ValuesIn(kLosses), [](const auto& loss) { return loss.param.name; });

TEST(Jobs, APassengersEnemiesBringABonus) {
  JobWorld world;
  world.Dock("Home");
  const int fare = world.Take(QType::passenger, "QPassengerPirates")->GetReward();
  const std::string destination = ObjectiveId();
  world.Dock(destination == "Mine" ? "Far" : "Mine");  // he sits tight while they are still ahead
  world.Undock();
  world.Jump(destination);
  // The scenes were loaded again since the offer, so the bonus is read from the current job and
  // not from the one taken. It is field 6 of the record.
  const int bonus = std::stoi(FieldOf(*Quest::GetCurrentQuest(), 6));
  EXPECT_THAT(world.Read(), HasSubstr(std::to_string(bonus)));
  EXPECT_TRUE(bonus >= 100 && bonus < 200 && Mission::IsAnyEnemyAlive());
  world.DestroyEnemies();
  // The end of the fight brings no words and does not end the job; only the docking does.
  EXPECT_EQ(world.Read(), "");
  world.Dock(destination);
  // The fare comes twice, from the job and from its end, but the bonus once.
  EXPECT_EQ(GoldManager::Get(), 2 * fare + bonus);
  // A passage gives its reputation twice as well: 30 + 2 * 3 = 36.
  EXPECT_EQ(Reputation::Get(eNation::transport), 36);
}

TEST(Jobs, WithoutEnemiesNobodyHuntsAPassenger) {
  JobWorld world;
  Nations::SetNeutral(eNation::player, eNation::pirates);
  world.Dock("Home");
  for (const QType kind : {QType::passenger, QType::prisoner}) {
    // Pirates are a matter of chance, so a single offer without them would prove nothing.
    for (int offers = 0; offers < 30; ++offers) {
      const IQuestPtr job = QuestFactory::CreateNewQuest(kind);
      ASSERT_TRUE(job->Generate());
      EXPECT_THAT(job->GetSaveString(), Not(HasSubstr("Pirates")));
    }
  }
}

TEST(Jobs, ANationAtWarThanksWithCreditsOnly) {
  JobWorld world;
  world.Dock("Home");
  world.Take(QType::passenger, "|Home||");
  // War breaks out while the passenger is already aboard, so the job can still be finished.
  Nations::SetEnemy(eNation::player, eNation::transport);
  world.Dock(ObjectiveId());
  EXPECT_GT(GoldManager::Get(), 0);
  EXPECT_EQ(Reputation::Get(eNation::transport), 0);
  world.Take(QType::passenger);
  Quest::CancelQuest(5);
  // Giving up costs nothing either: the reputation stays at 0 and does not go below it.
  EXPECT_EQ(Reputation::Get(eNation::transport), 0);
}

class PrisonersFate : public testing::TestWithParam<bool> {};

// The parameter says whether the prisoner is sold to the buyer who turns up on the way or brought
// to the prison.
TEST_P(PrisonersFate, IsThePlayersChoice) {
  const bool sells = GetParam();
  JobWorld world;
  world.Dock("Home");
  const int fare = world.Take(QType::prisoner)->GetReward();
  const std::string prison = ObjectiveId();
  world.Undock();
  world.Jump(prison);
  // The buyer offers three times the fare, as 297 for 99.
  EXPECT_THAT(world.Read(), HasSubstr(std::to_string(3 * fare)));
  world.DestroyEnemies();
  // Counted before the restart, because loading the job must not add the buyer's ships a second
  // time.
  const size_t buyersShips = FleetManager::GetFleetByID("QPrisonerNewDest")->ships.size();
  world.Restart();
  ASSERT_EQ(ObjectiveId(), "QPrisonerNewDest");
  EXPECT_EQ(FleetManager::GetFleetByID("QPrisonerNewDest")->GetSize(), int(buyersShips));
  world.Dock(sells ? "QPrisonerNewDest" : prison);
  // The second pass follows a restart and sees that neither the payment nor the loss is repeated.
  for (int restarts = 0; restarts < 2; ++restarts) {
    // For a fare of 99 the sale brings 297, the prison 198 for the job and its end.
    EXPECT_EQ(GoldManager::Get(), (sells ? 3 : 2) * fare);
    // The sale costs 20 of the 30, while the prison adds 4.
    EXPECT_EQ(Reputation::Get(eNation::security), sells ? 10 : 34);
    EXPECT_THAT(JobWorld::JobFleets(), IsEmpty());
    world.Restart();
  }
  EXPECT_THAT(world.game.Errors(), IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Sold, PrisonersFate, testing::Bool());

TEST(Jobs, CargoIsBoughtHereAndNotTakenDuringATrade) {
  JobWorld world;
  GoldManager::Add(5000);
  world.Dock("Home");
  const IQuestPtr job = world.Take(QType::cargo);
  world.game.Tap("Trade");
  ASSERT_TRUE(world.game.Tap(engine::NameOf(eWare(std::stoi(FieldOf(*job, 3))))));
  for (int units = 0; units < 4; ++units) world.game.Tap("Deal");
  const int left = GoldManager::Get();
  // Moves the player without loading a scene. Dock would start the base again and close the trade
  // that has to stay open here.
  Player::DockToFleetID(ObjectiveId());
  world.Wait();
  // The goods are aboard at the right station, but the job has to wait until the trade is closed.
  EXPECT_TRUE(Quest::IsQuestActive());
  world.game.PressKey(engine::Key::escape);
  world.Wait();
  // Four units and the end of the job make five rewards, counted from what was left after buying.
  EXPECT_EQ(GoldManager::Get(), left + 5 * job->GetReward());
  EXPECT_THAT(world.game.Errors(), IsEmpty());
}

class FreedShip : public testing::TestWithParam<QType> {};

// It may have arrived by the time the job is asked.
TEST_P(FreedShip, IsAVictoryAlsoForWhoeverLeavesAtOnce) {
  JobWorld world;
  world.Dock("Home");
  const IQuestPtr job = world.Take(GetParam());
  world.Undock();
  world.JumpToObjective();
  // Destroys those who hold the ship: the escort in field 5 of a ransom's record, the attackers in
  // field 4 of a rescue's.
  FleetManager::GetFleetByID(FieldOf(*job, GetParam() == QType::ransom ? 5 : 4))->DestroyShips();
  world.game.Step(2);
  // So many hours pass in the jump that the freed ship can reach its destination before the player
  // arrives.
  world.Jump("Mine", 1000);
  EXPECT_EQ(GoldManager::Get(), 2 * job->GetReward());
}

INSTANTIATE_TEST_SUITE_P(Kinds, FreedShip, testing::Values(QType::rescue, QType::ransom), NameOfKind);

TEST(Jobs, AConvoyThatArrivesIsAVictory) {
  JobWorld world;
  world.Dock("Home");
  const IQuestPtr job = world.Take(QType::escort);
  // Only the convoy moves, and far enough to arrive in one go; its hunters stay where they are.
  FleetManager::GetFleetByID(FieldOf(*job, 3))->Move(1000);
  world.Wait();
  EXPECT_EQ(GoldManager::Get(), 2 * job->GetReward());
}

TEST(Jobs, NothingIsPaidOrSavedOnceTheShipIsLost) {
  JobWorld world({eShip::P_fighter_A});
  world.Dock("Home");
  world.Take(QType::eliminate, "|9|1|");
  world.Undock();
  // Has to come before the target vanishes, or the job would be won and paid in the ordinary way.
  Mission::PrepareGameOver();
  QuestHelper::DeleteFleets({"QElFl_0"});
  world.Wait();
  world.Restart();
  EXPECT_EQ(GoldManager::Get(), 0);
  // The last save is from the undocking, so the restart brings the target back and the job is open
  // again.
  EXPECT_EQ(ObjectiveId(), "QElFl_0");
}

TEST(Jobs, PayAsTheirKindSays) {
  JobWorld world;
  Reputation::Set(eNation::security, 10);
  struct Offer {
    QType kind;
    std::vector<double> draws;
    int reward, reputation;
  };
  for (const Offer& offer :
       {Offer{QType::eliminate, {3, 3}, 720, 2}, Offer{QType::eliminate, {4}, 390, 2},
        Offer{QType::eliminate, {2}, 360, 2}, Offer{QType::eliminate, {1}, 240, 1}, Offer{QType::protect, {3}, 570, 3},
        Offer{QType::escort, {2}, 270, 2}, Offer{QType::rescue, {2}, 190, 1},
        Offer{QType::ransom, {0, 0, 0, 0, 120}, 150, 1}, Offer{QType::stealCargo, {0, 0, 0, 0}, 100, 2}}) {
    const IQuestPtr job = QuestFactory::CreateNewQuest(offer.kind);
    // The scripted draws replace chance in the order in which Generate asks for them. A draw that
    // is added or moved there shifts the meaning of the numbers in this table.
    engine::Random::Script(offer.draws);
    ASSERT_TRUE(job->Generate()) << engine::NameOf(offer.kind);
    EXPECT_EQ(job->GetReward(), offer.reward) << engine::NameOf(offer.kind);
    EXPECT_EQ(job->GetReputation(), offer.reputation) << engine::NameOf(offer.kind);
  }
}

// Gathers the kinds from a hundred boards, enough for the rare ones to turn up, and checks that no
// single board offers the same kind twice.
std::set<std::string> KindsOnOffer() {
  std::set<std::string> kinds;
  for (int visit = 0; visit < 100; ++visit) {
    Quests board;
    board.Generate_Quests();
    std::set<std::string> here;
    for (const IQuestPtr& offer : board.GetQuestsList())
      EXPECT_TRUE(here.insert(engine::NameOf(QType(std::stoi(FieldOf(*offer, 0))))).second);
    kinds.merge(here);
  }
  return kinds;
}

std::set<std::string> KindsOf(eNation nation) {
  std::set<std::string> kinds;
  for (int draw = 0; draw < 300; ++draw) kinds.insert(engine::NameOf(QuestFactory::GetQuestByNation(nation)));
  return kinds;
}

TEST(Jobs, AreOfferedAsTheWorldAllows) {
  JobWorld world;
  EXPECT_EQ(KindsOnOffer().size(), size_t(QType::num));
  // Offers on a board put no fleets on the map; that is left to the job that is accepted.
  EXPECT_THAT(JobWorld::JobFleets(), IsEmpty());
  Nations::SetEnemy(eNation::player, eNation::syndicate);
  // With the syndicate at war and transport switched off, security is the only client left.
  Quest::trans = false;
  EXPECT_EQ(KindsOnOffer(), KindsOf(eNation::security));
  FleetManager::GetFleetByID("Home")->SetNation(eNation::player);  // nobody pays for defending one's own
  DockingPermission::Add("Far");                                   // and one destination is no choice
  QuestHelper::AddFleet("Gate", "P2_o", eFleetState::known, eNation::concordia)->AddShips(eShip::jumpGate, 1, 0);
  const std::set<std::string> left = KindsOnOffer();
  EXPECT_TRUE(left.contains("eliminate") && left.contains("rescue"));
  EXPECT_FALSE(left.contains("protect") || left.contains("prisoner"));
  Quest::security = false;
  EXPECT_THAT(KindsOnOffer(), IsEmpty());

  // Three fleets now share one id, so two different stations can no longer be found, and the
  // search has to end with false.
  FleetManager::GetFleetByID("Far")->id = FleetManager::GetFleetByID("Gate")->id = "Mine";
  std::string start, end;
  EXPECT_FALSE(QuestHelper::Get2RandomStations(start, end));
}

TEST(Jobs, GivingUpNeverMakesAnEnemy) {
  JobWorld world;
  world.Take(QType::cargo);
  Reputation::Set(eNation::transport, 3);
  Quest::CancelQuest(5);
  // The loss of 5 is cut short: 3 becomes 1 and not -2.
  EXPECT_EQ(Reputation::Get(eNation::transport), 1);
}

// A campaign may do so at any time: "Set player position".
TEST(Jobs, EndWithoutPenaltyWhenTheStoryMovesThePlayerToAnotherStar) {
  JobWorld world;
  const StarSystemPtr star = SpaceMap::GetStarSystem("S1");
  const auto there = std::make_shared<Fleet>("There", *star, "P3_o", eFleetState::known, true);
  there->AddShips(eShip::station_A_landing_hangar, 1, 0);
  FleetManager::Add(*star, there);
  Player::PassTime(2000);
  SpaceMap::OrbitPlanets();
  world.Dock("Home");
  // The flag says both whether a job is taken in this round and whether one has to be left. The
  // job of the first round is still running in the second, where the move to S1 ends it.
  for (const auto& [fleet, hasJob] : {std::pair("Mine;S0", true), {"There;S1", false}}) {
    if (hasJob) world.Take(QType::eliminate);
    world.Undock();
    A_SetPlayerPosition move;
    move.Load(fleet);
    move.LogicAction_Execute();
    EXPECT_EQ(Quest::IsQuestActive(), hasJob);
    Player::Save();
    // Loads the scene from the save, so the job has to be kept or gone there as well.
    world.Restart();
    world.DestroyEnemies();
    EXPECT_EQ(Quest::IsQuestActive(), hasJob);
    const FleetPtr met = FleetManager::GetPlayerFleet();
    EXPECT_TRUE(met && std::string(fleet).starts_with(met->id)) << fleet;
  }
  EXPECT_EQ(GoldManager::Get(), 0);
  // Security was the client, and its 30 are untouched, so neither a penalty nor a payment came
  // with the end.
  EXPECT_EQ(Reputation::Get(eNation::security), 30);
}

// Complete records come back unchanged, harmless errors are put right, and records that make no
// sense are refused.
TEST(Jobs, RecordsAreReadWithCare) {
  for (const char* record :
       {"0|31|B|DRF-1100|A|QPassengerPirates|150", "1|720|9|3|QElFl_0|QElFl_1", "2|90|B|11|10",
        "3|90|QSmugglersShip7|9|8", "4|QF_steal|B|8|tQStealCargoEscort|Argo|A", "5|570|9|A|QPrFl_0",
        "6|270|9|qEscortFL5|B|Argo|QPrFl_0", "7|99|B|AAC-2000|A|QPrisonerPirates|297|QPrisonerNewDest",
        "8|150|8|Argo|ship|escort|A|B", "9|190|9|qRescueFL3|QRescueFl_atacker|A|3|427"})
    EXPECT_EQ(QuestFactory::LoadQuestFromString(record)->GetSaveString(), record);
  // A kind without any further field gives no job, but does not throw.
  EXPECT_FALSE(QuestFactory::LoadQuestFromString("4"));
  // An unknown kind is read as kind 0.
  EXPECT_EQ(QuestFactory::LoadQuestFromString("77|31|B|T|A||0")->GetSaveString(), "0|31|B|T|A||0");
  // Numbers out of range are drawn to their limits: the reward -5 becomes 0, 70 becomes 3, and the
  // last -1 becomes 0.
  EXPECT_EQ(QuestFactory::LoadQuestFromString("9|-5|9|V|F|A|70|-1")->GetSaveString(), "9|0|9|V|F|A|3|0");
  // These throw: words where a number belongs, a record that breaks off too early, and a ware
  // numbered 15.
  for (const char* broken : {"x|1", "8|150|8|Argo|ship", "2|90|B|15|10", "5|570|13|A", "0|many|B|T|A||0"})
    EXPECT_THROW(QuestFactory::LoadQuestFromString(broken), DamagedSave) << broken;
}

}  // namespace
}  // namespace game
