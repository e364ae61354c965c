/*
 * Checks the player's ships: their records in a save, the cargo spread over them, which of them
 * fly, and how docking, jumping and sorting treat them. The ships stand in the static
 * Player::planes, and the tests hold pointers to the same objects, so a change made by Player
 * shows at once. The last test runs in several processes, so that only what was stored gets from
 * one to the next.
 */
#include "OwnProcess.h"
#include "base/Log.h"
#include "economy/trade/Shop.h"
#include "state/GameSaves.h"
#include "state/player/PlayerCargoHelper.h"
#include "state/player/PlayerShip.h"
#include "universe/fleets/Fleet.h"

namespace game {
namespace {

constexpr const char* kPlain = "460|F1|0|0|1||0|100|0|0|";

// The plain record fills in everything first; the arguments then replace id, state and dock. State
// 1 is a ship that flies, 0 one that is parked.
PlayerShipPtr Own(int shipID, int state, const std::string& dock) {
  auto ship = std::make_shared<PlayerShip>();
  ship->LoadFromString(kPlain);
  ship->shipID = eShip(shipID);
  ship->state = state;
  ship->dockFleetID = dock;
  Player::AddPlayerPlane(ship);
  return ship;
}

TEST(PlayerShip, ComesBackFromItsRecord) {
  struct Case {
    const char *record, *again;
  };
  // Without a second text the record must come back unchanged. In the last case a 2 returns as 1
  // and a 3 as 5: such values are put right, not refused.
  for (const Case& c :
       {Case{kPlain, kPlain},
        {"460|F1|1|0|0|0|0|0|0|0|0|0|0|1||0|100|0|2|3|0|30|0|", nullptr},
        {"460||1|0|3|0|0|0|0|0|0|1|4,0,3,0,0,1,FF7F00FF,|0|20@0@3@0@0@5@0@0@0@0@0@0@0@0@0@0@|2@1@-1@|9|7|0|",
         "460||1|0|3|0|0|0|0|0|0|1|4,0,3,0,0,4,FF7F00FF,00000000,00000000,00000000,|0|"  // paint has four colours
         "20@0@3@0@0@5@0@0@0@0@0@0@0@0@0@0@|2@1@-1@|9|7|0|"},
        {"460|F1|2|0|0|0|0|0|0|0|0|0|0|1||0|3|0|0|", "460|F1|1|0|0|0|0|0|0|0|0|0|0|1||0|5|0|0|"}}) {
    PlayerShip ship;
    ship.LoadFromString(c.record);
    EXPECT_EQ(ship.GetSaveString(), c.again ? c.again : c.record);
  }
  // Refused are an empty text, a final 9 with nothing behind it, an unknown ship 1000, and letters
  // among the numbers of the cargo or the hard points.
  for (const char* damaged : {"", "460|F1|0|0|1||0|100|0|9|", "1000|F1|0|0|1||0|100|0|0|",
                              "460|F1|0|0|1|20@x@|0|100|0|0|", "460|F1|0|0|1||2@1@x@|100|0|0|"}) {
    PlayerShip ship;
    EXPECT_THROW(ship.LoadFromString(damaged), std::runtime_error) << damaged;
  }
}

TEST(PlayerShip, UpgradesEndAtTheThirdLevel) {
  PlayerShip ship;
  for (int i = 0; i < 4; ++i) ship.AddUpgrade(eShipParam::boost);
  EXPECT_EQ(ship.GetUpgrade(eShipParam::boost), 3);
  EXPECT_FALSE(ship.CanUpgrade(eShipParam::boost));
}

TEST(PlayerCargo, IsTakenShipAfterShip) {
  for (const int water : {4, 3, 5}) Own(600, 1, "")->cargoSaveString = fmt::format("20@0@{}@", water);
  EXPECT_EQ(PlayerCargoHelper::GetWareCount(eWare::water), 12);
  // The first ship gives its 4 and the second 2 of its 3, so 1 + 5 remain and the third is
  // untouched. Asking for 100 later takes these 6 and stops at zero.
  PlayerCargoHelper::RemoveWare(eWare::water, 6);
  EXPECT_EQ(PlayerCargoHelper::GetWareCount(eWare::water), 6);
  EXPECT_EQ(Shop(Player::planes[0]->cargoSaveString, true).GetNum(eWare::water), 0);
  EXPECT_EQ(Player::planes[2]->cargoSaveString, "20@0@5@");
  PlayerCargoHelper::RemoveWare(eWare::water, 100);
  EXPECT_EQ(PlayerCargoHelper::GetWareCount(eWare::water), 0);
}

TEST(PlayerFleet, AlwaysHasAShipToFly) {
  // With no ships at all a lookup gives null, while GetFlyingShips provides an interceptor.
  EXPECT_EQ(Player::GetPlayerPlane(3), nullptr);
  ASSERT_EQ(Player::GetFlyingShips().size(), 1u);
  EXPECT_EQ(Player::planes[0]->shipID, eShip::P_interceptor_A);

  Player::planes.clear();
  // All three are parked, so the first one is made to fly. An index beyond the end, such as 5,
  // gives the last ship.
  for (int i = 0; i < 3; ++i) Own(460 + i, 0, "F3");
  ASSERT_EQ(Player::GetFlyingShips().size(), 1u);
  EXPECT_EQ(Player::GetFlyingShips()[0], Player::planes[0]);
  EXPECT_EQ(Player::GetPlayerPlane(5), Player::planes[2]);
}

TEST(PlayerFleet, DocksAndJumpsWithTheShipsThatFly) {
  const PlayerShipPtr first = Own(480, 1, ""), parked = Own(460, 0, "F9"), third = Own(470, 1, "");
  Player::DockToFleetID("F3");
  EXPECT_EQ(first->dockFleetID + parked->dockFleetID + third->dockFleetID, "F3F9F3");
  EXPECT_EQ(Player::GetShipsInCurrentBaseCount(), 2);
  // Index 4 is beyond the three ships, so the first one is taken.
  Player::defaultPlane = 4;
  EXPECT_EQ(Player::GetDefaultPlane(), first);
  Player::SetDefaultPlane(third);
  EXPECT_EQ(Player::GetDefaultPlane(), third);

  const auto target = std::make_shared<Fleet>("F5", engine::Vec3(7, 8, 0), eFleetState::known);
  Player::JumpTo(target);
  EXPECT_EQ(Player::spacePosition, engine::Vec3(7, 8, 0));
  EXPECT_FALSE(Player::IsDockedToBase());
  // Only the parked ship keeps its dock; the two that jumped have none.
  EXPECT_EQ(first->dockFleetID + parked->dockFleetID + third->dockFleetID, "F9");

  // The order becomes 460, 470, 480. The default ship moves from index 2 to 1, so the choice must
  // follow the ship and not its place.
  Player::SortShips();
  EXPECT_EQ(Player::GetAllShips(), (std::vector{parked, third, first}));
  EXPECT_EQ(Player::GetDefaultPlane(), third);
  // With nobody flying, the jump moves no ship, but afterwards the first in the sorted list, the
  // parked one, can fly.
  first->state = third->state = 0;
  Player::JumpTo(target);
  EXPECT_TRUE(parked->CanFly());
  EXPECT_TRUE(engine::Log::Contains("0 ships jumped to fleet: F5"));
}

TEST(PlayerFleet, TheShipFlownLastIsFlownAfterARestart) {
  InOwnProcess([] {
    AddOwnCampaign(kCampaignA, "First");
    AddOwnCampaign(kCampaignB, "Second");
    for (const char* campaign : {kCampaignB, kCampaignA}) {
      Play(campaign);
      for (const int ship : {460, 480, 500}) Own(ship, 1, "");
      // This compares pointers, not texts. It works because the loop runs over the very same
      // constants.
      if (campaign == kCampaignA) Player::SetDefaultPlane(Player::planes[2]);
      Player::Save();
    }
  });
  InOwnProcess([] {
    Play(kCampaignA);
    EXPECT_EQ(Player::GetDefaultPlaneIndex(), 2);
    // The choice made in the first campaign, index 2, must not carry over to the second.
    Play(kCampaignB);
    EXPECT_EQ(Player::GetDefaultPlaneIndex(), 0);  // nobody has chosen one there
    Play(kCampaignA);
    // The chosen ship is gone, so the next process has to start from index 0 again.
    Player::RemoveShip(Player::planes[2]);
    Player::Save();
  });
  InOwnProcess([] {
    Play(kCampaignA);
    EXPECT_EQ(Player::GetDefaultPlaneIndex(), 0);
  });
}

}  // namespace
}  // namespace game
