/*
 * Pins down small rules of the economy by exact values: prices, the text forms of holds, paint and
 * the quest log, the shared shop and the names drawn from numbers. The tests need no scene and no
 * game loop; they call the classes directly. Several expected strings are save formats, so a
 * change that breaks them would also misread saved games.
 */
#include "economy/paint/PlaneColorSetup.h"
#include "economy/trade/ShopManager.h"
#include "economy/trade/Ware.h"
#include "quests/jobs/RandomNames.h"
#include "quests/story/QuestLog.h"

namespace game {
namespace {

TEST(Ware, GetsCheaperWhereMoreIsInStock) {
  struct Case {
    eWare ware;
    int stock, price;
  };
  // Uranium keeps its top price of 125 up to two in stock, costs 100 at ten and does not fall
  // below 80 even at 500.
  for (const Case& c : {Case{eWare::uranium, 0, 125},
                        {eWare::uranium, 2, 125},
                        {eWare::uranium, 3, 121},
                        {eWare::uranium, 10, 100},
                        {eWare::uranium, 15, 88},
                        {eWare::uranium, 500, 80},
                        {eWare::ship_parts, 0, 412},
                        {eWare::ship_parts, 20, 264},
                        {eWare::oxygen, 99, 12}})
    EXPECT_EQ(Ware::GetPrice(c.ware, c.stock), c.price) << engine::NameOf(c.ware) << " " << c.stock;
}

TEST(Shop, ReadsTheHoldOfAShip) {
  struct Case {
    const char* text;
    int water, uranium;
  };
  // The first field is the capacity, then comes one amount for each ware in the order of eWare: 3
  // is water at index 1 and 5 is uranium at index 4. Wares beyond the end of the text count as 0.
  for (const Case& c :
       {Case{"20@0@3@0@0@5@0@0@0@0@0@0@0@0@0@0@", 3, 5}, {"20@0@3@", 3, 0}, {"20", 0, 0}, {"20@5", 0, 0}}) {
    const Shop hold(c.text, true);
    EXPECT_EQ(hold.GetNum(eWare::water), c.water) << c.text;
    EXPECT_EQ(hold.GetNum(eWare::uranium), c.uranium) << c.text;
    EXPECT_EQ(hold.fleetIDorMaxCapacity, "20");
  }
}

TEST(Shop, StationsWithoutAShopShareOneThatIsNeverSaved) {
  ShopManager::GetShop("x")->Add(eWare::water, 7);
  const ShopPtr shared = ShopManager::GetShop("y");
  // The shared shop takes on the name of whoever asked last, but keeps its stock: the 7 put in
  // under "x" are found under "y".
  EXPECT_EQ(shared->fleetIDorMaxCapacity, "y");
  EXPECT_EQ(shared->GetNum(eWare::water), 7);
  EXPECT_EQ(ShopManager::GetSaveString(), "0|0|");
  const ShopPtr own = ShopManager::AddShop("x");
  EXPECT_EQ(ShopManager::GetShop("x"), own);
  // Taking more than there is leaves 0, not a debt.
  own->Add(eWare::water, -50);
  EXPECT_EQ(own->GetNum(eWare::water), 0);
}

TEST(PlaneColorSetup, KeepsPaintAsText) {
  const std::string saved = "4,0,3,0,0,4,FF7F00FF,FFFFFFFF,336699FF,FFFFFFFF,";
  PlaneColorSetup setup;
  setup.decals = {0, 3, 0, 0};
  setup.colors = {{1, 0.5f, 0, 1}, {1, 1, 1, 1}, {0.2f, 0.4f, 0.6f, 1}, {7, 1, 1, 1}};
  // Each list is preceded by its count. Channels are cut to whole bytes, so 0.5 becomes 7F, and 7
  // is held at FF.
  EXPECT_EQ(setup.GetSaveString(), saved);
  PlaneColorSetup read;
  read.LoadFromString(saved);
  EXPECT_EQ(read.GetSaveString(), saved);
  // Empty lists leave the paint as it was.
  read.LoadFromString("0,0,");
  EXPECT_EQ(read.GetSaveString(), saved);
  // Lower case digits are read as 0, so just the blue pair counts.
  EXPECT_EQ(PlaneColorSetup::Hex2RGBA("ff00FFff"), (engine::Color{0, 0, 1, 0}));
}

TEST(QuestLog, RefusesWhatWouldBreakTheSave) {
  QuestLog::Add("Q1", "Dock");
  QuestLog::Add("Q1", "Dock again");
  QuestLog::Add("Q2", "a;b");
  QuestLog::Add("Q|3", "a");
  QuestLog::Add("Q0", "Fly");
  // The second Q1 does not replace the first. Semicolons and bars are refused, in the text as well
  // as in the name, and the rest keep the order in which they were added.
  EXPECT_EQ(QuestLog::GetSaveString(), "Q1|Dock|Q0|Fly|");
  QuestLog::Remove("Q1");
  EXPECT_EQ(QuestLog::GetSaveString(), "Q0|Fly|");
}

TEST(RandomNames, ANumberAlwaysGivesTheSameName) {
  EXPECT_EQ(RandomNames::GetShipName(61), "Stella Prime");
  EXPECT_EQ(RandomNames::GetShipName(427), "Stella Prime Q");
  EXPECT_EQ(RandomNames::GetShipName(792), "Amun Ra B");
  EXPECT_EQ(RandomNames::GetStationName(77), "Spectacle Q");
  EXPECT_EQ(RandomNames::GetStationName(1014), "Alfa colony");
}

}  // namespace
}  // namespace game
