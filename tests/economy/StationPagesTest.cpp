// Trade, the station's page, paint and the daily pay, as they stand in the base.
#include <gmock/gmock.h>

#include "PadWalk.h"
#include "ScreenLook.h"
#include "core/services/Trl.h"
#include "economy/Docked.h"
#include "economy/paint/PaintDecalList.h"
#include "economy/stations/StationsForSell.h"
#include "economy/stations/TransportLines.h"
#include "economy/trade/DailyReward.h"
#include "economy/trade/ShopManager.h"
#include "economy/trade/WareTag.h"
#include "flight/hud/Tutorial.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {
namespace {

// Walks through the station's screens, once for a foreign station and once for the player's own,
// and hands each named screen to a check. Dock sets up the state, docked::Enter goes into the base
// with it, and Tour then clicks from screen to screen, so the three must run in this order. The
// same tour serves two checks: whether the texts have room, and whether a pad reaches everything.
// Two tests below do without the tour: a station that has left, and a daily pay that is claimed
// twice.
class StationPages : public ScreenLook {
 protected:
  // With three holds, of ships with long names, and another station of the player's that trades with this one.
  void Dock(bool isOwn) {
    using enum eShip;
    docked::Save(*game, std::vector(3, P_space_trasporter_C), [isOwn] {
      const FleetPtr here = FleetManager::GetPlayerFleet(), other = FleetManager::GetFleetByID("SS1");
      for (const eShip module :
           {station_A_farm, station_A_farm, station_A_clothes_factory, station_A_electronic, station_A_military,
            station_A_habitat, station_G_mine_uranium, station_G_mine_oxygen, station_G_mine_minerals})
        here->AddShips(module, 1, 0);
      for (const eShip module : {station_B_lab, station_B_toolshop}) other->AddShips(module, 1, 0);
      here->SetNation(isOwn ? eNation::player : eNation::concordia);
      other->SetNation(eNation::player);
      // Tour opens the foreign station as one that is for sale, so just that case gets an offer.
      if (!isOwn) StationsForSell::Add(here->id, 34500);
      for (int ware = 0; ware < int(eWare::num); ++ware) ShopManager::AddShop(here->id)->Set(eWare(ware), 104);
      // The first line runs from this station to SS1 and the second one back, so the page has a
      // line in either direction.
      TransportLines::LoadFromString(fmt::format("{0}@SS1@11@1@20|SS1@{0}@9@0|", here->id));
      Tutorial::SetStep(int(eTutorial::endTutorial));
    });
    // Tour opens the daily pay but claims nothing, so one reset lasts for the tours of all
    // languages.
    DailyReward::DevTestResetTimer();
  }

  // `look` gets the name of each screen while that is open.
  void Tour(bool isOwn, const std::function<void(const std::string&)>& look) {
    // The object with the given name may be a mere label, so the click goes to its nearest
    // ancestor with a MUI_click_Effect. If there is none, `found` ends as null and the assertion
    // names the control. An empty `name` marks a step on the way that is not looked at.
    const auto open = [&](const char* control, const std::string& name) {
      SceneObject* found = game->Find(control);  // the pad may have scrolled it out of sight
      while (found && !found->Get<MUI_click_Effect>()) found = found->Parent();
      ASSERT_TRUE(found) << control;
      found->Send(UiMessage::Click);
      game->StepSeconds(0.4);
      if (!name.empty()) look(name);
    };
    const auto back = [&] {
      game->PressKey(engine::Key::escape);
      game->StepSeconds(0.4);
    };
    open("tUI_Trade", "");
    // Any ware will do, so this takes the name of whichever tag is found first.
    open(SceneObject::FindFirst<WareTag>()->Object().GetName().c_str(), "");
    open("Deal", isOwn ? "warehouse" : "trade");
    open("Reverse deal", "");  // the hold is not to fill up
    back();
    open("tStation", isOwn ? "own station" : "station for sale");
    // The two steps back leave the module and then the station's page, because the daily pay is
    // opened from the base.
    if (!isOwn) {
      open("mine_oxygen", "module");
      back();
      back();
      open("tDailyRewardWindowTitle", "daily pay");
      return back();
    }
    open("tUI_Build", "");
    open("electronic", "module to build");
    back();
    back();
    open("tUI_Paint", "paint");
    open("Decal place 1", "decals");
    open("tUI_MainColour", "");
    // Checked in code and not by a tap; "own colours" is the look of the page with this box on.
    SceneObject::FindFirst<PaintDecalList>()->checkBoxSwitchCustomize->SetChecked(true);
    open("tUI_SecondColour", "own colours");
    back();
  }
};

TEST_P(StationPages, HaveRoomForTheirTexts) {
  for (const bool isOwn : {false, true}) {
    Dock(isOwn);
    for (const char* language : Languages()) {
      // Set before docked::Enter, so that the base is opened anew in this language.
      Trl::SetLanguage(language);
      docked::Enter(*game);
      Tour(isOwn, Look);
    }
  }
  EXPECT_THAT(game->Errors(), testing::IsEmpty());
}

TEST_P(StationPages, CanBeWorkedByPad) {
  for (const bool isOwn : {false, true}) {
    Dock(isOwn);
    docked::Enter(*game);
    Tour(isOwn, [this](const std::string& name) { EXPECT_THAT(UnreachedByPad(*game), testing::IsEmpty()) << name; });
  }
}

INSTANTIATE_TEST_SUITE_P(Sizes, StationPages, ScreenLook::Sizes(), ScreenLook::NameOfSize);

TEST(StationPage, TellsThatTheShipHasLeft) {
  engine::GameDriver game;
  docked::Begin(game, {eShip::P_fighter_A}, [] { FleetManager::GetPlayerFleet()->SetNation(eNation::syndicate); });
  // The player stays in the base while its fleet goes, so the page has to open without a station
  // behind it.
  FleetManager::GetFleetByID(Player::GetDockFleetID())->Delete();
  FleetManager::Check();
  ASSERT_TRUE(game.Tap("tStation"));
  game.StepSeconds(0.5);
  EXPECT_TRUE(game.Shows("has flown on"));
  EXPECT_FALSE(game.Shows("Faction") || game.Shows("Transport lines") || game.Shows("---"));
}

TEST(DailyPay, IsPaidOnceADay) {
  engine::GameDriver game;
  docked::Save(game, {eShip::P_fighter_A}, [] { Tutorial::SetStep(int(eTutorial::endTutorial)); });
  DailyReward::DevTestResetTimer();
  docked::Enter(game);
  ASSERT_TRUE(game.Tap("Daily pay") && game.Tap(Trl::Get("tUI_Claim")));
  SceneObject::FindFirst<DailyReward>()->OnClaimDailyReward();  // a second tap in the same moment
  docked::Enter(game);
  // One reward on top of the 5000 at the start; a second claim that counted would add another.
  // Both checks come after the base is entered again.
  EXPECT_EQ(GoldManager::Get(), 5000 + DailyReward::GetInitialReward());
  EXPECT_FALSE(DailyReward::IsButtonVisible());
}

}  // namespace
}  // namespace game
