/*
 * Writes the data that all campaigns share to the store, reads it back as a new process would, and
 * compares the fields. Further tests damage the stored text and expect the game to start all the
 * same, with the bad text put aside and own campaigns found again. The last ones feed in
 * downloaded campaigns that are broken or too large, first through the checked way in and then
 * straight into the store.
 */
#include "logic/campaigns/CampaignLocalization.h"
#include "state/GameSaves.h"

namespace game {
namespace {

// As a new process does.
void Restart() {
  // The old values still lie in the static data, so LoadCommon has to replace them, not add to
  // them.
  Player::commonDataInitialized = false;
  Player::LoadCommon();
}

TEST(CommonSave, BeginsWithNothing) {
  Player::LoadCommon();
  // FieldsOf begins with one field and adds one for each semicolon, so 28 fields mean 27
  // semicolons.
  EXPECT_EQ(FieldsOf(Player::GetCommonSaveString(false)).size(), 28u);  // nothing behind the last ";"
  EXPECT_EQ(Campaign::GetCurrentId(), "2");
}

TEST(CommonSave, ComesBackWhole) {
  AddOwnCampaign(kCampaignA, "First");
  Player::AddDownloadedSocialCampaign(123, SaveWrapper::GetString(std::string("LEP") + kCampaignA));
  // The second download of the same campaign must not list it twice; after the restart one entry
  // is expected.
  Player::AddDownloadedSocialCampaign(123, SaveWrapper::GetString(std::string("LEP") + kCampaignA));
  Player::RemoveEditorCampaignId("none");
  // AddOwnCampaign has listed this id already, so this is a repeated entry too.
  Player::AddEditorCampaignId(kCampaignA);
  Player::SetCustomCampaignRatedDifficulty(55, 3);
  Player::SetCustomCampaignRatedRating(-6, 4);
  Player::AddFinishedCustomCampaign(-6);
  Player::cdata.customCampaignResultsForSend.Set(-6, 1200);
  Player::cdata.deletedCampaignsSavesUIDs.push_back({"4", 99});
  Player::SetCustomizedShipColor(1, {0.5f, 0.25f, 1, 0.5f});
  Play("Social__123");
  Player::Save();
  const std::vector<std::string> before = FieldsOf(SaveWrapper::GetString("Save_Common"));

  Restart();
  EXPECT_EQ(Campaign::GetCurrentId(), "Social__123");
  EXPECT_EQ(Player::GetDownloadedSocialCampaignsIds(), std::vector<std::string>{"Social__123"});
  EXPECT_EQ(Player::GetCustomCampaignRatedRating(-6), 4);
  EXPECT_EQ(Player::GetCustomCampaignRatedRating(7), -1);
  EXPECT_EQ(Player::GetCustomizedShipColor(1), (engine::Color{0.5f, 0.25f, 1, 0.5f}));
  EXPECT_EQ(Player::GetCustomizedShipColor(9), (engine::Color{1, 1, 1, 0.5f}));
  std::vector<std::string> after = FieldsOf(Player::GetCommonSaveString(false));
  after[6] = before[6];  // the date
  EXPECT_EQ(after, before);

  // The campaign being removed is the current one, so the choice has to fall back to "2", and its
  // text must leave the store.
  Player::RemoveDownloadedSocialCampaignId("Social__123");
  EXPECT_EQ(Campaign::GetCurrentId(), "2");
  EXPECT_FALSE(SaveWrapper::HasKey("LEPSocial__123"));
}

TEST(CommonSave, ADamagedOneIsKeptAndHidesNothing) {
  AddOwnCampaign(kCampaignA, "First");
  const std::string whole = SaveWrapper::GetString("Save_Common");
  std::vector<std::string> damaged = {"5" + whole.substr(1), "x"};
  std::string boundless = whole;
  // Three characters are replaced, so ";0;0;" becomes ";99999999;0;": a number far beyond what the
  // text can hold.
  boundless.replace(boundless.find(";0;0;"), 3, ";99999999;");
  damaged.push_back(boundless);
  // Cuts at 20, 27, 34 and so on, each leaving out at least the last five characters.
  for (size_t cut = 20; cut + 4 < whole.size(); cut += 7) damaged.push_back(whole.substr(0, cut));
  for (const std::string& save : damaged) {
    SCOPED_TRACE(save);
    SaveWrapper::SetString("Save_Common", save);
    Restart();
    EXPECT_FALSE(Player::isInitializingCommon);
    // The damaged text can't be relied on for the list. The campaign's own text still lies under
    // its "LEP" key, and the list is rebuilt from there.
    EXPECT_EQ(Player::cdata.editorCampaignsIds.size(), 1u) << "found again in the store";
    EXPECT_EQ(SaveWrapper::GetString("Save_Common_unreadable"), save);
    Player::AddEditorCampaignId(kCampaignA);
    EXPECT_EQ(Player::GetEditorCampaignsIds().size(), 1u);
  }
}

std::string StoryOf(int nodes) {
  // The first node stands before the loop, which starts at 1, so the list has exactly the wanted
  // number of nodes and no comma at its end. Name and page are longer than the game shows: 300 and
  // 11000 characters.
  std::string list = R"({"t":1})";
  for (int i = 1; i < nodes; ++i) list += R"(,{"t":1})";
  const std::string name(300, 'x'), page(11000, 'x');
  return fmt::format(R"({{"ld":{{"u":"12345678","n":"{}","i":["{}"],"s":{{"nodes":[{}]}}}}}})", name, page, list);
}

TEST(CommonSave, ADownloadIsReadBeforeItIsStored) {
  const std::string head = R"({"ld":{"u":"12345678","n":)";
  // Four reasons to refuse: no JSON at all, arrays nested 100000 deep, a name of 3 MiB, and one
  // node more than the 5000 allowed.
  for (const std::string& text :
       {std::string("no campaign"), head + std::string(100000, '[') + std::string(100000, ']') + "}}",
        head + '"' + std::string(3 << 20, 'x') + "\"}}", StoryOf(5001)}) {
    EXPECT_FALSE(Player::AddDownloadedSocialCampaign(5, text));
    EXPECT_FALSE(SaveWrapper::HasKey("LEPSocial__5"));
  }
}

// Another device may have fetched it, or a friend have passed it on with his save.
TEST(CommonSave, ADownloadThatIsTooLargeIsListedButNotPlayed) {
  // Written past AddDownloadedSocialCampaign, which would have refused the second text.
  SaveWrapper::SetString("LEPSocial__5", StoryOf(5000));
  SaveWrapper::SetString("LEPSocial__6", StoryOf(5001));
  Player::LoadCommon();
  // Set after LoadCommon, which would otherwise replace the list; ReloadSocial then reads both
  // texts.
  Player::cdata.downloadedCampaignsIds = {"Social__5", "Social__6"};
  Campaign::ReloadSocial();
  EXPECT_TRUE(Campaign::CanPlay("Social__5"));
  EXPECT_FALSE(Campaign::CanPlay("Social__6"));
  // What is shown gets cut: the name from 300 to 200 characters, the intro from 11000 to 10000.
  EXPECT_EQ(CampaignLocalization::GetName("Social__6"), std::string(200, 'x'));
  EXPECT_EQ(CampaignLocalization::GetIntro("Social__6", 0), std::string(10000, 'x'));
}

}  // namespace
}  // namespace game
