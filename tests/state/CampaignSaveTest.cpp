/*
 * Checks that a campaign survives being written to text and read back, and that damaged text
 * cannot spoil the game. FullSave builds a save with its sections filled, Store puts it straight
 * under the player's key, and Player::LoadSave then reads it from there. The tests compare the
 * fields after a round trip, cut or alter the text, switch between two campaigns and watch the
 * counters of changes. Player, GoldManager, SpaceMap and the other holders are static and shared
 * by the campaigns, so a campaign has to be chosen with Play before its state is set or saved.
 */
#include "base/Log.h"
#include "base/Text.h"
#include "economy/stations/TransportLines.h"
#include "economy/trade/GoldManager.h"
#include "state/GameSaves.h"
#include "state/nations/Nations.h"
#include "state/player/PlayerShip.h"
#include "universe/docking/DockingPermission.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"

namespace game {
namespace {

// Contains no semicolon, so the whole ship counts as one field of the save.
constexpr const char* kShip = "460|SS0|1|0|3|0|0|0|0|0|0|0|0|0|20@0@3@0@0@5@0@0@0@0@0@0@0@0@0@0@|0|100|7|2|3|0|30|0|";
constexpr int kFirstSection = 20;  // with one ship

// Sections as a game in the middle of its story has them, in the order of the save.
const std::vector<std::string>& Sections() {
  // The position in this list is the position in the save. Entries 0 and 5 stay empty here because
  // they depend on the world and the gold of the moment, and FullSave puts FleetSection and the
  // gold's own text in their place.
  static const std::vector<std::string> sections = {
      "",                                          // fleets, filled in below
      "-1000@",                                    // logic
      "F3@S12@",                                   // closed hangars
      "1|SS0@0@0@12@0@0@0@0@0@0@0@0@0@0@0@0@|0|",  // shops
      "24",                                        // factories
      "",                                          // credits
      "R|2|2|0|1|7|2|1|",                          // relations
      "100|25|0|1|1|1|60|1|1|1|1|1|1|",            // reputation
      "Q1|Destroy the raiders|",                   // quest log
      "1@0@1",                                     // jobs
      "CRM@8@4|SEC@9@-1|TRN@10@0|-1|0|6",          // storylines
      "OOOxOOOOOOOOOO",                            // nations
      "A@B@7@1@20|",                               // transport lines
      "F1@2|",                                     // colours of fleets
      "F1|",                                       // selected fleets
      "1|2016|000001000000000000000000000000000000000000000000000000000000|14",
      "S0$S1|",               // open wormholes
      "G1@500|G2@250@40@3|",  // gates
      "37|ACAAAAAABA",        // skills
      "A1|B7|",               // protected fleets
      "SS0@34500|",           // stations for sale
  };
  return sections;
}

// Writes the number of star systems, then for each its id, the number of its fleets and the fleets
// themselves: two for S0, and "|0|" for the others. The list comes from SpaceMap, so BuildWorld
// must have run before.
std::string FleetSection() {
  std::string section = fmt::format("{}|", SpaceMap::GetStarSystemsList().size());
  for (const StarSystemPtr& star : SpaceMap::GetStarSystemsList()) {
    section += star->id == "S0" ? "S0|2|BCD@P3_o@@29@301@1234@460@5@SS0@Home|BCB@1520@-33@460@5@F1@Raiders@SS0|"
                                : star->id + "|0|";
  }
  return section;
}

// A save of campaign A with all sections in use.
std::string FullSave() {
  AddOwnCampaign(kCampaignA, "First");
  Play(kCampaignA);
  SpaceMap::BuildWorld();
  // The same amount stands in the header below, and GetSaveString supplies it for the credits
  // section, so the gold has to be added before the text is put together.
  GoldManager::Add(4321);
  std::string save =
      "6;77|1.0|2031-01-02T03:04:05|1.0|<!SAVE_DATE|2031-01-02T03:04:05|SAVE_DATE!>|3|First|1|26|150|4321|0";
  save += ";150;0;2;1;2902;-1601;26;S0;SS0;0;5;0;0;0;0;0;1;";
  save += std::string(kShip) + ";" + FleetSection();
  // Starts at 1 because FleetSection has already taken the place of entry 0.
  for (size_t i = 1; i < Sections().size(); ++i) save += ";" + (i == 5 ? GoldManager::GetSaveString() : Sections()[i]);
  return save;
}

void Store(const std::string& id, const std::string& save) {
  SaveWrapper::SetString(Player::GetSaveKey(id), save);
}

TEST(CampaignSave, EverySectionComesBack) {
  const std::string save = FullSave();
  Store(kCampaignA, save);
  ASSERT_TRUE(Player::LoadSave());
  const std::vector<std::string> before = FieldsOf(save), after = FieldsOf(Player::GetSaveString());
  // Two fields up to the header, 17 numbers and ids, one ship and 21 sections: 2 + 17 + 1 + 21 =
  // 41.
  ASSERT_EQ(after.size(), 41u);
  // Fields 0 and 1 are left out; the second is the header with its dates and counters.
  for (size_t i = 2; i < after.size(); ++i) EXPECT_EQ(after[i], before[i]) << "field " << i;
  EXPECT_EQ(Player::campaignSaveUID, 77u);
  EXPECT_EQ(Player::spacePosition, engine::Vec3(2902, -1601, 0));
  EXPECT_EQ(GoldManager::Get(), 4321);
}

TEST(CampaignSave, ADamagedOneStartsAnewAndIsKept) {
  const std::string whole = FullSave();
  std::vector<std::string> damaged = {"6", "7;" + whole.substr(2), "garbage", std::string(5000, ';')};
  // Cuts the save every 97 characters, beginning after the third, and stops when 40 or fewer
  // characters would be missing.
  for (size_t cut = 3; cut + 40 < whole.size(); cut += 97) damaged.push_back(whole.substr(0, cut));
  for (const char* number : {"460|", ";26;", "R|2|", "10|S0", ";1;460"}) {
    std::string broken = whole;
    const size_t at = broken.find(number);
    // Replaces the second character of the match, so "460|" becomes "4x0|" and ";26;" becomes
    // ";x6;". Each pattern has to occur in the save: if one is not found, the whole save is added
    // undamaged and the load below succeeds where it should fail. "10|S0" thus depends on the
    // number of star systems and on S0 coming first.
    if (at != std::string::npos) broken.replace(at + 1, 1, "x");
    damaged.push_back(broken);
  }
  for (const std::string& save : damaged) {
    SCOPED_TRACE(save.substr(0, 200));
    Store(kCampaignA, save);
    engine::Log::Clear();
    EXPECT_FALSE(Player::LoadSave());
    EXPECT_EQ(Player::score, 0);
    EXPECT_EQ(Player::time, 0);
    EXPECT_TRUE(Player::planes.empty());
    // The rejected text is kept word for word under a second key, so the save that follows does
    // not destroy it.
    EXPECT_EQ(SaveWrapper::GetString(Player::GetSaveKey(kCampaignA) + "_unreadable"), save);
    Player::Save();
    EXPECT_TRUE(Player::LoadSave());
  }
}

// Every number in turn, as somebody might write it who wants to see what happens.
TEST(CampaignSave, NoNumberInItStopsTheGame) {
  const std::string whole = FullSave();
  const auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
  for (size_t start = 0; start < whole.size(); ++start) {
    // Goes on just at the first digit of a run, so a number is replaced once and as a whole.
    if (!isDigit(whole[start]) || (start > 0 && isDigit(whole[start - 1]))) continue;
    size_t end = start;
    while (end < whole.size() && isDigit(whole[end])) ++end;
    // This is the largest 32-bit signed number, so adding even 1 to it in an int would overflow.
    // "460|" becomes "2147483647|", a minus sign stays in front, and digits within ids such as SS0
    // are replaced too.
    Store(kCampaignA, whole.substr(0, start) + "2147483647" + whole.substr(end));
    SCOPED_TRACE(SaveWrapper::GetString(Player::GetSaveKey()).substr(start < 30 ? 0 : start - 30, 60));
    const bool isLoaded = Player::LoadSave();
    Player::PassTime(12);
    Player::Save();
    // A save may be refused, but one that was accepted must still be readable after time has
    // passed and it has been written again.
    EXPECT_TRUE(Player::LoadSave() || !isLoaded);
  }
}

TEST(CampaignSave, SeveralGamesStandSideBySide) {
  AddOwnCampaign(kCampaignA, "First");
  AddOwnCampaign(kCampaignB, "Second");
  Play(kCampaignA);
  SpaceMap::BuildWorld();
  Player::AddScore(30);
  GoldManager::Add(500);
  DockingPermission::Add("F3");
  TransportLines::LoadFromString("A@B@7@1@20|");
  Nations::SetName(eNation::green, "Moss Union");
  FleetManager::Add(*SpaceMap::GetStarSystem("S0"), std::make_shared<Fleet>("F1", engine::Vec3(0), eFleetState::known));
  FleetManager::GetFleetFromAllSystems("F1")->AddShips(eShip::CI_fighter, 3, 0);
  Player::Save();

  // Whatever the first campaign left in the static holders would show up in the checks that
  // follow.
  Play(kCampaignB);
  SpaceMap::BuildWorld();
  EXPECT_EQ(Player::score, 0);
  EXPECT_EQ(GoldManager::Get(), 0);
  EXPECT_EQ(DockingPermission::GetSaveString(), "");
  EXPECT_EQ(TransportLines::GetSaveString(), "");
  EXPECT_NE(Nations::GetName(eNation::green), "Moss Union");
  EXPECT_EQ(FleetManager::GetFleetFromAllSystems("F1"), nullptr);
  Player::AddScore(7);
  Player::Save();

  // The world is not rebuilt by hand this time; score, gold, permission, name and fleet must come
  // back from the save.
  Play(kCampaignA);
  EXPECT_EQ(Player::score, 30);
  EXPECT_EQ(GoldManager::Get(), 500);
  EXPECT_EQ(DockingPermission::GetSaveString(), "F3@");
  EXPECT_EQ(Nations::GetName(eNation::green), "Moss Union");
  EXPECT_NE(FleetManager::GetFleetFromAllSystems("F1"), nullptr);

  Player::AddScore(5);
  Player::Save();
  Player::DeleteSave(kCampaignB);  // the game that is being played goes on
  EXPECT_EQ(Player::score, 35);
  EXPECT_FALSE(Player::HasSave(kCampaignB));
  // Without an id this deletes the campaign being played, and its score in memory goes back to 0
  // along with the stored one.
  Player::DeleteSave();
  EXPECT_EQ(Player::score, 0);
  EXPECT_EQ(Player::GetCampaignSaveInfo(kCampaignA).score, 0);
}

TEST(CampaignSave, CountsOnlySavesThatChangedSomething) {
  AddOwnCampaign(kCampaignA, "A|b;c");
  Play(kCampaignA);
  Player::Save();
  const int common = Player::cdata.commonChangesCounter;
  CampaignSaveInfo info = Player::GetCampaignSaveInfo(kCampaignA);
  EXPECT_EQ(info.changesCounter, 1);
  // The bar and the semicolon separate fields in a save, so they are turned into spaces in the
  // name.
  EXPECT_EQ(info.name, "A b c");
  // Nothing has changed since the last save, so neither the campaign's counter nor the common one
  // may move.
  Player::Save();
  EXPECT_EQ(Player::GetCampaignSaveInfo(kCampaignA).changesCounter, 1);
  EXPECT_EQ(Player::cdata.commonChangesCounter, common);
  GoldManager::Add(1);
  Player::Save();
  EXPECT_EQ(Player::GetCampaignSaveInfo(kCampaignA).changesCounter, 2);
  EXPECT_EQ(Player::cdata.commonChangesCounter, common + 1);
  EXPECT_EQ(std::ranges::count(Player::cdata.startedCampaignsIds, kCampaignA), 1);

  Player::quitting = true;
  GoldManager::Add(1);
  Player::Save();
  EXPECT_TRUE(engine::Log::Contains("Player.Save wywolany z OnDisable?"));
  // The player now has 2 gold, but saving while quitting writes nothing, so the stored amount is
  // still 1.
  EXPECT_EQ(Player::GetCampaignSaveInfo(kCampaignA).gold, 1);
}

}  // namespace
}  // namespace game
