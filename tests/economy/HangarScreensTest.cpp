// The hangar's screens in every size and language. To look at them:
//   PICTURES=/tmp ONLY=EN game_tests --gtest_filter='Sizes/HangarScreens.*'
#include "PadWalk.h"
#include "ScreenLook.h"
#include "combat/weapons/eMissile.h"
#include "core/ErrorsOf.h"
#include "core/services/Trl.h"
#include "core/testers/TestingHelper.h"
#include "economy/Docked.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/RepairAll.h"
#include "economy/trade/ShopManager.h"
#include "graphics/MeshRenderer.h"
#include "mission/dialogue/Dialogue.h"
#include "scenery/ground/Location.h"
#include "scenery/light/ColorSetup.h"
#include "state/player/Skills.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

// Docks a player with something to do in every service, then walks through the screens. Tour does
// the walking and leaves the looking to its caller, so the same route serves for pictures and for
// the pad.
class HangarScreens : public ScreenLook {
 protected:
  void Dock() {
    docked::Begin(*game, {eShip::P_fighter_D, eShip::P_gunboat_C, eShip::P_space_trasporter_C}, [] {
      // A damaged ship that lacks fuel and ammunition makes the hangar offer repair, refuelling
      // and loading, which a whole ship would not need.
      PlayerShip& ship = *Player::planes[0];
      ship.HP = 96;
      ship.missingFuel = 80;
      ship.hardPointSaveString = "2@-1@3@";
      ship.missingAmmo = {0, 0, 30, 2};
      ship.missileType = {int(eMissile::plasma), int(eMissile::plasma), int(eMissile::gun_1),
                          int(eMissile::small_rocket)};
      ship.AddUpgrade(eShipParam::shield);
      Player::planes[1]->state = 0;
      // Parked at another station, so that the ship list also has one that is not here.
      Player::AddShipToStation(eShip::P_space_trasporter_A, "SS1");
      ShopManager::AddShipShop(Player::GetDockFleetID())->AddShip(ePlayerShip::P_bomber_B);
      Skills::AddExperience(20);
    });
  }

  // `look` gets the name of each screen while that is open.
  void Tour(const std::function<void(const char*)>& look) {
    const auto open = [&](const char* control, const char* name) {
      SceneObject* found = game->Find(control);  // the pad may have scrolled it out of sight
      while (found && !found->Get<MUI_click_Effect>()) found = found->Parent();
      // Leaves just this lambda; the tour goes on from the screen that is open.
      ASSERT_TRUE(found) << control;
      // Sent to the control itself instead of tapped, so it works wherever the list has been
      // scrolled to.
      found->Send(UiMessage::Click);
      game->StepSeconds(0.4);
      look(name);
    };
    const auto back = [&] {
      game->PressKey(engine::Key::escape);
      game->StepSeconds(0.4);
    };
    look("hangar");
    open("tUI_Upgrades", "upgrades");
    back();
    open("tUI_Equip", "equipment");
    open("tChangeCTA", "mounts");
    back();
    open("tUI_Load", "ammunition");
    // The first closes the ammunition and the second the equipment it was opened from.
    back();
    back();
    open("tShips", "ship shop");
    open("tUI_SellShip", "ship sale");
    back();
    open("tUI_Skills", "skills");
    back();
    open("hud/menu", "base menu");
    back();
    // These two come last, since they change the ship that is shown and nothing switches back.
    open("window/next", "parked ship");
    open("window/next", "largest ship");
  }
};

TEST_P(HangarScreens, HaveRoomForTheirTexts) {
  Dock();
  // Docked once and saved; each language then loads that save again, so that the screens are built
  // with its texts.
  for (const char* language : Languages()) {
    Trl::SetLanguage(language);
    docked::Enter(*game);
    Tour(Look);
  }
  EXPECT_THAT(ErrorsOf(*game), testing::IsEmpty());
}

TEST_P(HangarScreens, CanBeWorkedByPad) {
  Dock();
  // The list of controls the pad could not get to has to be empty on each screen; the name tells
  // which one failed.
  Tour([this](const char* name) { EXPECT_THAT(UnreachedByPad(*game), testing::IsEmpty()) << name; });
}

INSTANTIATE_TEST_SUITE_P(Sizes, HangarScreens, ScreenLook::Sizes(), ScreenLook::NameOfSize);

TEST(HangarServices, ThePadStepsOverThoseThatAreNotNeeded) {
  engine::GameDriver game;
  docked::Begin(game, {eShip::P_fighter_D});
  ASSERT_TRUE(SelectByPad(game, "tUI_Upgrades"));
  // The ship is whole and full, so the pad passes over the services it does not need and lands on
  // the trade.
  game.PressPad(engine::PadElement::left);
  EXPECT_EQ(SelectedByPad(), "tUI_Trade");
  game.PressPad(engine::PadElement::right);
  EXPECT_EQ(SelectedByPad(), "tUI_Upgrades");
}

TEST(HangarServices, ThePadStartsAtTheRepairAndGoesOnUntilNothingIsLeft) {
  engine::GameDriver game;
  docked::Begin(game, {eShip::P_fighter_D}, [] {
    Player::planes[0]->HP = 96;
    Player::planes[0]->missingFuel = 80;
  });
  game.PushStick(engine::PadElement::leftStickX, 0);  // plugs it in
  game.Step(4);
  // The selection has to move on by itself: to the fuel once the repair is paid, and to undocking
  // when nothing is left. Nothing in the loop steers it there.
  for (const char* service : {"tUI_Repair", "tUI_Refuel"}) {
    EXPECT_EQ(SelectedByPad(), service);
    game.PressPad(engine::PadElement::south);
    game.StepSeconds(0.5);
    ASSERT_TRUE(ChooseByPad(game, "Yes")) << service;
    game.StepSeconds(0.5);
  }
  EXPECT_FALSE(Player::planes[0]->IsDamaged() || Player::planes[0]->NeedRefuel());
  EXPECT_EQ(SelectedByPad(), "tUI_Undock");
}

TEST(HangarServices, ThePadGoesToUndockWhenAStoryHasRepairedTheShip) {
  engine::GameDriver game;
  docked::Begin(game, {eShip::P_fighter_D}, [] { Player::planes[0]->HP = 96; });
  game.PushStick(engine::PadElement::leftStickX, 0);
  game.Step(4);
  EXPECT_EQ(SelectedByPad(), "tUI_Repair");
  // Repairs the ship behind the pad's back, while the selection still rests on the service that is
  // no longer needed.
  RepairAll::RepairAllForFree();
  game.StepSeconds(1);
  Dialogue::Close();
  game.StepSeconds(1);
  EXPECT_EQ(SelectedByPad(), "tUI_Undock");
}

TEST(HangarRoom, ShowsTestersTheShipAlone) {
  ScreenLook::PrepareForPictures(1280, 720);
  engine::GameDriver game;
  docked::Begin(game, {eShip::P_fighter_D});
  TestingHelper& tester = SceneObject::Create("Tester").Add<TestingHelper>();
  // Counts what is drawn apart from the ship. The quads of ColorSetup are left out, as they are
  // not things in the room.
  const auto drawnBesideShip = [] {
    return std::ranges::count_if(SceneObject::FindAll<Renderer>(), [](const Renderer* part) {
      return part->IsEnabled() && !part->Object().IsWithin(*PlayerShipsInBase::currentShip) &&
             !ColorSetup::IsQuad(part->Object());
    });
  };
  game.StepSeconds(1);  // the dialogue box has faded
  // Counted after the fade, or the box would be in this number and missing from the one it is
  // compared with at the end.
  const auto all = drawnBesideShip();
  for (const bool withShadow : {false, true}) {
    tester.SwitchShowOnlyPlane(true, withShadow);
    game.Step(3);
    // With the shadow exactly one renderer may remain, without it none.
    EXPECT_EQ(drawnBesideShip(), withShadow ? 1 : 0);
    ScreenLook::Look(withShadow ? "ship and shadow" : "ship alone");
  }
  tester.SwitchShowOnlyPlane(false, false);
  game.Step(3);
  // Everything that was hidden has to come back, no more and no less.
  EXPECT_EQ(drawnBesideShip(), all);
  ScreenLook::Look("ship in its room");
}

TEST(HangarRoom, LooksOutOnThePlaceOfItsStation) {
  ScreenLook::PrepareForPictures(1280, 720);
  engine::GameDriver game;
  docked::Begin(game, {eShip::P_interceptor_A});
  for (const eLocation kind : {eLocation::surface_mars, eLocation::jupiter_clouds, eLocation::earth_europe}) {
    const auto& places = SpaceMap::GetCurrentStarSystem()->loc;
    const auto place = std::ranges::find(places, kind, &SpaceLocation::location);
    ASSERT_NE(place, places.end());
    const FleetPtr station = FleetManager::GetFleetByID(Player::GetDockFleetID());
    // Moves the station itself to the place. The player's position and dock are then set anew and
    // saved, because Enter loads the base from that save.
    station->spaceLocationID = (*place)->id;
    Player::SetPlayerPosition(station->GetID());
    Player::DockToFleetID(station->GetID());
    Player::Save();
    docked::Enter(game);
    ASSERT_TRUE(Location::instance);
    EXPECT_EQ(Location::instance->location, kind);
    // The ship has to hang well above the origin, whichever place lies below the hangar.
    EXPECT_GT(PlayerShipsInBase::currentShip->Place().Position().y, 40);
    ScreenLook::Look("hangar at " + engine::NameOf(kind));
  }
  EXPECT_THAT(ErrorsOf(game), testing::IsEmpty());
}

}  // namespace
}  // namespace game
