// One career through the screens of the base, with a restart after each step: from the first trade to a station that
// produces. To look at it: PICTURES=/tmp game_tests --gtest_filter='Career.*'
#include "ScreenLook.h"
#include "base/Random.h"
#include "combat/weapons/Weapons.h"
#include "core/ErrorsOf.h"
#include "core/testers/TestingHelper.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/paint/ColorButton.h"
#include "economy/paint/PlaneColorSetup.h"
#include "economy/stations/StationsForSell.h"
#include "economy/trade/GoldManager.h"
#include "economy/trade/ShopManager.h"
#include "economy/trade/Ware.h"
#include "economy/trade/WareTag.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/MeshRenderer.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/JobWorld.h"
#include "state/nations/Reputation.h"
#include "state/player/PlayerShip.h"

namespace game {
namespace {

// Each step below is a method that leaves the player where the next one picks up: docked, with
// money, a ship and a station. They share one JobWorld and cannot be reordered freely.
class Career : public testing::Test {
 protected:
  Career() {
    ScreenLook::PrepareForPictures(1280, 720);
    world = std::make_unique<JobWorld>();
    // Offers and stocks are drawn by chance; a fixed seed makes each run draw the same.
    engine::Random::Seed(7);
    // Mine gets all that the later steps use: a shipyard, a ship to buy and a price as a station
    // for sale. The 10000 credits have to cover the purchases on top of what trade and job bring
    // in.
    FleetManager::GetFleetByID("Mine")->AddShips(eShip::station_A_shipyard, 1, 0);
    ShopManager::AddShipShop("Mine")->AddShip(ePlayerShip::P_fighter_B);
    StationsForSell::Add("Mine", 4000);
    GoldManager::Add(10000);
  }

  void Tap(std::initializer_list<const char*> controls) {
    for (const char* control : controls) {
      // A failed ASSERT leaves just this helper, not the step that called it. The test's
      // ASSERT_NO_FATAL_FAILURE then stops the career after that step.
      ASSERT_TRUE(world->game.Tap(control)) << control << testing::PrintToString(world->game.Texts());
      world->game.StepSeconds(0.3);
    }
  }
  // For controls without a text to find them by, such as colours and ware tags: taps the pixel
  // where they are drawn.
  void Tap(const Component& control) {
    Vec2 pixel;
    ASSERT_TRUE(world->game.PixelOf(control.Object(), pixel));
    world->game.TapAt(pixel);
    world->game.StepSeconds(0.3);
  }
  void Listen() {
    world->Read();
    world->game.StepSeconds(0.5);
  }
  void Back() {
    world->game.PressKey(engine::Key::escape);
    world->game.StepSeconds(0.3);
  }
  void Dock(const char* station) {
    world->Dock(station);
    Listen();
  }
  // Nothing that was paid for may come back, or get lost.
  void Restart() {
    // Open dialogues are read before the credits are counted, so nothing they pay or take falls
    // between the count and the restart.
    Listen();
    const int credits = GoldManager::Get();
    world->Restart();
    Listen();
    EXPECT_EQ(GoldManager::Get(), credits);
  }

  void TradeAtAProfit() {
    const int before = GoldManager::Get();
    Dock("Home");
    Tap({"Trade"});
    const std::vector<WareTag*> offers = SceneObject::FindAll<WareTag>();
    const auto wareOf = [](const WareTag* tag) { return *engine::EnumByName<eWare>(tag->Object().GetName()); };
    // A ware that needs no demand, since Mine might refuse the others.
    const auto offer = std::ranges::find_if(offers, [&](WareTag* tag) { return !Ware::NeedDemandToSell(wareOf(tag)); });
    ASSERT_NE(offer, offers.end());
    const eWare ware = wareOf(*offer);
    // Station and hold are shown in two halves of the screen, so a ware can have a tag in each.
    // The side tells them apart.
    const auto isAbove = [](const WareTag* tag) { return tag->Place().Position().y > 0; };
    const bool isStationAbove = isAbove(*offer);
    // A full stock here and an empty one at Mine make the profit certain, as prices fall with
    // stock: uranium costs 100 with ten in stock and 125 with none.
    ShopManager::GetShop("Home")->Set(ware, 20);  // stocks are drawn by chance
    Tap(**offer);
    Tap({"Deal", "Deal"});
    ScreenLook::Look("career trade");
    ASSERT_LT(GoldManager::Get(), before);

    Dock("Mine");
    Tap({"Trade"});
    ShopManager::GetShop("Mine")->Set(ware, 0);
    for (WareTag* tag : SceneObject::FindAll<WareTag>()) {
      // What was bought now lies in the hold, so the tag wanted is the one on the side opposite to
      // the station's.
      if (wareOf(tag) != ware || isAbove(tag) == isStationAbove) continue;
      Tap(*tag);
      break;
    }
    Tap({"Deal", "Deal"});
    Back();
    EXPECT_GT(GoldManager::Get(), before);
  }

  void WinAJob() {
    // Makes the offered job one of fighting, which DestroyEnemies can finish.
    SceneObject::Create("Tester").Add<TestingHelper>().forceQuest = QType::eliminate;
    Dock("Home");
    const int before = GoldManager::Get();
    Tap({"Jobs", "Offer", "Accept"});
    Listen();
    Tap({"Undock", "Yes"});
    ASSERT_TRUE(world->game.StepUntil([] { return PlayerSquadron::GetPlaneBody(); }));
    // The world's own restart, as this one happens in flight: the job has to survive it and still
    // be won.
    world->Restart();
    world->JumpToObjective();
    world->DestroyEnemies();
    Listen();
    world->Wait();
    EXPECT_FALSE(Quest::IsQuestActive());
    EXPECT_GT(GoldManager::Get(), before);
  }

  void FitOut() {
    Reputation::Set(eNation::syndicate, 1);  // its friends are repaired for nothing
    Player::GetDefaultPlane()->HP = 40;      // the job was won without a scratch
    Dock("Mine");
    Tap({"Repair", "Yes"});
    Listen();
    Tap({"Upgrades", "Upgrade shield"});
    Back();
    Tap({"Equip", "Change", "214c"});
    // All three purchases are checked after the restart, so they are read from the save and not
    // from the screens that made them.
    Restart();
    EXPECT_FALSE(PlayerShipsInBase::playerPlane->IsDamaged());
    EXPECT_EQ(PlayerShipsInBase::playerPlane->GetUpgrade(eShipParam::shield), 1);
    EXPECT_TRUE(PlayerShipsInBase::planeBody->weapons->Has(eCannonType::rocket_sm));
  }

  void BuyAndPaintAShip() {
    // Still docked at Mine, where the constructor put the ship for sale.
    Tap({"Ships", "Buy", "Yes"});
    Listen();
    Tap({"Paint"});
    Tap(*SceneObject::FindAll<ColorButton>().at(5));
    ScreenLook::Look("career paint");
    Tap({"Decal place 1"});
    Tap(*SceneObject::FindAll<ColorButton>().at(3));
    ScreenLook::Look("career decal");
    Back();
    Restart();
    const PlayerShipPtr bought = Player::GetPlayerPlane("P_fighter_B");
    ASSERT_TRUE(bought && bought->colorSetup);
    // 0 stands for no decal, so anything above it shows that the tap on the place and the tap on
    // the picture both counted.
    EXPECT_GT(bought->colorSetup->decals[0], 0);
    PlayerShipsInBase::LoadPlane(bought);
    world->game.Step(3);
    // Looks at the material of the ship as drawn, to show that the saved paint also reaches the
    // model.
    const Color seen =
        PlayerShipsInBase::currentShip->FindBelow("_HiRes")->Get<MeshRenderer>()->GetMaterial()->GetColor("_Color1");
    EXPECT_NEAR(seen.r, bought->colorSetup->colors[0].r, 0.01);
  }

  void OwnAStation() {
    const int before = GoldManager::Get();
    Tap({"Station", "Buy station", "Yes"});
    Restart();
    // 4000 is the price the constructor set for Mine.
    EXPECT_EQ(GoldManager::Get(), before - 4000);
    ASSERT_TRUE(Player::IsDockedOnPlayerFleet());

    // The farm uses up all ten parts, which the count of 0 after the restart confirms. The water
    // is for the farm to work with.
    ShopManager::AddShop("Mine")->Set(eWare::ship_parts, 10);  // as if hauled there
    ShopManager::AddShop("Mine")->Set(eWare::water, 6);
    Tap({"Station", "Build", "Farm"});
    ScreenLook::Look("career station");
    Tap({"Build module"});
    Restart();
    EXPECT_EQ(ShopManager::GetShop("Mine")->GetNum(eWare::ship_parts), 0);
    // Counted after the farm stands and before leaving, so what it made at once does not mix with
    // the two made during the trip.
    const int food = ShopManager::GetShop("Mine")->GetNum(eWare::nutrients);
    world->Undock();
    world->Jump("Home", 24);
    Dock("Mine");
    EXPECT_EQ(ShopManager::GetShop("Mine")->GetNum(eWare::nutrients), food + 2);
  }

  std::unique_ptr<JobWorld> world;
};

TEST_F(Career, LeadsFromTheFirstTradeToAStationThatProduces) {
  ASSERT_NO_FATAL_FAILURE(TradeAtAProfit());
  ASSERT_NO_FATAL_FAILURE(WinAJob());
  ASSERT_NO_FATAL_FAILURE(FitOut());
  ASSERT_NO_FATAL_FAILURE(BuyAndPaintAShip());
  ASSERT_NO_FATAL_FAILURE(OwnAStation());
  // Errors are looked at last, so one from any of the steps fails the career.
  EXPECT_THAT(ErrorsOf(world->game), testing::IsEmpty());
}

}  // namespace
}  // namespace game
