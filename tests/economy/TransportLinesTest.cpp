// Convoys between two stations of the player.
#include "base/Random.h"
#include "economy/stations/TransportLines.h"
#include "economy/trade/ShopManager.h"
#include "quests/JobWorld.h"

namespace game {
namespace {

// Sends convoys from Home to Mine and checks what arrives, what stays and what is lost. Send sets
// the stock, loads the lines and processes them once, so that the first convoy sets out at once or
// not at all. Pass moves the fleets before it processes, so an arrival and the next departure fall
// into the same call. The stations belong to the player from the constructor on, because a line
// between others sends nothing.
class Convoys : public testing::Test {
 protected:
  Convoys() {
    for (const char* station : {"Home", "Mine"}) FleetManager::GetFleetByID(station)->SetNation(eNation::player);
  }
  // Lines from Home to Mine; the first convoy to set out is ambushed, or not.
  static void Send(const char* lines, int stock, bool isAmbushed) {
    for (const eWare ware : {eWare::oxygen, eWare::water}) ShopManager::AddShop("Home")->Set(ware, stock);
    TransportLines::LoadFromString(lines);
    // With pirates already marked as present, no ambush is made.
    TransportLines::piratesPresent = !isAmbushed;
    if (isAmbushed) engine::Random::Script({0, 0});  // the transporter's look, then the ambush
    TransportLines::Process();
  }
  static void Pass(float hours) {
    FleetManager::MoveFleets(hours);
    TransportLines::Process();
  }
  static int Stock(const char* station, eWare ware) { return ShopManager::AddShop(station)->GetNum(ware); }

  JobWorld world;
};

TEST_F(Convoys, HaulBetweenTenAndTwentyUnits) {
  // Nine units are too few for a load, ten go as they are, and of 25 only 20 go and 5 stay.
  for (const auto& [stock, hauled] : {std::pair(9, 0), std::pair(10, 10), std::pair(25, 20)}) {
    ShopManager::AddShop("Mine")->Set(eWare::water, 0);
    Send("Home@Mine@1@1|", stock, false);
    EXPECT_EQ(Stock("Home", eWare::water), stock - hauled);
    // Saved and loaded while the convoy is on its way, so its load has to survive that too.
    Player::Save();
    Player::Init();
    Pass(1000);
    EXPECT_EQ(Stock("Mine", eWare::water), hauled);
    EXPECT_THAT(JobWorld::JobFleets(), testing::IsEmpty());
  }
}

TEST_F(Convoys, StayAtHomeWhenAStoryHasTakenAStation) {
  for (const char* lost : {"Home", "Mine"}) {
    FleetManager::GetFleetByID(lost)->SetNation(eNation::concordia);
    // 20 units would be enough for a full load, so only the lost station can keep the convoy at
    // home.
    Send("Home@Mine@1@1|", 20, false);
    EXPECT_EQ(Stock("Home", eWare::water), 20);
    FleetManager::GetFleetByID(lost)->SetNation(eNation::player);
  }
}

TEST_F(Convoys, OfOneRouteTakeTurns) {
  Send("Home@Mine@0@1|Home@Mine@1@1|", 10, false);
  EXPECT_EQ(JobWorld::JobFleets().size(), 1u);
  // The first pass brings one convoy in and sends the other, the second brings that one in: 10
  // units each.
  for (int trips = 0; trips < 2; ++trips) Pass(1000);
  EXPECT_EQ(Stock("Mine", eWare::oxygen) + Stock("Mine", eWare::water), 20);
  EXPECT_THAT(JobWorld::JobFleets(), testing::IsEmpty());
}

TEST_F(Convoys, AreLostToPiratesWhomNobodyStops) {
  Send("Home@Mine@1@1|", 10, true);
  ASSERT_TRUE(TransportLines::HasPirates());
  // Hour by hour, to stop as soon as the pirates are gone; the limit keeps a failure from running
  // on for ever.
  for (int hours = 0; hours < 500 && TransportLines::HasPirates(); ++hours) Pass(1);
  EXPECT_EQ(Stock("Home", eWare::water) + Stock("Mine", eWare::water), 0);
  EXPECT_THAT(JobWorld::JobFleets(), testing::IsEmpty());
}

TEST_F(Convoys, AreNotLostWhileThePlayerIsWithThem) {
  Send("Home@Mine@1@1|", 10, true);
  const std::string convoy = TransportLines::GetLines()[0]->GetFleetID();
  const FleetPtr pirates = FleetManager::GetFleetByID(convoy + "_pirates");
  // Puts the pirates right at the convoy, and the player with them, so that the restarted game
  // begins in the middle of the ambush.
  pirates->position = FleetManager::GetFleetByID(convoy)->GetPosition();
  Player::SetPlayerPosition(convoy);
  Player::Undock();
  Player::Save();
  world.Restart();
  world.game.StepSeconds(4);
  EXPECT_TRUE(FleetManager::GetFleetByID(convoy));
  world.DestroyEnemies();
  Pass(1000);
  EXPECT_EQ(Stock("Mine", eWare::water), 10);
}

}  // namespace
}  // namespace game
