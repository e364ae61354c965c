// Ship care as a player does it: what is paid, what is refused, and what the ship has afterwards.
#include "app/App.h"
#include "audio/AudioSource.h"
#include "combat/hulls/CargoHold.h"
#include "combat/weapons/Weapons.h"
#include "core/screens/BaseMenu.h"
#include "economy/InTheBase.h"
#include "economy/screens/hangar/CannonTag.h"
#include "economy/screens/hangar/PlaneTagBase.h"
#include "economy/trade/Shop.h"
#include "economy/trade/ShopManager.h"
#include "logic/campaigns/Campaign.h"
#include "state/nations/Reputation.h"
#include "state/player/PlayerCargoHelper.h"
#include "state/player/Skills.h"
#include "ui/common/MUI_Sound.h"
#include "ui/game/ClickGameExit.h"
#include "ui/game/Message.h"

namespace game {
namespace {

// A test docks through docked::Begin, whose lambda sets up ships, station and credits, and then
// works the base by the labels of its controls. The outcome is read in three places: credits
// through CostOf, the ship's record through Shown() or Player::planes, and the ship in flight
// through TakeOff(). Where docked::Enter comes before the checks, the result must also outlast
// entering the base again.
class Hangar : public InTheBase {
 protected:
  // The missile types get as many entries as missing, each -1, and just the last becomes
  // small_rocket if shots are missing there: {0, 0, 6} gives -1, -1, small_rocket, while {0, 0, 0}
  // stays at -1. So a launcher that matters to a test comes last, and missing must not be empty,
  // since back() needs an element.
  static void Arm(PlayerShip& ship, const char* mounts, const std::vector<int>& missing) {
    ship.hardPointSaveString = mounts;
    ship.missingAmmo = missing;
    ship.missileType.emplace(missing.size(), -1);  // as the weapons come
    if (missing.back() > 0) ship.missileType->back() = int(eMissile::small_rocket);
  }
};

// Two ships are here and a third is at SS1, with the same wear on all three. The prices cover the
// two that are here: 2 x 10 HP for 40, so 2 credits a point.
TEST_F(Hangar, ServesAllShipsHereForThePriceShown) {
  docked::Begin(game, {eShip::P_interceptor_A, eShip::P_fighter_B}, [] {
    Player::AddShipToStation(eShip::P_fighter_A, "SS1");
    for (const PlayerShipPtr& ship : Player::planes) {
      ship->HP -= 10;
      ship->missingFuel = 60;
      Arm(*ship, "1@2@", {0, 0, 6});
    }
  });
  Station()->SetNation(eNation::player);
  PlayerShipsInBase::RefreshPlayerPlane();
  EXPECT_EQ(CostOf({"Repair", "No"}), 0);
  for (const auto& [service, price] : {std::pair("Repair", 40), {"Refuel", 12}, {"Rearm", 16}}) {
    EXPECT_TRUE(game.Shows(fmt::format("{}c", price))) << service;
    // Counted by hand instead of with CostOf, which closes dialogues and would hide one left open
    // after the Yes.
    const int before = GoldManager::Get();
    Tap({service});
    EXPECT_TRUE(game.Shows(fmt::format("for {}c?", price))) << service;
    Tap({"Yes"});
    EXPECT_TRUE(Message::IsVisible() && !Dialogue::IsVisible()) << "the mechanic's last words need no answer";
    EXPECT_EQ(before - GoldManager::Get(), price);
    EXPECT_EQ(CostOf({service}), 0);
  }
  docked::Enter(game);
  EXPECT_EQ(GoldManager::Get(), 5000 - 68);
  for (const PlayerShipPtr& ship : Player::planes) {
    const bool isElsewhere = ship->dockFleetID == "SS1";
    EXPECT_EQ(ship->IsDamaged(), isElsewhere);
    EXPECT_EQ(ship->NeedRefuel(), isElsewhere);
    EXPECT_EQ(ship->NeedReload(), isElsewhere);
  }
}

// What the player can't pay is lent and charged a second time. With 30 credits and a repair for
// 100, 70 is lacking, so 170 goes and the balance is -140. After that the whole 18 for fuel is
// lacking and counts twice.
TEST_F(Hangar, LendsToThePennilessAndCountsItTwice) {
  docked::Begin(game, {eShip::P_interceptor_A}, [] {
    Station()->SetNation(eNation::player);
    Player::planes[0]->HP = Player::planes[0]->GetMaxHP() - 50;
    Player::planes[0]->missingFuel = 199;
    docked::SetCredits(30);
  });
  Tap({"Undock"});
  Hear("Frostwren");
  EXPECT_EQ(CostOf({"Repair"}), 0);
  EXPECT_EQ(CostOf({"Upgrades", "Repair", "No"}), 0);
  EXPECT_EQ(CostOf({"Repair", "Yes"}), 100 + 70);
  EXPECT_EQ(CostOf({"Refuel", "Yes"}), 2 * 18);
  Back();
  const PlayerShip& flown = *TakeOff().GetPlayerPlane();
  EXPECT_EQ(flown.HP, flown.GetMaxHP());
}

// The price is 33 and the player has 18, so the mechanic lends 15 and counts it twice: 48 goes,
// and -30 is left.
TEST_F(Hangar, NobodyIsStuckWithoutFuelAndMoney) {
  docked::Begin(game, {eShip::P_interceptor_A, eShip::P_fighter_B}, [] {
    Station()->SetNation(eNation::transport);
    for (const PlayerShipPtr& ship : Player::planes) ship->missingFuel = 199;
    Player::planes[1]->state = 0;  // parked: the mechanic leaves it out
    docked::SetCredits(18);
  });
  EXPECT_EQ(CostOf({"Undock", "No"}), 0);
  Tap({"Undock"});
  EXPECT_TRUE(game.Shows("Frostwren") && game.Shows("15c short"));
  EXPECT_EQ(CostOf({"Yes"}), 33 + 15);
  EXPECT_EQ(Player::planes[1]->missingFuel, 199);
  // The parked ship still lacks its fuel, and the service tapped by hand does take it in. At -30
  // credits the full 33 is borrowed, hence 66.
  EXPECT_EQ(CostOf({"Refuel", "Yes"}), 2 * 33);
  TakeOff();
}

TEST_F(Hangar, ADoubleTapBuysOnce) {
  docked::Begin(game, {eShip::P_interceptor_A}, [] { Player::planes[0]->HP -= 10; });
  Tap({"Upgrades"});
  // game.Tap is used directly, since the fixture's Tap lets 0.4 seconds pass after each control
  // and so can't make a hasty pair. The first tap of a pair must count and the second must not,
  // even where it would hit a different button.
  for (const auto& [first, second] : {std::pair("Upgrade shield", "Upgrade shield"), {"Repair", "Upgrade HP"}}) {
    game.Tap(first);
    game.Tap(second);  // which is in the same place
  }
  EXPECT_EQ(Shown().GetUpgrade(eShipParam::shield), 1);
  EXPECT_EQ(Shown().GetUpgrade(eShipParam::HP), 0);
  EXPECT_FALSE(Shown().IsDamaged());
  game.StepSeconds(0.5);
  Tap({"Upgrade shield"});
  EXPECT_EQ(Shown().GetUpgrade(eShipParam::shield), 2);
}

TEST_F(Hangar, UpgradesActInTheNextFlight) {
  docked::Begin(game, {eShip::P_interceptor_A}, [] { Arm(*Player::planes[0], "1@0@", {0, 0, 0}); });
  const int ionShots = PlayerShipsInBase::planeBody->weapons->GetCannon(2)->maxAmmo;
  const int hitPoints = Player::planes[0]->HP;
  Tap({"Upgrades"});
  for (const int price : {80, 150, 250}) EXPECT_EQ(CostOf({"Upgrade speed_battle"}), price);
  EXPECT_FALSE(game.Find("Upgrade speed_battle"));
  EXPECT_TRUE(game.Shows("Max"));
  EXPECT_EQ(CostOf({"Upgrade HP", "Upgrade ion"}), 150 + 20);

  // Two different refusals: first the money is short, then there are 1000 credits but no shipyard,
  // so the second can't be for lack of money.
  docked::SetCredits(10);
  EXPECT_EQ(CostOf({"Upgrade shield"}), 0);
  docked::SetCredits(1000);
  std::erase_if(Station()->ships,
                [](const Fleet::sShip& module) { return engine::NameOf(module.shipID).ends_with("shipyard"); });
  Tap({"Upgrade shield"});
  Hear("shipyard");
  EXPECT_EQ(Shown().GetUpgrade(eShipParam::shield), 0);
  Back();
  const PlaneBody& flown = TakeOff();
  EXPECT_EQ(flown.maxSpeed, 150);
  // HP itself has risen by 20, not only its maximum: the added points come filled.
  EXPECT_EQ(flown.GetPlayerPlane()->HP, hitPoints + 20);
  EXPECT_EQ(flown.weapons->GetCannon(2)->maxAmmo, ionShots + 4);
}

// Hold and market share the Shop format, whose first field is a station's ID or, for a hold, its
// capacity as text. The upgrade must write the new capacity there, one more than the ship had, and
// leave the wares alone.
TEST_F(Hangar, ALargerHoldIsKnownToTrade) {
  docked::Begin(game, {eShip::P_trasporter_A}, [] {
    Shop hold("1", false);
    hold.Add(eWare::water, 1);
    Player::planes[0]->cargoSaveString = hold.GetSaveString();
  });
  const int capacity = PlayerShipsInBase::currentShip->Get<CargoHold>()->maxCapacity;
  Tap({"Upgrades", "Upgrade cargo"});
  const Shop hold(Shown().cargoSaveString, true);
  EXPECT_EQ(hold.fleetIDorMaxCapacity, std::to_string(capacity + 1));
  EXPECT_EQ(hold.GetNum(eWare::water), 1);
}

// Four weapons become five. The new gun takes index 3 and moves the launcher from 3 to 4, so the
// launcher's type and its 10 missing shots have to move with it, or the gun would get them.
TEST_F(Hangar, MountingLeavesTheOtherMountAndTheCargoAlone) {
  docked::Begin(game, {eShip::P_fighter_D}, [] { Arm(*Player::planes[0], "2@-1@3@", {0, 0, 0, 10}); });
  Tap({"Equip", "Change"});
  EXPECT_TRUE(game.Shows("2x Ion cannon") && game.Shows("410c") && game.Shows("350c") && game.Shows("278c"));
  Shown().cargoSaveString = "7";  // as trade does: in the record only
  game.Step(2);                   // no list changes under the finger
  EXPECT_EQ(CostOf({"250c"}), 250);
  EXPECT_FALSE(game.Shows("410c"));
  EXPECT_EQ(Shown().cargoSaveString, "7");
  Back();
  const Weapons& weapons = *TakeOff().weapons;
  ASSERT_EQ(weapons.GetCannonsCount(), 5);
  EXPECT_EQ(weapons.GetCannon(3)->missileType, eMissile::gun_1);
  EXPECT_EQ(weapons.GetCannon(3)->GetAmmo(), 80);
  EXPECT_EQ(weapons.GetCannon(4)->missileType, eMissile::small_rocket);
  EXPECT_EQ(weapons.GetCannon(4)->GetAmmo(), 6);
}

// The launcher holds 8. With 5 missing, 3 Wasps are left, and refilling costs 5 x 2 = 10. Changing
// to Hornets costs 8 x 4 = 32 less 3 x 2 = 6 for those left, so 26. Changing back would come to 16
// - 32, less than nothing, and costs 5 instead.
TEST_F(Hangar, TakesWhatIsLoadedInPaymentForAmmunition) {
  docked::Begin(game, {eShip::P_interceptor_A}, [] { Arm(*Player::planes[0], "1@2@", {0, 0, 5}); });
  const auto openShop = [this] {
    SceneObject::FindAll<CannonTag>().back()->LoadAmmo();
    game.StepSeconds(0.4);
  };
  Tap({"Equip"});
  openShop();
  EXPECT_TRUE(game.Shows("5x Wasp") && game.Shows("10c"));
  EXPECT_EQ(CostOf({"26c"}), 4 * 8 - 2 * 3);
  EXPECT_TRUE(game.Shows("Hornet") && !game.Shows("Wasp"));
  openShop();
  EXPECT_EQ(CostOf({"5c"}), 5);  // the cheaper kind is never free
  docked::Enter(game);
  const Cannon& launcher = *PlayerShipsInBase::planeBody->weapons->GetCannon(2);
  EXPECT_EQ(launcher.missileType, eMissile::small_rocket);
  EXPECT_EQ(launcher.GetAmmo(), 8);
}

TEST_F(Hangar, BuysAndSellsShips) {
  docked::Begin(game, {eShip::P_trasporter_A}, [] {
    Station()->SetNation(eNation::concordia);
    Reputation::Set(eNation::concordia, 60);
    // The shop's contents are replaced by an empty shop with the same ID, so that the fighter is
    // the only ship for sale.
    const ShipShopPtr shop = ShopManager::AddShipShop(Player::GetDockFleetID());
    *shop = ShipShop(shop->fleetID, false);
    shop->AddShip(ePlayerShip::P_fighter_A);
    shop->SetShipPricePercent(150);
  });
  Tap({"Ships", "Sell ship", "Sell"});
  EXPECT_FALSE(Dialogue::yesNo);  // the last ship stays
  docked::CloseDialogues(game);
  Tap({"Ships for sale"});
  Back();
  EXPECT_EQ(Shown().shipID, eShip::P_trasporter_A);  // looking is not owning

  EXPECT_EQ(CostOf({"Ships", "Buy", "Yes"}), 1500);
  EXPECT_EQ(Shown().shipID, eShip::P_fighter_A);
  EXPECT_EQ(SceneObject::FindAll<PlaneTagBase>().size(), 2u);
  Tap({"Ships", "Ships for sale"});
  Hear("No ships are for sale");
  // The fighter is on show after its purchase, so next turns to the transporter, which is the one
  // to be sold.
  EXPECT_EQ(CostOf({"window/next", "Sell", "No"}), 0);
  EXPECT_EQ(CostOf({"Sell", "Yes", "Yes"}), -800 * 40 / 100);
  docked::Enter(game);
  EXPECT_EQ(Player::GetPlanesCount(), 1);
  EXPECT_THAT(ShopManager::GetShipShop(Player::GetDockFleetID())->GetShips(),
              testing::ElementsAre(ePlayerShip::P_trasporter_A));
}

TEST_F(Hangar, TheShopOpensOnTheBestShipThatThePlayerLacks) {
  docked::Begin(game, {eShip::P_fighter_B}, [] {
    const ShipShopPtr shop = ShopManager::AddShipShop(Player::GetDockFleetID());
    *shop = ShipShop(shop->fleetID, false);
    for (const auto id :
         {ePlayerShip::P_fighter_A, ePlayerShip::P_interceptor_A, ePlayerShip::P_fighter_B, ePlayerShip::P_gunboat_C})
      shop->AddShip(id);
  });
  // The ID is taken while the shop is open, because Back puts the player's own ship on show again.
  const auto opensOn = [this](int credits) {
    docked::SetCredits(credits);
    Tap({"Ships"});
    const eShip shown = Shown().shipID;
    Back();
    return shown;
  };
  EXPECT_EQ(opensOn(10), eShip::P_interceptor_A);  // the cheapest, to save for
  EXPECT_EQ(opensOn(2300), eShip::P_fighter_A);    // not the dearer one that is there already
  EXPECT_EQ(opensOn(30000), eShip::P_gunboat_C);

  docked::SetCredits(10);
  Tap({"Ships", "Buy"});
  EXPECT_FALSE(Dialogue::yesNo);  // nobody asks for what cannot be paid
  Hear("not have enough credits");
}

TEST_F(Hangar, ShowsWhatStoriesJobsAndGatesChange) {
  docked::Begin(game, {eShip::P_trasporter_A}, [] {
    Shop hold("6", false);
    hold.Add(eWare::ship_parts, 3);
    Player::planes[0]->cargoSaveString = hold.GetSaveString();
  });
  EXPECT_TRUE(game.Shows("3/6"));
  // Both changes go past the screen, straight into the player's data. Two frames later it has to
  // show them without being opened again: 3 - 2 = 1 of 6 in the hold, and ship 1 of now 2.
  PlayerCargoHelper::RemoveWare(eWare::ship_parts, 2);
  Player::AddShip(eShip::P_fighter_B);
  game.Step(2);
  EXPECT_TRUE(game.Shows("1/6"));
  EXPECT_TRUE(game.Shows("1/2"));
  EXPECT_EQ(SceneObject::FindAll<PlaneTagBase>().size(), 2);
}

TEST_F(Hangar, WhatIsDoneThereOutlastsAGameThatIsEndedInTheBackground) {
  docked::Begin(game, {eShip::P_fighter_A, eShip::P_fighter_B});
  Tap({"Park or take along", "Paint", "Colour 7"});
  // Nothing else happens between the taps and entering again, so both changes must be saved by
  // this point, or the ship would come back unparked and unpainted.
  engine::App::TellBackground(true);
  docked::Enter(game);
  EXPECT_EQ(Shown().state, 0);
  EXPECT_TRUE(Shown().colorSetup);
}

TEST_F(Hangar, WhatIsSaidBehindTheQuestionIsReadBeforeUndocking) {
  docked::Begin(game, {eShip::P_fighter_A});
  Tap({"Undock"});
  // Shown while the undock question is open, so it waits behind it. The Yes is accepted, but the
  // scene must stay at the base until this has been read.
  Dialogue::Show("The job's last words.");
  Tap({"Yes"});
  game.StepSeconds(2);
  EXPECT_EQ(engine::Scenes::Current(), "base");
  Hear("last words");
  EXPECT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == "mission"; }));
}

TEST_F(Hangar, WhoLeavesTheGameWhileUndockingWaitsIsStillDocked) {
  docked::Begin(game, {eShip::P_fighter_A});
  Tap({"Undock"});
  Dialogue::Show("A story without an end.");
  Tap({"Yes"});
  // Leaving must cancel the undocking that still waits. Closing the dialogue afterwards takes away
  // what held it back, and yet the menu has to come and not the mission.
  ClickGameExit::Leave();
  Dialogue::Close();
  ASSERT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == "menu"; }));
  Player::Init();
  EXPECT_TRUE(Player::IsDockedToBase());
}

TEST_F(Hangar, KeepsToTheShipsThatAreHere) {
  docked::Begin(game, {eShip::P_bomber_A, eShip::P_fighter_B}, [] {
    Player::AddShipToStation(eShip::P_interceptor_A, "SS1");
    Player::AddShipToStation(eShip::P_interceptor_B, "gone");
    Player::defaultPlane = 0;
  });
  // Sorting changes what index 0 stands for, so the choice has to follow the ship and not its
  // number.
  PlayerShipsInBase::RefreshPlayerPlane();
  EXPECT_EQ(Shown().shipID, eShip::P_bomber_A);  // though the list has sorted the ships
  EXPECT_TRUE(Player::planes[1]->CanFly());      // its station is gone
  // Of the four ships only the two here are counted, and the bomber is the second of them, so the
  // shoulder button below wraps round to the fighter.
  EXPECT_EQ(PlayerShipsInBase::instance->GetPositionText(), "2/2");
  Tap({"Lark"});
  EXPECT_TRUE(Dialogue::IsVisible());
  docked::CloseDialogues(game);
  game.PressPad(engine::PadElement::rightShoulder);
  game.StepSeconds(0.4);
  EXPECT_EQ(Shown().shipID, eShip::P_fighter_B);

  // Parks both ships in turn. With none left to fly, Undock must not ask its question.
  Tap({"Park or take along", "window/next", "Park or take along", "Undock"});
  EXPECT_FALSE(Dialogue::yesNo);
  docked::CloseDialogues(game);
  Tap({"Star map", "hud/ships"});
  EXPECT_EQ(SceneObject::FindAll<PlaneTagBase>().size(), 3u);
  Back();
  Back();
  EXPECT_LT(CostOf({"Ships", "Sell ship", "Sell", "Yes"}), 0);
  EXPECT_EQ(Shown().shipID, eShip::P_fighter_B);
}

TEST_F(Hangar, EveryWayOutOfItsMenuLeadsBack) {
  docked::Begin(game, {eShip::P_interceptor_A});
  for (const char* way : {"Settings", "Controls", "Hide HUD", "Help"}) {
    Tap({"hud/menu", way});
    Back();
    EXPECT_TRUE(game.Shows("Undock") && !BaseMenu::IsOpenedAnyBaseWindow()) << way;
  }
  Tap({"Park or take along", "hud/menu", "Main menu"});
  ASSERT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == "menu"; }));
  EXPECT_FALSE(Player::planes[0]->CanFly());  // it was saved
}

TEST_F(Hangar, ItsMenuOpensTheLeaderboardOfACampaignThatHasOne) {
  docked::Begin(game, {eShip::P_interceptor_A});
  // The order matters: the loop ends with the menu open and the leaderboard in it, which the tap
  // below relies on. The base is entered anew in each pass, after the campaign has changed.
  for (const bool hasOne : {false, true}) {
    Campaign::GetCurrent()->useLeaderboard = hasOne;
    docked::Enter(game);
    Tap({"hud/menu"});
    EXPECT_EQ(game.Shows("Leaderboard"), hasOne);
  }
  Tap({"Leaderboard"});
  EXPECT_FALSE(game.Shows("Undock"));
  Back();
  EXPECT_TRUE(game.Shows("Undock") && !BaseMenu::IsOpenedAnyBaseWindow());
}

TEST_F(Hangar, SoundsLikeWhatIsDone) {
  MUI_Sound& sounds = MUI_Sound::Create();
  docked::Begin(game, {eShip::P_interceptor_A}, [] { Arm(*Player::planes[0], "1@2@", {0, 0, 5}); });
  // A sound is known by the place of its clip in soundParam, which has to run in the order of
  // UiSound. A clip that isn't there gives the length of the table.
  const auto heard = [&] {
    const auto& clip = sounds.Object().Get<engine::AudioSource>()->clip;
    return UiSound(std::ranges::find(sounds.soundParam, clip, &MUI_Sound::SoundParameters::clip) -
                   sounds.soundParam.begin());
  };
  // These taps are one walk and not separate cases: each starts on the screen that the one before
  // has left. Credits are set before each tap, so boost with 0 is refused, and OK then closes the
  // refusal.
  const std::tuple<const char*, int, UiSound> kTaps[] = {{"Upgrades", 5000, UiSound::open},
                                                         {"Upgrade shield", 5000, UiSound::upgrade},
                                                         {"Upgrade boost", 0, UiSound::error},
                                                         {"OK", 5000, UiSound::click},
                                                         {"Close", 5000, UiSound::back},
                                                         {"Rearm", 5000, UiSound::open},
                                                         {"Yes", 5000, UiSound::buy},
                                                         {"hud/menu", 5000, UiSound::open},
                                                         {"Settings", 5000, UiSound::open},
                                                         {"tautoAvoidObstacles", 5000, UiSound::switchOff},
                                                         {"tautoAvoidObstacles", 5000, UiSound::switchOn}};
  for (const auto& [tapped, credits, sound] : kTaps) {
    docked::SetCredits(credits);
    if (sound == UiSound::switchOff) game.DragAt({640, 200}, {640, 500});  // it lies farther down
    Tap({tapped});
    EXPECT_EQ(heard(), sound) << tapped;
  }
}

TEST_F(Hangar, RaisesSkillsWithFreePointsOnly) {
  // Experience for level 2 brings two points. One goes to friends in the yard, whose next step is
  // refused for the level although a point is left. Haggling takes the other, so the third skill
  // brings no question.
  docked::Begin(game, {eShip::P_interceptor_A}, [] { Skills::AddExperience(Skills::GetExperienceForLevel(2)); });
  EXPECT_TRUE(game.Shows("+2"));
  Tap({"Skills", "Friends in the yard", "Yes", "Friends in the yard"});
  Hear("needs level");
  Tap({"Haggling", "Yes", "Good name"});
  EXPECT_FALSE(Dialogue::yesNo);
  docked::Enter(game);
  EXPECT_EQ(Skills::GetAllSkillsCount(), 2);
  EXPECT_LT(CostOf({"Upgrades", "Upgrade shield"}), 100);
}

}  // namespace
}  // namespace game
