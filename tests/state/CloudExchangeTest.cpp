/*
 * Checks how saves travel between a device and the cloud and which side wins when they differ.
 * Player::ExportCloudSave packs the stored saves into a CloudSave_Saves, CompareSave ranks two
 * such sets, and ImportCloudSave merges one into what the device holds. Some tests export real
 * saves made by SaveTimes, others write the JSON under the key "gameplay" by hand to set single
 * fields. Both the stored saves and the game in memory are shared static state, so the tests check
 * that an import leaves the better local progress alone.
 */
#include <nlohmann/json.hpp>

#include "core/services/DevLog.h"
#include "data/Crypto.h"
#include "data/Files.h"
#include "data/Json.h"
#include "economy/trade/GoldManager.h"
#include "online/cloud/CloudSave_Saves.h"
#include "state/GameSaves.h"
#include "state/player/PlayerShip.h"

namespace game {
namespace {

// Saves the present game so often that its counter reaches the number.
void SaveTimes(const std::string& id, int changes) {
  // One unit of gold goes in before each save because a save without a change does not raise the
  // counter. Gold and counter therefore stay level in a fresh campaign: after 3 changes it holds 3
  // gold, which later checks rely on.
  Play(id);
  while (Player::campaignChangesCounter < changes) {
    GoldManager::Add(1);
    Player::Save();
  }
}

TEST(CloudExchange, TheNewerPlaythroughWins) {
  AddOwnCampaign(kCampaignA, "First");
  SaveTimes("2", 3);
  const CloudSave_Saves older = Player::ExportCloudSave();
  SaveTimes("2", 5);
  SaveTimes("4", 1);  // not in the cloud
  const CloudSave_Saves newer = Player::ExportCloudSave();
  EXPECT_EQ(Player::CompareSave(older, newer), CompareSaveResult::Worse);
  EXPECT_EQ(Player::CompareSave(newer, older), CompareSaveResult::Better);
  EXPECT_EQ(Player::CompareSave(newer, newer), CompareSaveResult::Equal);

  Play("2");
  // The log must be active before the import, since the test reads the import's decisions from its
  // file.
  DevLog::Activate("1.0");
  Player::ImportCloudSave(older);
  const std::string log = engine::Files::Data().Read("DEV_LOG_1.0.txt").value_or("");
  EXPECT_THAT(log, testing::HasSubstr("Player: ImportCloudSave merged better campaign id=2\n"));
  EXPECT_THAT(log, testing::HasSubstr("Player: ImportCloudSave restored local campaign id=4\n"));
  // The cloud brings only 3 changes for campaign 2, so the device's 5 stay. Campaign 4 is absent
  // from the set and is kept as well.
  EXPECT_EQ(Player::GetCampaignSaveInfo("2").changesCounter, 5);
  EXPECT_EQ(Player::GetCampaignSaveInfo("4").changesCounter, 1);
  EXPECT_EQ(GoldManager::Get(), 5);  // also in the game that goes on
  EXPECT_TRUE(SaveWrapper::HasKey(std::string("LEP") + kCampaignA));

  Player::DeleteSave("4");
  const CloudSave_Saves without = Player::ExportCloudSave();
  // This set was exported after the deletion, so importing it must not bring campaign 4 back.
  Player::ImportCloudSave(without);
  EXPECT_FALSE(Player::HasSave("4"));
}

TEST(CloudExchange, TheLaterHourCountsBeforeThePurchases) {
  using enum CompareSaveResult;
  struct Game {
    const char* campaign;
    int hour, changes;
  };
  // The deleted text starts with a count: "0;" is none, and "1;4;77;" is one entry for campaign 4
  // with the number 77, the same that stands at the start of each save built below.
  struct Side {
    int changes;
    std::vector<Game> games;
    const char* deleted = "0;";
  };
  const auto saves = [](const Side& side) {
    nlohmann::ordered_json gameplay{
        {"common", fmt::format("6;5;17;1.0;d;1.0;d;PC|GOOGLE|-1|0;{};2;0;0;0;0;0;0;0;0;0;0;0;"
                               "0;0;0;0;{}0;",
                               side.changes, side.deleted)}};
    for (const Game& game : side.games)
      gameplay[Player::GetSaveKey(game.campaign)] =
          fmt::format("6;77|1.0|d|1.0|<!SAVE_DATE|d|SAVE_DATE!>|{}|Name|1|{}|0|0|0;", game.changes, game.hour);
    CloudSave_Saves set;
    set.AddSave("gameplay", engine::WriteJson(gameplay));
    return set;
  };
  // In the first case 25 hours beat 5 although the other side has 40 changes against 3. With equal
  // hours the changes decide, 9 against 8. In the third case the hours add up to 13 on both sides,
  // and again 9 changes beat 8. The 90 hours in an own campaign do not count, so that case is
  // equal.
  const struct {
    const char* about;
    Side first, second;
    CompareSaveResult result;
  } kCases[] = {
      {"a flight and many purchases", {3, {{"2", 25, 3}}}, {40, {{"2", 5, 40}}}, Better},
      {"purchases within the hour", {9, {{"2", 5, 9}}}, {8, {{"2", 5, 8}}}, Better},
      {"each in another campaign", {9, {{"2", 5, 3}, {"4", 8, 3}}}, {8, {{"2", 6, 3}, {"4", 7, 3}}}, Better},
      {"a test of an own project", {9, {{"2", 5, 3}, {kCampaignA, 90, 3}}}, {9, {{"2", 5, 3}}}, Equal},
      {"a campaign begun", {3, {{"2", 5, 3}, {"4", 1, 1}}}, {9, {{"2", 5, 3}}}, Better},
      {"a campaign deleted", {3, {{"2", 5, 3}, {"4", 1, 1}}}, {9, {{"2", 5, 3}}, "1;4;77;"}, Worse},
  };
  for (const auto& [about, first, second, result] : kCases) {
    EXPECT_EQ(Player::CompareSave(saves(first), saves(second)), result) << about;
    // Swapping the sides must turn the result round, or two devices could each believe that they
    // hold the better save.
    const CompareSaveResult opposite = result == Equal ? Equal : result == Better ? Worse : Better;
    EXPECT_EQ(Player::CompareSave(saves(second), saves(first)), opposite) << about;
  }
}

TEST(CloudExchange, ACampaignFinishedHereStaysSoAndItsScoreWaits) {
  SaveTimes("2", 3);
  // Exported before the campaign is finished, so the set knows neither the mark nor the score that
  // waits to be sent, and the import must not wipe them out.
  const CloudSave_Saves cloud = Player::ExportCloudSave();
  Player::AddFinishedCustomCampaign(-6);
  Player::cdata.customCampaignResultsForSend.Set(-6, 1200);
  Player::SaveCommon();
  Player::ImportCloudSave(cloud);
  EXPECT_TRUE(Player::IsFinishedCustomCampaign(-6));
  EXPECT_EQ(Player::cdata.customCampaignResultsForSend.Get(-6), 1200);
}

TEST(CloudExchange, TheShipFlownLastStaysTheDevicesOwnMatter) {
  Play("2");
  for (const eShip ship : {eShip::P_interceptor_A, eShip::P_fighter_A}) Player::AddShip(ship)->state = 1;
  // The second ship is chosen because its index, 1, cannot be mistaken for a fallback to the
  // first.
  Player::SetDefaultPlane(Player::planes.back());
  Player::Save();
  Player::ImportCloudSave(Player::ExportCloudSave());
  Player::defaultPlane = -1;  // as at the next start
  Player::Init();
  EXPECT_EQ(Player::GetDefaultPlaneIndex(), 1);
}

TEST(CloudExchange, ADamagedSetCostsNothing) {
  SaveTimes("2", 3);
  const std::string common = SaveWrapper::GetString("Save_Common"), save = SaveWrapper::GetString("SaveLogic_2");
  const auto setOf = [](const std::string& commonSave, const std::string& campaign) {
    return engine::WriteJson({{"common", commonSave}, {"SaveLogic_2", campaign}});
  };
  // Exists in memory alone, so it would be lost if a rejected set made the player load the
  // campaign again.
  Player::score = 77;  // not saved yet
  // The texts range from broken JSON and wrong types to a changed first character and a campaign
  // cut in half. In each case the stored counter, the gold and the unsaved score must stay as they
  // were.
  for (const std::string& text :
       std::vector<std::string>{"no json", "[1]", R"({"common":5})", R"({"common":"6;1;","LEPSocial__1":"***"})",
                                R"({"common":"x"})", setOf("7" + common.substr(1), save), setOf("", save),
                                setOf(common, save.substr(0, save.size() / 2)), setOf(common, "7" + save.substr(1))}) {
    CloudSave_Saves set;
    set.AddSave("gameplay", text);
    Player::ImportCloudSave(set);
    EXPECT_EQ(Player::GetCampaignSaveInfo("2").changesCounter, 3) << text;
    EXPECT_EQ(GoldManager::Get(), 3) << text;
    EXPECT_EQ(Player::score, 77) << text;
  }
}

TEST(CloudExchange, SoundSavesTravelWithoutTheirCommonSave) {
  AddOwnCampaign(kCampaignA, "First");
  SaveTimes("2", 3);
  SaveWrapper::SetString("Save_Common", "6;cut");
  // Makes the player read the common save again, so that the export meets the damaged text and not
  // the good data still in memory.
  Player::commonDataInitialized = false;
  const CloudSave_Saves set = Player::ExportCloudSave();
  Player::DeleteAllSaves(false);
  Player::ImportCloudSave(set);
  EXPECT_EQ(Player::GetCampaignSaveInfo("2").changesCounter, 3);
  // The list of own campaigns has to be recovered too, although the common save was unreadable.
  EXPECT_EQ(Player::GetEditorCampaignsIds().size(), 1u);
}

TEST(CloudExchange, APreviewTakesAnyNumber) {
  CloudSave_Saves set;
  // The number in the key is the smallest 64-bit signed integer. Its positive counterpart does not
  // fit into the type, so turning its sign would overflow.
  set.AddSave("gameplay", R"({"SaveLogic_Social__-9223372036854775808":"","SaveLogic_2":""})");
  EXPECT_TRUE(Player::GetSavePreview(set, false).starts_with("<b>First Watch"));
}

TEST(CloudExchange, AServerCannotChooseOtherKeys) {
  SaveTimes("2", 1);
  SaveWrapper::SetString("MUI_data8", "settings");
  CloudSave_Saves set = Player::ExportCloudSave();
  set.AddSave("MUI_data8", "changed");
  set.AddSave("LEP33333333", "{}");
  Player::ImportCloudSave(set);
  // An import takes over just the keys it recognises: the settings keep their value, while the key
  // with the prefix LEP, which own campaigns use, is stored.
  EXPECT_EQ(SaveWrapper::GetString("MUI_data8"), "settings");
  EXPECT_EQ(SaveWrapper::GetString("LEP33333333"), "{}");
}

TEST(CloudExchange, StrangersAreTold) {
  struct Case {
    const char *first, *second;  // identity and account
    CompareSaveResult result;
  };
  // An account of 0 agrees with any other, but 17 against 23 is a conflict of players. Different
  // identities conflict even on the same account, unless one of them is 0, in which case the side
  // that has an identity wins.
  for (const Case& c : {Case{"5;17", "5;0", CompareSaveResult::Equal},
                        {"5;17", "5;23", CompareSaveResult::ConflictPlayers},
                        {"5;17", "6;17", CompareSaveResult::Conflict},
                        {"0;17", "6;17", CompareSaveResult::Worse},
                        {"5;17", "0;17", CompareSaveResult::Better}}) {
    const auto saves = [](std::string identity) {
      CloudSave_Saves set;
      // The pair fills the second and third fields of the common save, right after the leading 6.
      set.AddSave("gameplay", R"({"common":"6;)" + identity + R"(;1.0;d;1.0;d;PC|GOOGLE|-1|0;8;2;0;"})");
      return set;
    };
    EXPECT_EQ(Player::CompareSave(saves(c.first), saves(c.second)), c.result) << c.first << " " << c.second;
  }
}

}  // namespace
}  // namespace game
