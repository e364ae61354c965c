// Trade as a player does it: what a unit costs and brings, what is refused, and where the wares are afterwards.
#include "PadWalk.h"
#include "base/Random.h"
#include "economy/InTheBase.h"
#include "economy/trade/ShopManager.h"
#include "economy/trade/WareTag.h"
#include "economy/trade/WarehouseWindow.h"
#include "logic/runtime/LogicManager.h"
#include "logic/runtime/LogicNode.h"
#include "state/nations/Reputation.h"
#include "state/player/PlayerCargoHelper.h"

namespace game {
namespace {

// Buys and sells in the trade window as a player does, and checks credits, stock and hold after
// the taps. OpenMarket docks at a station with a stock of the test's choice, Choose selects a ware
// in one of the two lists, and Tap or CostOf then press the deal. The upper list shows the station
// or another ship, the lower one the ship's hold. Market is the live shop, but Hold is read anew
// from the ship's save string at each call, so a change to it counts only once it is written back.
class Trading : public InTheBase {
 protected:
  enum List { kUpper, kLower };

  // A foreign station that has just these wares, with a spread of 5 percent.
  void OpenMarket(const std::vector<eShip>& ships, const std::map<eWare, int>& stock) {
    docked::Begin(game, ships, [] {
      Station()->SetNation(eNation::concordia);
      // The modules decide what is wanted here: the electronic factory needs chemicals and makes
      // electronic parts, and nothing needs uranium. The prices in the tests rest on that.
      Station()->ships = {{eShip::station_A_landing_hangar, 1, 0}, {eShip::station_A_electronic, 1, 0}};
      Reputation::Set(eNation::concordia, 80);
    });
    // The first visit lets the shop take its own stock for this hour. Only then is that replaced,
    // and the second visit, in the same hour, lists the new stock as it is. Without the first
    // visit the shop could still fill itself over the test's numbers.
    Tap({"Trade"});
    Back();
    Market().warehouse = {};
    for (const auto& [ware, amount] : stock) Market().Set(ware, amount);
    Tap({"Trade"});
  }
  void Choose(List list, eWare ware) {
    for (const WareTag* tag : SceneObject::FindAll<WareTag>()) {
      // A ware can be in both lists under the same name, so the height of its tag tells them
      // apart: above zero is the upper list.
      if (tag->Object().GetName() != engine::NameOf(ware) || (tag->Place().Position().y > 0) != (list == kUpper))
        continue;
      Vec2 pixel;
      ASSERT_TRUE(game.PixelOf(tag->Object(), pixel));
      game.TapAt(pixel);
      return game.StepSeconds(0.4);
    }
    FAIL() << "not listed: " << engine::NameOf(ware);
  }
  static Shop& Market() { return *ShopManager::GetShop(Player::GetDockFleetID()); }
  static Shop Hold(size_t ship) { return {Player::planes[ship]->cargoSaveString, true}; }
};

TEST_F(Trading, KeepsThePadOnTheDeal) {
  OpenMarket({eShip::P_trasporter_A}, {{eWare::uranium, 10}});
  // Each press waits first, so that the deal before it is done and the selection has settled.
  const auto confirm = [this](int times) {
    for (int i = 0; i < times; ++i) {
      game.StepSeconds(0.4);
      game.PressPad(engine::PadElement::south);
    }
    game.Step(2);
  };
  ASSERT_TRUE(ChooseByPad(game, "uranium"));
  confirm(3);
  // Three presses take 10 down to 7 without choosing again, so the pad has stayed on the deal. Two
  // reverse deals then give 9.
  EXPECT_EQ(Market().GetNum(eWare::uranium), 7);
  ASSERT_TRUE(SelectByPad(game, "Reverse deal"));
  confirm(2);
  EXPECT_EQ(Market().GetNum(eWare::uranium), 9);
}

TEST_F(Trading, PricesEachUnitByTheStockBeforeIt) {
  OpenMarket({eShip::P_trasporter_A}, {{eWare::uranium, 10}, {eWare::chemicals, 1}});
  Choose(kUpper, eWare::uranium);
  // The price rises as the stock falls: 105 with 10 units there, 107 with 9. The text must name
  // the price before the tap that pays it.
  for (const int price : {105, 107}) {
    EXPECT_TRUE(game.Shows(fmt::format("for {}c", price)));
    EXPECT_EQ(CostOf({"Deal"}), price);
  }
  EXPECT_EQ(CostOf({"Reverse deal"}), -1);  // no factory here needs it
  EXPECT_TRUE(game.Shows("Nobody needs it here"));

  Choose(kUpper, eWare::chemicals);
  // The spread is cut to whole credits: 112 * 105 / 100 is 117, not 117.6.
  EXPECT_EQ(CostOf({"Deal"}), 112 * 105 / 100);
  EXPECT_FALSE(game.Find("Deal"));  // that was the last one
  Choose(kLower, eWare::chemicals);
  EXPECT_EQ(Reputation::Get(eNation::concordia), 80);
  // CostOf is negative when credits come in. The unit bought for 117 brings 112, so the way there
  // and back costs 5.
  EXPECT_EQ(CostOf({"Deal"}), -112);
  // Units count in either direction: two uranium bought, one given back, one of chemicals bought
  // and one sold make five.
  EXPECT_EQ(Reputation::Get(eNation::concordia), 81);  // for every fifth unit

  Back();
  docked::Enter(game);
  EXPECT_EQ(GoldManager::Get(), 5000 - 105 - 107 + 1 - 117 + 112);
  EXPECT_EQ(Hold(0).GetNum(eWare::uranium), 1);
  EXPECT_EQ(Hold(0).GetAllWaresNum(), 1);
}

TEST_F(Trading, ACircleOfDealsEarnsNothing) {
  OpenMarket({eShip::P_trasporter_A}, {{eWare::ship_parts, 12}});
  // Set after OpenMarket, which would put it back to 80. With so small a spread, rounding unit by
  // unit could most easily turn into a gain.
  Reputation::Set(eNation::concordia, 100);  // friends pay one percent more than they get
  docked::Enter(game);
  Tap({"Trade"});
  Choose(kUpper, eWare::ship_parts);
  const int bought = CostOf({"Deal", "Deal", "Deal", "Deal", "Deal", "Deal"});
  Choose(kLower, eWare::ship_parts);
  // The second sum is negative, so the total is what the circle has cost. Zero is allowed, a
  // profit is not.
  EXPECT_GE(bought + CostOf({"Deal", "Deal", "Deal", "Deal", "Deal", "Deal"}), 0);
}

TEST_F(Trading, MovesTheStoryOnWhenTheScreenCloses) {
  OpenMarket({eShip::P_trasporter_A}, {{eWare::water, 10}});
  const auto poorer = std::make_shared<LogicCondition>();
  // The player starts with 5000 credits, so the first purchase already fulfils "less than 5000".
  // The node has no actions left, and isActive alone tells whether it has been passed.
  poorer->condition = LogicCondition::eCondition::gold;
  poorer->comparer = LogicCondition::Comparer::Less;
  poorer->id = "5000";
  LogicNode& node = *LogicManager::GetNodes().front();
  node.conditions = {poorer};
  node.actions.clear();
  node.isActive = true;
  Choose(kUpper, eWare::water);
  Tap({"Deal"});
  EXPECT_TRUE(node.isActive);
  Back();
  EXPECT_FALSE(node.isActive);
}

TEST_F(Trading, SaysWhyAUnitIsRefused) {
  OpenMarket({eShip::P_trasporter_A}, {{eWare::water, 50}});
  // One credit less than a unit of water costs.
  docked::SetCredits(15);
  Choose(kUpper, eWare::water);
  Tap({"Deal"});
  Hear("not have enough credits");
  EXPECT_EQ(Market().GetNum(eWare::water), 50);

  docked::SetCredits(1000);
  const int capacity = std::stoi(Hold(0).fleetIDorMaxCapacity);
  // Runs once more than the hold has room for, so the last tap is the one refused. The credits
  // below show that it was not charged: 16 for each unit that fitted, and no more.
  for (int unit = 0; unit <= capacity; ++unit) Tap({"Deal"});
  Hear("cargo bay is full");
  EXPECT_EQ(Hold(0).GetNum(eWare::water), capacity);
  EXPECT_EQ(GoldManager::Get(), 1000 - 16 * capacity);
}

TEST_F(Trading, AHeldDealEmptiesTheHoldWareByWare) {
  OpenMarket({eShip::P_trasporter_A}, {});
  // The window is closed while the hold is changed, so that it reads the new contents when it
  // opens again.
  Back();
  Shop hold = Hold(0);
  for (const auto& [ware, amount] : {std::pair(eWare::weapons, 4), {eWare::water, 3}, {eWare::oxygen, 2}})
    hold.Add(ware, amount);
  Player::planes[0]->cargoSaveString = hold.GetSaveString();
  Tap({"Trade"});
  Choose(kLower, eWare::weapons);
  // One long press repeats the deal until the ware is gone and then stops, even though the next
  // ware is selected by then. A new press is needed to go on with water, and another one for
  // oxygen.
  game.Press("Deal", 4);
  EXPECT_EQ(Hold(0).GetNum(eWare::weapons), 0);
  EXPECT_EQ(Hold(0).GetNum(eWare::water), 3) << "nobody sells what they have not seen";
  game.PressPad(engine::PadElement::south);  // wakes the pad, and sells the first one
  game.StepSeconds(0.4);
  game.PressPad(engine::PadElement::south, 4);
  EXPECT_EQ(Hold(0).GetNum(eWare::water), 0);
  EXPECT_EQ(Hold(0).GetNum(eWare::oxygen), 2);
  game.StepSeconds(0.4);
  game.Press("Deal", 4);
  EXPECT_FALSE(game.Find("Deal"));
  // 4 weapons, 3 water and 2 oxygen have all arrived.
  EXPECT_EQ(Market().GetAllWaresNum(), 9);
}

TEST_F(Trading, MovesWaresBetweenOwnShipsForNothing) {
  OpenMarket({eShip::P_trasporter_A, eShip::P_trasporter_B}, {{eWare::water, 50}});
  Choose(kUpper, eWare::water);
  // Two units go into the first ship, then the upper list changes from the station to the second
  // ship. The next deal therefore moves a unit between the holds and costs nothing.
  Tap({"Deal", "Deal", "Next upper stock"});
  Choose(kLower, eWare::water);
  EXPECT_EQ(CostOf({"Deal"}), 0);
  EXPECT_EQ(Hold(0).GetNum(eWare::water), 1);
  EXPECT_EQ(Hold(1).GetNum(eWare::water), 1);

  Back();
  Player::RemoveShip(Player::planes[1]);  // the upper list showed it
  Tap({"Trade"});
  Choose(kLower, eWare::water);
  // With that ship gone the upper list must be the station's again, which shows in the 16 credits
  // paid for the unit.
  EXPECT_EQ(CostOf({"Deal"}), -16);
}

TEST_F(Trading, NoOrderOfTapsMakesOrLosesWares) {
  std::map<eWare, int> stock;
  for (int ware = 0; ware < int(eWare::num); ++ware) stock[eWare(ware)] = 2;
  OpenMarket({eShip::P_trasporter_A, eShip::P_trasporter_B}, stock);
  // A fixed seed gives the same taps in each run, so a failure can be repeated by its tap number.
  engine::Random::Seed(3);
  int deals = 0;
  for (int tap = 0; tap < 200; ++tap) {
    const int credits = GoldManager::Get(), offered = Market().GetAllWaresNum();
    // Taken before the tap, because the deal changes the price on the screen to that of the next
    // unit.
    const std::vector<std::string> shown = game.Texts();
    Vec2 pixel(engine::Random::Int(60, 840), engine::Random::Int(60, 620));  // anywhere in the lists
    const SceneObject* const button = game.Find(engine::Random::Int(0, 2) ? "Deal" : "Reverse deal");
    // Three taps of four go to a button if it is there; the fourth stays at its random spot, which
    // changes the chosen ware or list.
    if (button && tap % 4 > 0) game.PixelOf(*button, pixel);
    game.TapAt(pixel);
    game.StepSeconds(0.2);
    if (Dialogue::IsVisible()) docked::CloseDialogues(game);

    const int paid = credits - GoldManager::Get(), bought = offered - Market().GetAllWaresNum();
    // The right side is the sign of the payment: 1 if credits went out, -1 if they came in, 0 if
    // neither. So a tap deals with one unit of the station's at most, and none moves unpaid.
    ASSERT_EQ(bought, (paid > 0) - (paid < 0)) << tap;
    if (paid == 0) continue;
    ++deals;
    ASSERT_THAT(shown, testing::Contains(fmt::format("for {}c", std::abs(paid)))) << tap;
  }
  // Guards the test itself: taps that hit nothing would fulfil all the other checks.
  EXPECT_GT(deals, 20);
  for (const auto& [ware, amount] : stock)
    EXPECT_EQ(Market().GetNum(ware) + Hold(0).GetNum(ware) + Hold(1).GetNum(ware), amount) << engine::NameOf(ware);
}

TEST_F(Trading, WhatAStoryOrAGateTakesMeanwhileIsGone) {
  OpenMarket({eShip::P_trasporter_A}, {{eWare::water, 50}, {eWare::ship_parts, 1}});
  Choose(kUpper, eWare::ship_parts);
  Tap({"Deal"});
  // Takes the part out of the hold while the window is open. The next deal must not write back
  // what the window knew before, so only the water is left.
  PlayerCargoHelper::RemoveWare(eWare::ship_parts, 1);
  game.Step(2);
  Choose(kUpper, eWare::water);
  Tap({"Deal"});
  EXPECT_EQ(Hold(0).GetAllWaresNum(), 1);
}

TEST_F(Trading, FindsTheStockAsItWasLeftUntilTimePasses) {
  OpenMarket({eShip::P_trasporter_A}, {});
  Back();
  WarehouseWindow::AddWareOnOpen(eWare::weapons);
  Tap({"Trade"});
  const int forAJob = Market().GetNum(eWare::weapons);
  EXPECT_THAT(forAJob, testing::AllOf(testing::Ge(4), testing::Le(11)));
  docked::Enter(game);
  Tap({"Trade"});
  // The total equals the weapons alone, so within the same hour the shop neither fills up with
  // other wares nor adds those for the job twice.
  EXPECT_EQ(Market().GetAllWaresNum(), forAJob);

  Back();
  Player::PassTime(1);
  Tap({"Trade"});
  EXPECT_GE(Market().GetNum(eWare::electronic_parts), 16);  // made here
  EXPECT_LE(Market().GetNum(eWare::chemicals), 4);          // needed here
  EXPECT_EQ(Market().GetNum(eWare::uranium), 0);            // sold only where it is mined
}

TEST_F(Trading, ANewGameFindsNothingOfTheLastOnesStock) {
  OpenMarket({eShip::P_trasporter_A}, {{eWare::uranium, 40}});
  for (const int hour : {1, 0}) {  // it is 0 until a story gives a ship
    docked::Begin(game, {eShip::P_trasporter_A}, [hour] {
      Station()->SetNation(eNation::concordia);
      Station()->ships = {{eShip::station_A_landing_hangar, 1, 0}};
      Player::time = hour;
    });
    Tap({"Trade"});
    EXPECT_EQ(Market().GetNum(eWare::uranium), 0) << hour;
    // Gives the next round's new game a stock that it must not find; 40 units from OpenMarket do
    // so for the first round.
    Market().Set(eWare::uranium, 40);
  }
}

TEST_F(Trading, CargoIsListedInFlight) {
  OpenMarket({eShip::P_trasporter_A}, {{eWare::water, 50}});
  Choose(kUpper, eWare::water);
  Tap({"Deal", "Deal"});
  Back();
  TakeOff();
  game.StepSeconds(3);
  docked::CloseDialogues(game);
  Tap({"hud/ships", "Cargo"});
  Hear("2x Water");
}

}  // namespace
}  // namespace game
