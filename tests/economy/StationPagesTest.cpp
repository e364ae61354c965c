// Trade, the station's page, paint and the daily pay, as they stand in the base.
#include <gmock/gmock.h>

#include "PadWalk.h"
#include "ScreenLook.h"
#include "core/services/Trl.h"
#include "economy/Docked.h"
#include "economy/trade/DailyReward.h"
#include "flight/hud/Tutorial.h"

namespace game {
namespace {

class StationPages : public ScreenLook {};

TEST_P(StationPages, HaveRoomForTheirTexts) {
  docked::Save(*game, {eShip::P_trasporter_A}, [] { FleetManager::GetPlayerFleet()->SetNation(eNation::player); });
  for (const char* language : Languages()) {
    Trl::SetLanguage(language);
    docked::Enter(*game);
    for (const char* page : {"tUI_Trade", "tStation", "tUI_Paint"}) {
      Tap(Trl::Get(page), page);
      game->PressKey(engine::Key::escape);
    }
  }
  EXPECT_THAT(game->Errors(), testing::IsEmpty());
}

INSTANTIATE_TEST_SUITE_P(Sizes, StationPages, ScreenLook::Sizes(), ScreenLook::NameOfSize);

TEST(StationPagesByPad, ReachAllThatAFingerDoes) {
  engine::GameDriver game;
  docked::Begin(game, {eShip::P_trasporter_A});
  for (const char* page : {"Trade", "Station", "Paint"}) {
    ASSERT_TRUE(ChooseByPad(game, page));
    EXPECT_THAT(UnreachedByPad(game), testing::IsEmpty()) << page;
    game.PressKey(engine::Key::escape);
  }
}

TEST(DailyPay, IsPaidOnceADay) {
  engine::GameDriver game;
  docked::Save(game, {eShip::P_fighter_A}, [] { Tutorial::SetStep(int(eTutorial::endTutorial)); });
  DailyReward::DevTestResetTimer();
  docked::Enter(game);
  ASSERT_TRUE(game.Tap("Daily pay") && game.Tap(Trl::Get("tUI_Claim")));
  SceneObject::FindFirst<DailyReward>()->OnClaimDailyReward();  // a second tap in the same moment
  docked::Enter(game);
  EXPECT_EQ(GoldManager::Get(), 5000 + DailyReward::GetInitialReward());
  EXPECT_FALSE(DailyReward::IsButtonVisible());
}

}  // namespace
}  // namespace game
