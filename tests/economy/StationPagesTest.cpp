// Trade, the station's page and paint in every size and language.
#include <gmock/gmock.h>

#include "ScreenLook.h"
#include "core/services/Trl.h"
#include "economy/Docked.h"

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

}  // namespace
}  // namespace game
