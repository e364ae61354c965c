// Whoever clicks on something to read about it, and then presses a key, has not yet seen what that key would do. Nor
// has the second press of a double press.
#include "PadWalk.h"
#include "economy/InTheBase.h"
#include "economy/trade/ShopManager.h"
#include "state/player/Skills.h"

namespace game {
namespace {

// Belongings() puts what a hasty confirmation could spend into one line, so one comparison covers
// money, points, ships, parts and modules, and a failure shows which of them changed.
class HastyKeys : public InTheBase {
 protected:
  static Shop& Stock() { return *ShopManager::AddShop(Player::GetDockFleetID()); }
  static std::string Belongings() {
    return fmt::format("{} credits, {} skill points, {} ships, {} ship parts, {} modules", GoldManager::Get(),
                       Skills::GetSkillPoints(), Player::planes.size(), Stock().GetNum(eWare::ship_parts),
                       Station()->ships.size());
  }
};

TEST_F(HastyKeys, GiveNothingAway) {
  // Damage, points and parts are set up so that the windows have something to give away.
  docked::Begin(game, {eShip::P_fighter_A, eShip::P_trasporter_A}, [] {
    Station()->SetNation(eNation::player);
    Stock().Set(eWare::ship_parts, 50);
    Skills::AddExperience(Skills::GetExperienceForLevel(2));
    for (const PlayerShipPtr& ship : Player::planes) ship->HP = 10;
  });
  const std::string before = Belongings();
  // What to click, and then the control that must be selected once the pad's button has been
  // pressed: that press may select but not confirm. For a sale it has to be No.
  const std::pair<std::vector<const char*>, const char*> cases[] = {
      {{"Skills", "Critical strike"}, "tUI_Yes"},
      {{"Repair"}, "tUI_Yes"},
      {{"Upgrades"}, "tUI_Repair"},
      {{"Trade", "ship_parts"}, "Deal"},
      {{"Station", "Build", "Farm"}, "Build module"},
      {{"Ships", "Sell ship", "Sell"}, "tUI_No"},
  };
  for (const auto& [clicks, selected] : cases) {
    SCOPED_TRACE(clicks.back());
    Tap(clicks);
    game.PressPad(engine::PadElement::south);
    game.StepSeconds(0.4);
    EXPECT_EQ(SelectedByPad(), selected);
    EXPECT_EQ(Belongings(), before);
    docked::Enter(game);
  }
  // ChooseByPad has pressed once to open the upgrades, so the next press is the second of a pair.
  ASSERT_TRUE(ChooseByPad(game, "Upgrades"));
  game.PressPad(engine::PadElement::south);
  game.StepSeconds(0.4);
  EXPECT_EQ(Belongings(), before) << "pressed twice in haste";
}

}  // namespace
}  // namespace game
