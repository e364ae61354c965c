// A save from the middle of a career, damaged at random. Other damage: --gtest_random_seed=N.
#include <random>

#include "base/Log.h"
#include "combat/weapons/eMissile.h"
#include "economy/paint/PlaneColorSetup.h"
#include "economy/stations/TransportLines.h"
#include "economy/trade/ShopManager.h"
#include "mission/dialogue/Dialogue.h"
#include "quests/JobWorld.h"
#include "quests/screens/QuestMapPath.h"
#include "quests/story/CorporateStory.h"
#include "state/player/PlayerShip.h"
#include "universe/travel/JumpManager.h"

namespace game {
namespace {

// Builds one rich save for each kind of job and keeps it in whole. Each attempt damages a fresh
// copy, stores it under the current campaign's key and loads it, so damage doesn't pile up from
// round to round.
class DamagedCareer : public testing::TestWithParam<QType> {
 protected:
  DamagedCareer() {
    engine::Log::SetPrinting(false);
    // The member world is built before this body runs, so the ships are there already.
    PlayerShip& ship = *Player::planes[0];
    ship.hardPointSaveString = "2@-1@3@";
    ship.missingAmmo = {0, 0, 30, 2};
    ship.missileType = {int(eMissile::plasma), int(eMissile::plasma), int(eMissile::gun_1),
                        int(eMissile::small_rocket)};
    ship.AddUpgrade(eShipParam::shield);
    ship.colorSetup = std::make_shared<PlaneColorSetup>();
    ship.colorSetup->LoadFromString("4,1,0,2,3,4,FF000080,00FF00FF,0000FF00,80808080,");
    JobWorld::Load(eWare::oxygen, 3);
    ShopManager::AddShop("Home")->Set(eWare::water, 30);
    TransportLines::LoadFromString("Home@Mine@1@1|Mine@Far@0@1|");
    TransportLines::Process();
    world.Dock("Home");
    world.Take(GetParam());
    CorporateStory::LoadFromString("CRM@8@4|SEC@9@-1|TRN@10@0|2|1|7");
    Player::Save();
    whole = Stored();
    // A copy under another campaign's key, which no damage touches. At the end it must be
    // unchanged, which shows that trouble with one save doesn't spread to others.
    SaveWrapper::SetString(Player::GetSaveKey(kCampaignB), whole);
  }

  static std::string Stored(const char* suffix = "") { return SaveWrapper::GetString(Player::GetSaveKey() + suffix); }
  // The count must not be zero, as it is the divisor.
  size_t Below(size_t count) { return dice() % count; }

  // Of one value between two separators. The galaxy's many empty systems and the like would take most of the hits,
  // so every second one goes to what the career has added.
  void DamageOnce(std::string& save) {
    // These have to match the texts set in the constructor. If one is changed only there, find
    // gives npos and the hit lands anywhere in the save, without any test failing.
    const std::string parts[] = {"2@-1@3@", "FF000080", Quest::GetSaveString(), "CRM@8", "Home@Mine"};
    const size_t part = Below(2) ? save.find(parts[Below(std::size(parts))]) : save.npos;
    // A hit lands up to 44 characters behind the start of the part, and the remainder keeps it
    // inside the text.
    const size_t at = (part == save.npos ? Below(save.size()) : part + Below(45)) % save.size();
    // Without a separator before it, npos + 1 wraps to 0, the start of the text. In "A|12|B" a hit
    // on the 2 gives start 2 and end 4, so the value is "12"; a hit on the first "|" gives the
    // same.
    const size_t start = save.find_last_of(";|@,", at) + 1,
                 end = std::min(save.find_first_of(";|@,", start), save.size());
    constexpr const char* kValues[] = {"",    "0",   "1",   "-1",  "2",          "9",           "13",   "99",
                                       "200", "612", "785", "1e9", "2147483647", "-2147483648", "Home", "\xFF{"};
    // Seven in ten replace the value, one removes it with its separator, one doubles both, so that
    // later values shift, and one flips a single bit.
    const size_t kind = Below(10);
    if (kind < 7) return void(save.replace(start, end - start, kValues[Below(std::size(kValues))]));
    if (kind == 7) return void(save.erase(start, end + 1 - start));
    if (kind == 8) return void(save.insert(start, save.substr(start, end + 1 - start)));
    save[at] = char(save[at] ^ 1 << Below(8));
  }

  // False when the game refuses it.
  bool LoadDamaged(int hits) {
    // The undamaged save is loaded first, so that nothing a previous round left in the static
    // managers can influence this one.
    SaveWrapper::SetString(Player::GetSaveKey(), whole);
    EXPECT_TRUE(Player::LoadSave());
    damaged = whole;
    for (; hits > 0; --hits) DamageOnce(damaged);
    SaveWrapper::SetString(Player::GetSaveKey(), damaged);
    engine::Log::Clear();
    return Player::LoadSave();
  }

  void Enter(const char* scene) {
    world.game.Start(scene);
    // Closing a dialogue may bring up the next, so the scene gets eight looks, 2.4 seconds in all.
    for (int looks = 0; looks < 8; ++looks) {
      if (Dialogue::IsVisible()) Dialogue::Close();
      world.game.StepSeconds(0.3);
    }
  }

  void PlayOn() {
    Enter(SceneName::base);
    for (const char* door : {"tUI_Jobs", "tUI_Equip", "tUI_Paint", "tUI_Trade"}) {
      // Not every damaged base still has all doors, so a missing one is passed over.
      if (!world.game.Find(door)) continue;
      world.game.Tap(door);
      world.game.PressKey(engine::Key::escape);
    }
    // The damaged fleets, quest and ships are now used for a departure, a jump and a mission, in
    // the order a player would go through them.
    Player::Undock();
    JumpManager::SetFleet(QuestMapPath::FindQuestFleetNearestToPlayer());
    JumpManager::Jump(5);
    Player::Save();
    Enter(SceneName::mission);
  }

  JobWorld world{{eShip::P_fighter_D, eShip::P_trasporter_A}};
  // Each job type has its own sequence as long as there are fewer than 100 types, and the same
  // seed repeats it.
  std::mt19937 dice{uint32_t(GTEST_FLAG_GET(random_seed) * 100 + int(GetParam()))};
  std::string whole, damaged;
};

// Either the save is refused and its exact text is kept under the "_unreadable" key, or the game
// goes on with it. In both cases the next save must be one that loads.
TEST_P(DamagedCareer, IsKeptAsideOrGoesOn) {
  int refused = 0;
  for (int round = 0; round < 150; ++round) {
    const bool isLoaded = LoadDamaged(1 + round % 2);
    SCOPED_TRACE(damaged);
    refused += !isLoaded;
    if (isLoaded) Player::PassTime(12);
    Player::Save();
    ASSERT_TRUE(isLoaded || Stored("_unreadable") == damaged);
    ASSERT_TRUE(Player::LoadSave());
  }
  // If none or all were refused, one of the two ways would have gone untested.
  EXPECT_THAT(refused, testing::AllOf(testing::Gt(0), testing::Lt(150)));
  EXPECT_EQ(SaveWrapper::GetString(Player::GetSaveKey(kCampaignB)), whole);
}

// Draws damage of four hits until the game accepts one, then plays on with it. Logged errors are
// allowed, except those that begin like a caught exception, such as "Name.Name: " or "Callback: ".
TEST_P(DamagedCareer, CanBePlayedWhenItIsAccepted) {
  const auto tellsOfException = testing::ContainsRegex(R"(^(\w+\.\w+|Callback|a routine[^:]*|scene "\w+"): )");
  for (int round = 0; round < 4; ++round) {
    while (!LoadDamaged(4)) continue;
    SCOPED_TRACE(damaged);
    PlayOn();
    ASSERT_THAT(world.game.Errors(), testing::Each(testing::Not(tellsOfException)));
    Player::Save();
    ASSERT_TRUE(Player::LoadSave());
  }
}

// The last value of QType is left out.
INSTANTIATE_TEST_SUITE_P(Jobs, DamagedCareer,
                         testing::ValuesIn(engine::ValuesOf<QType>().begin(), engine::ValuesOf<QType>().end() - 1),
                         [](const auto& job) { return engine::NameOf(job.param); });

}  // namespace
}  // namespace game
