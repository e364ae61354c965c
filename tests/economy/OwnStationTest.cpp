// Buying a station, building on it and switching its transport lines, as a player does it.
#include "economy/InTheBase.h"
#include "economy/screens/station/ModuleTag.h"
#include "economy/stations/StationsForSell.h"
#include "economy/stations/TransportLines.h"
#include "economy/trade/ShopManager.h"

namespace game {
namespace {

class OwnStation : public InTheBase {
 protected:
  // Clears the modules the station came with before adding new ones, so the tests can count on
  // exactly the modules they name.
  static void Furnish(const FleetPtr& station, eNation owner, const std::vector<eShip>& modules) {
    station->SetNation(owner);
    station->ships.clear();
    for (const eShip module : modules) station->AddShips(module, 1, 0);
  }
  // prepare runs after the station has its owner and modules, but still within the setup of
  // docked::Begin, so it can rely on both.
  void Begin(
      eNation owner, const std::vector<eShip>& modules, const std::function<void()>& prepare = [] {}) {
    docked::Begin(game, {eShip::P_trasporter_A}, [&] {
      Furnish(Station(), owner, modules);
      prepare();
    });
  }
  static Shop& Stock() { return *ShopManager::AddShop(Player::GetDockFleetID()); }
  static std::vector<std::string> Listed() {
    std::vector<std::string> kinds;
    for (const ModuleTag* tag : SceneObject::FindAll<ModuleTag>()) kinds.push_back(tag->Object().GetName());
    return kinds;
  }
};

TEST_F(OwnStation, IsBoughtOnceAndWithoutTheLastMarketsWares) {
  Begin(eNation::concordia, {eShip::station_A_landing_hangar},
        [] { StationsForSell::Add(Player::GetDockFleetID(), 6000); });
  // Another market with 50 parts, touched just before the purchase. They must not count as the new
  // station's, or the build at the end would not be refused.
  ShopManager::GetShop("elsewhere")->Set(eWare::ship_parts, 50);
  Tap({"Station"});
  EXPECT_FALSE(game.Find("Build") || game.Shows("Transport lines"));
  Tap({"Buy station"});
  Hear("not have enough credits");
  docked::SetCredits(13000);
  EXPECT_EQ(CostOf({"Buy station", "No"}), 0);
  Tap({"Buy station", "Yes"});
  Back();  // the congratulation
  game.StepSeconds(1.5);
  docked::CloseDialogues(game);
  // 13000 - 6000: the price was taken once, and the earlier No took nothing.
  EXPECT_EQ(GoldManager::Get(), 7000);

  Tap({"Station"});
  EXPECT_FALSE(game.Find("Buy station"));
  Tap({"Build", "Farm", "Build module"});
  Hear("Not enough ship parts");
}

TEST_F(OwnStation, IsNotForSaleOnceAStoryHasGivenIt) {
  // The station is still listed for sale but belongs to the player already, and the owner decides.
  Begin(eNation::player, {eShip::station_A_landing_hangar},
        [] { StationsForSell::Add(Player::GetDockFleetID(), 6000); });
  Tap({"Station"});
  EXPECT_FALSE(game.Find("Buy station"));
}

TEST_F(OwnStation, BuildsAModuleForItsPartsUntilItIsFull) {
  Begin(eNation::player, {eShip::station_B_landing_hangar}, [] { Stock().Set(eWare::ship_parts, 25); });
  Tap({"Station", "Build", "Farm"});
  // Sent without letting time pass, so the Tap below hits a button that has just done its work.
  // One module costs 10 parts; 25 - 10 = 15 shows that the second click took nothing.
  game.Find("Build module")->Send(UiMessage::Click);  // a second tap in the same moment
  Tap({"Build module"});
  docked::CloseDialogues(game);
  docked::Enter(game);
  EXPECT_EQ(Stock().GetNum(eWare::ship_parts), 15);
  ASSERT_EQ(Station()->ships.size(), 2u);
  EXPECT_EQ(Station()->ships.back().shipID, eShip::station_B_farm);

  while (!Station()->IsFull()) Station()->AddShips(eShip::station_B_farm, 1, 0);
  // The station is full, so nothing may be paid, although 15 parts would be enough for one more.
  Tap({"Station", "Build", "Farm", "Build module"});
  Hear("station is full");
  EXPECT_EQ(Stock().GetNum(eWare::ship_parts), 15);
}

TEST_F(OwnStation, TellsWhatItHasAndOffersModulesOfItsStyle) {
  using enum eShip;
  Begin(eNation::player, {station_G_landing_hangar, station_G_farm, station_G_farm, station_G_farm, station_G_habitat});
  Tap({"Station", "3x Farm"});
  // A kind has one tag however many modules there are, so the three farms count once, and the
  // landing hangar is left out.
  EXPECT_THAT(Listed(), testing::UnorderedElementsAre("farm", "habitat"));
  EXPECT_TRUE(game.Shows("357") && game.Shows("3x Nutrients") && game.Shows("Nutrients x2"));
  Tap({"Build"});
  EXPECT_THAT(Listed(), testing::AllOf(testing::SizeIs(10), testing::Contains("mine_uranium")));
  Tap({"Modules", "3x Farm"});
  EXPECT_TRUE(game.Shows("357") && game.Shows("3x Nutrients"));
}

TEST_F(OwnStation, SendsAConvoyOnceItsLineIsSwitchedOn) {
  Begin(eNation::player, {eShip::station_A_landing_hangar, eShip::station_A_farm}, [] {
    Furnish(FleetManager::GetFleetByID("SS1"), eNation::player,
            {eShip::station_A_landing_hangar, eShip::station_A_habitat});
    Stock().Set(eWare::nutrients, 35);
  });
  const std::string home = Player::GetDockFleetID();
  Tap({"Station", "Line switch"});
  EXPECT_TRUE(game.Shows("Waiting for wares"));
  Back();
  TakeOff();
  // The convoy's fleet ID is built from both ends of the line, which is how the test knows that it
  // has left. Of the 35 nutrients 20 have gone, the number at the end of the save string.
  ASSERT_TRUE(game.StepUntil([&] { return FleetManager::GetFleetByID("_TF_" + home + "_SS1") != nullptr; }));
  EXPECT_EQ(TransportLines::GetSaveString(), home + "@SS1@5@1@20|");
  EXPECT_EQ(ShopManager::GetShop(home)->GetNum(eWare::nutrients), 15);

  // The lines outlast the flight, so a reset has to empty them too, or they would turn up in the
  // next campaign.
  Player::ResetValues();  // as for a game in another campaign
  EXPECT_EQ(TransportLines::GetSaveString(), "");
}

}  // namespace
}  // namespace game
