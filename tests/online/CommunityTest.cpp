// The campaigns of other players and the leaderboards, through the screens and with a real server.
#include "OwnProcess.h"
#include "PadWalk.h"
#include "ScreenLook.h"
#include "base/Text.h"
#include "core/services/Trl.h"
#include "logic/campaigns/CampaignLocalization.h"
#include "logic/screens/CampaignList.h"
#include "mission/dialogue/Dialogue.h"
#include "online/OnlineGame.h"
#include "online/account/CloudSave_InfoMessage.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/community/ServerWWW.h"
#include "online/screens/WindowCommunity.h"
#include "online/services/CloudSave_Utils.h"
#include "state/GameSaves.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/fields/MUI_ScreenKeyboard.h"

namespace game {
namespace {

using engine::HttpFields;
using testing::IsEmpty;
using testing::SizeIs;

// An author with so many campaigns, "Tale 1" the oldest.
void Publish(const TestServer& server, const std::string& author, int campaigns) {
  // These fields go out with each request of this author, so no session is needed. The address is
  // made from the name, so two authors in one test must differ in name.
  const HttpFields login{{"Mail", author + "@example.org"}, {"Password", "x"}};
  const auto ask = [&](const char* action, HttpFields fields) {
    fields.insert(fields.end(), login.begin(), login.end());
    EXPECT_THAT(server.Ask(action, fields), testing::HasSubstr("OK>"));
  };
  ask("RegisterV2", {{"Newsletter", "0"}});
  ask("Multi_ChangePlayerName", {{"PlayerName", author}});
  HttpFields saves;
  for (int i = 1; i <= campaigns; ++i) {
    const std::string data = fmt::format("SaveData_LEP{}", i);
    // The digest belongs to the text "no project", so the server accepts the campaign although
    // nothing can play it. It can be listed, sorted and picked, but a download ends with
    // tCampaignUnreadable. The title travels as Base64.
    saves.insert(saves.end(), {{fmt::format("DataMD5_LEP{}", i), CloudSave_Utils::MD5_encryptWithSalt("no project")},
                               {data, "no project"},
                               {data + "_prop_0_name", "active"},
                               {data + "_prop_0_value", "1"},
                               {data + "_prop_1_name", "title"},
                               {data + "_prop_1_value", CloudSave_Utils::EncodeBase64(fmt::format("Tale {}", i))}});
  }
  ask("StoreGameSaveV2", saves);
  // The score grows with the number of campaigns, which fixes the order of authors: with 2
  // campaigns Ada has 2000, with 1 Bob has 1000, and a player with 1500 comes between them.
  const std::string score = std::to_string(1000 * campaigns);
  // The hash covers campaign, score, session and key, joined without separators: for 2 campaigns
  // it is made from "-42000Score1". A change to one of these fields needs the same change in the
  // hash.
  ask("Multi_SetTopScore", {{"CampaignGuid", "-4"},
                            {"Score", score},
                            {"SessionID", "Score"},
                            {"SessionKey", "1"},
                            {"SessionHash", CloudSave_Utils::MD5_encryptWithSalt("-4" + score + "Score1")}});
}

// Expects the menu on the screen. The flag is set before the list of campaigns opens, as the way
// to the browser leads through that list.
void OpenBrowser(OnlineGame& game) {
  CampaignList::showSocial = true;
  game.Do(Trl::Get("tUI_Campaigns"));
  game.Do(Trl::Get("tUI_Community"));
}

// Expects the menu too. The server keeps the scores of campaign "4" under the number -4, which is
// where Publish puts its own.
void OpenLeaderboard(OnlineGame& game) {
  game.Do(Trl::Get("tUI_Campaigns"));
  game.Do(CampaignLocalization::GetName("4"));
  game.Do(Trl::Get("tUI_Leaderboard"));
}

// Waits until it is written out, and closes it.
bool ReadMessage(OnlineGame& game, const char* textKey) {
  // The result is kept before the dialogue closes, as the text can't be found afterwards. The
  // dialogue is closed even if the wait was in vain, so that it doesn't cover what the test does
  // next.
  const bool isShown = game.StepUntil([&] { return game.Says(textKey); }, 5);
  Dialogue::Close();
  game.Play();
  return isShown;
}

void Agree(OnlineGame& game) {
  EXPECT_TRUE(game.StepUntil([&] { return game.Find("Yes"); }));
  game.Do("Yes");
}

TEST(Community, PassesAProjectFromItsAuthorToAPlayerAndTheVoteBack) {
  constexpr const char* kTitle = "<color=red>Rust</color> & error";
  const TestServer server;
  // The author plays in a process of its own, so whatever the game below shows of the project has
  // come through the server.
  InOwnProcess([&] {
    OnlineGame author(server, "author");
    AddOwnCampaign(kCampaignA, kTitle);
    // Signing up comes after the project was added and is what brings it to the server; no upload
    // is asked for.
    author.SignUp();
  });

  OnlineGame game(server);
  OpenBrowser(game);
  game.Do(kTitle);  // found by the tags too: they are letters like any other
  Agree(game);
  EXPECT_TRUE(ReadMessage(game, "tCommunityCampaignAdded"));
  // Picking the same campaign a second time must lead to a message instead of a second entry.
  game.Do(kTitle);
  EXPECT_TRUE(ReadMessage(game, "tCommunityAddCampaignToListAlreadyExist"));
  game.Do("Close");
  game.Do(kTitle);
  game.Do("Choose");
  Player::SetFinished();
  game.Start("menu");
  game.Play();

  OpenBrowser(game);
  game.Do("Rate");
  game.Do("Star 5");
  // Two quick taps must count as one vote, which is why the server is asked for rating_cnt=1
  // below. The one game in games_cnt is the flight that was finished above.
  game.Tap("Send");
  game.Tap("Send");
  game.Play();
  EXPECT_THAT(server.Ask("GetGameSaveV2", {{"SaveId", "1"}, {"RetSave", "0"}}),
              testing::AllOf(testing::HasSubstr("rating_cnt=1,rating_avrg=5.0"), testing::HasSubstr("games_cnt=1")));
  EXPECT_TRUE(game.Find("5.0"));
}

TEST(Community, PagesSortsAndFilters) {
  const TestServer server;
  OnlineGame game(server);
  // With six to a page, 13 campaigns make three pages: Tale 1 to 6, Tale 7 to 12, and Tale 13
  // alone.
  Publish(server, "Ada", 13);
  OpenBrowser(game);
  EXPECT_TRUE(game.Find("Tale 6") && game.Find("1/3"));
  // One answer fails, and the page that was there must stay, with its number, instead of an empty
  // list or a 2/3 without content.
  server.Misbehave({{"status", "500"}});
  game.Do("window/next");
  EXPECT_TRUE(ReadMessage(game, "tCommunityStatusErrorLoading"));
  EXPECT_TRUE(game.Find("Tale 6") && game.Find("1/3"));
  // Two of these lead from page 1 to page 3. The third has nowhere to go and must neither change
  // the page nor ask the server.
  for (int i = 0; i < 3; ++i) game.Do("window/next");
  EXPECT_TRUE(game.Find("Tale 13") && game.Find("3/3"));
  game.Do("window/previous");
  EXPECT_TRUE(game.Find("Tale 7") && game.Find("Tale 12"));
  // The four are the first page, the failed attempt, page 2 and page 3. Going back to page 2 adds
  // none, as a page that has been loaded is remembered.
  EXPECT_THAT(server.Seen("GetGameSavesListV2"), SizeIs(4));

  // This is one of the texts from Publish that are no project. After the message it must not count
  // as added either.
  game.Do("Tale 7");
  Agree(game);
  EXPECT_TRUE(ReadMessage(game, "tCampaignUnreadable"));
  EXPECT_FALSE(Player::IsDownloadedSocialCampaignAdded(7));

  // The browser stands on page 2 here. A new order has to begin at page 1 again, where the newest,
  // Tale 13, is now in front.
  game.Do("Sort by: Most played");
  game.Do("Newest");
  EXPECT_TRUE(game.Find("Tale 13") && game.Find("1/3"));
  // Publish states no difficulty, so nothing matches. An empty result has a message of its own,
  // unlike an author whom nobody knows.
  game.Do("Difficulty: All");
  game.Do("Hard");
  EXPECT_TRUE(game.Says("tCommunityStatusEmptyList"));
  game.Fill("Author", "Bob");
  // Text in the field starts a search by itself after a pause in typing, and this is long enough
  // for it.
  game.Play(2.2);
  EXPECT_TRUE(game.Says("tCommunityStatusErrorAuthorNotFound"));

  const size_t asked = server.Seen("GetGameSavesListV2").size();
  MUI_InputText& author = *SceneObject::FindFirst<WindowCommunity>()->inputAuthorName;
  // With the screen keyboard open, the same pause must not start a search. The count stays at what
  // it was until ENTER, which adds exactly one request.
  SceneObject::FindFirst<MUI_ScreenKeyboard>(engine::Search::all)->Show(&author, "Author", nullptr);
  game.Play(0.1);
  game.Do("b");
  game.Play(2.2);
  EXPECT_THAT(server.Seen("GetGameSavesListV2"), SizeIs(asked)) << "a pad takes its time for each letter";
  game.Do("ENTER");
  game.Play(2.2);
  EXPECT_THAT(server.Seen("GetGameSavesListV2"), SizeIs(asked + 1));
}

TEST(Community, SurvivesWhateverTheServerSends) {
  const TestServer server;
  OnlineGame game(server);
  Publish(server, "Ada", 13);
  // A closed connection, an answer that breaks off and a page from something else than the game's
  // server must all end in the same message.
  for (const HttpFields& fault :
       std::vector<HttpFields>{{{"close", ""}}, {{"cut", ""}}, {{"reply", "<html></html>"}}}) {
    server.Misbehave(fault);
    OpenBrowser(game);
    EXPECT_TRUE(game.Says("tCommunityStatusErrorLoading")) << fault[0].first;
    // One closes the browser and one the list of campaigns, so that OpenBrowser finds the menu
    // again.
    game.Do("Close");
    game.Do("Close");
  }
  // The reply is well formed but its rating is absurd. What is shown has to stay at 5.0, the most
  // that a campaign can get.
  server.Misbehave({{"reply", "<TOTAL_COUNT=1><SAVE>id=1,title=QQ==,rating_avrg=1e30</SAVE>"}});
  OpenBrowser(game);
  EXPECT_TRUE(game.Find("5.0"));
  WindowCommunity& browser = *engine::SceneObject::FindAll<WindowCommunity>().at(0);
  for (int seed = 0; seed < 100; ++seed) {
    // The fault holds for two requests, as each pass makes two: one for the list and one for the
    // leaderboard. The seed is the number of the pass, so a failure can be repeated.
    server.Misbehave({{"mutate", std::to_string(seed)}, {"times", "2"}});
    // The choice alternates between 1 and 2, so it differs from that of the pass before.
    browser.OnSelectedSortBy(1 + seed % 2);
    ServerWWW::GetCampaignLeaderboard(seed == 0 ? -4 : seed, false, {}, {});
    game.Play(0.06);
    // Whatever the damaged answer looks like, the browser must not be left waiting for it.
    EXPECT_FALSE(game.Says("tCommunityStatusLoadingData")) << seed;
  }
}

TEST(Leaderboard, FollowsThePlayersOwnScoreAndName) {
  const TestServer server;
  OnlineGame game(server);
  game.SignUp();
  game.BackToMenu();
  OpenLeaderboard(game);
  EXPECT_TRUE(game.Says("tCommunityLeaderboardPlayerInfoNotFinished"));
  Play("4");
  Player::AddScore(1500);
  Player::SetFinished();
  game.Start("menu");
  // The score is sent from the menu, and this leaves time for it. Nobody else has a score on this
  // server, hence place 1, and without a name the player is anonymous.
  game.Play(4);
  OpenLeaderboard(game);
  EXPECT_TRUE(game.Shows("Your place: 1") && game.Says("tCommunityLeaderboardPlayerAnonymous"));
  game.Do("Close");
  ServerWWW::ChangePlayerName("Kestrel", {}, {});
  game.Play();
  const size_t asked = server.Seen("Multi_GetScoreLeaderboard").size();
  // Nothing is waited for between these two calls, so the leaderboard may still come with
  // "Kestrel". It must not be remembered as the current one: opening the screen asks again, which
  // makes two requests together with the one here.
  ServerWWW::ChangePlayerName("Merlin", {}, {});
  ServerWWW::GetCampaignLeaderboard(-4, true, {}, {});  // the server may answer this one first
  game.Play();
  game.Do("Leaderboard");
  EXPECT_TRUE(game.Find("Merlin"));
  EXPECT_THAT(server.Seen("Multi_GetScoreLeaderboard"), SizeIs(asked + 2));
}

TEST(Leaderboard, IsOpenToAPlayerWhoseAccountIsGone) {
  const TestServer server;
  OnlineGame game(server);
  // Five hours are played before signing up. They serve as the mark for whether the save outlives
  // the account.
  game.PlayUntilHour(5);
  game.SignUp();
  game.BackToMenu();
  Publish(server, "Ada", 2);
  // The account is deleted at the server directly, so the game still believes that it is logged
  // in.
  server.Ask("DeleteAccount",
             {{"Mail", OnlineGame::kEmail}, {"Password", CloudSave_Utils::MD5_encrypt(OnlineGame::kPassword)}});
  OpenLeaderboard(game);
  EXPECT_TRUE(game.Find("Ada") && game.Says("tCommunityLeaderboardPlayerInfoNotLogged"));
  EXPECT_THAT(game.Errors(), IsEmpty());
  // These lead back from the leaderboard over the campaign and the list to the menu, where the
  // player is told.
  for (int i = 0; i < 3; ++i) game.Do("Close");
  EXPECT_TRUE(game.Says("tCloudNotLoggedInInfo"));
  game.OpenCloud();
  EXPECT_TRUE(game.Says("tCloudErrorUnknownAccount"));
  game.Do(Trl::Get("tCloudButtonRegister"));
  // Only the repeated password is missing: mail and password are still in the form from the failed
  // login.
  game.Fill("tUI_PasswordRepeat", OnlineGame::kPassword);
  game.Do("Submit");
  game.Do(Trl::Get("tUI_Agree"));
  EXPECT_TRUE(CloudSave_UserSession::IsLoggedIn());
  EXPECT_EQ(5, Player::GetCampaignSaveInfo("2").time);
}

TEST(Leaderboard, TakesAScoreThatWasWonOffline) {
  const TestServer server;
  // Nobody is logged in here, so the result can only wait in what the device has stored. The next
  // game starts from that.
  InOwnProcess([&] {
    OnlineGame game(server);
    Play("4");
    Player::AddScore(1500);
    Player::SetFinished();
  });
  OnlineGame game(server);
  Publish(server, "Ada", 2);
  Publish(server, "Bob", 1);
  game.Do(Trl::Get("tUI_Campaigns"));
  game.Do(CampaignLocalization::GetName("4"));
  for (const auto& [trouble, reply] :
       {std::pair("close", ""), {"reply", "<ERROR=tCloudErrorBadRequest#>"}, {"reply", "<html>Log in</html>"}}) {
    // The fault is bound to the leaderboard's request, so that no other request can use it up.
    server.Misbehave({{trouble, reply}, {"for", "Multi_GetScoreLeaderboard"}});
    game.Do("Leaderboard");
    EXPECT_TRUE(game.Says("tCommunityLeaderboardFailedStatus")) << reply;
    game.Do("Close");
  }
  game.Do("Leaderboard");
  EXPECT_TRUE(game.Find("Ada") && game.Says("tCommunityLeaderboardPlayerInfoNotLogged"));

  game.Start("menu");
  game.Play();
  game.SignUp();
  game.BackToMenu();
  game.Play(2);
  OpenLeaderboard(game);
  // The stored 1500 was sent after signing up and stands between Ada with 2000 and Bob with 1000.
  EXPECT_TRUE(game.Shows("Your place: 2") && game.Says("tCommunityLeaderboardPlayerAnonymous"));
  game.Do("Close");
  game.Do("Leaderboard");
  // Three failed, one came while logged out and one after signing up. Opening it again adds none.
  EXPECT_THAT(server.Seen("Multi_GetScoreLeaderboard"), SizeIs(5)) << "the last one is remembered";
  EXPECT_TRUE(Player::cdata.customCampaignResultsForSend.IsEmpty());
}

TEST(Leaderboard, AScoreThatTheServerRefusesHoldsUpNoOther) {
  const TestServer server;
  OnlineGame game(server);
  game.SignUp();
  Player::cdata.customCampaignResultsForSend.Set(-6, 10);
  Player::cdata.customCampaignResultsForSend.Set(-4, 20);
  game.PlayUntilHour(1);
  // One refusal is enough to show it: the result for -6 stays for a later attempt, and the one for
  // -4 must still arrive within two visits to the menu.
  server.Misbehave({{"reply", "<ERROR>"}, {"for", "Multi_SetTopScore"}});
  for (int scenes = 0; scenes < 2; ++scenes) {
    game.Start("menu");
    game.Play(4);
  }
  EXPECT_THAT(Player::cdata.customCampaignResultsForSend.Entries(), testing::ElementsAre(testing::Pair(-6, 10)));
}

// The parameter is a screen size from ScreenLook::Sizes().
class OnlineScreens : public testing::TestWithParam<std::pair<int, int>> {};

TEST_P(OnlineScreens, HaveRoomForTheirTextsAndAnswerThePad) {
  const TestServer server;
  ScreenLook::PrepareForPictures(GetParam().first, GetParam().second);
  OnlineGame game(server, "phone", OnlineGame::Launch::awaitingLogin, GetParam());
  Publish(server, "Ada", 13);
  Publish(server, "Bob", 1);
  game.PlayUntilHour(30);
  game.SignUp();
  // Each language begins logged out, as its way starts with the button to register. The end of the
  // loop logs out again for the next one.
  game.Do("Log out");
  const double fadeIn = ScreenLook::TakesPictures() ? 2.5 : 0.6;
  for (const char* language : ScreenLook::Languages()) {
    // A name that begins with "t" is the key of a text and is translated first; others, such as
    // "window/info" or "Close", are used as they are.
    const auto visit = [&](const char* control, const char* name) {
      game.Do(control[0] == 't' ? Trl::Get(control) : control);
      ScreenLook::Look(name);
      // The pad is tried in one language only. The string_view makes this compare the letters and
      // not the pointers.
      if (language == std::string_view("EN")) {
        EXPECT_THAT(UnreachedByPad(game), IsEmpty()) << name;
      }
    };
    // Puts the texts of whole families of keys into the message line one after the other, so their
    // length is seen without bringing about each error. The line is looked up in the scene that is
    // open now.
    const auto answer = [](const std::vector<const char*>& families) {
      auto& line = *SceneObject::FindFirst<CloudSave_InfoMessage>();
      const auto say = [&line](const std::string& key) { line.ShowText(Trl::Get(key), true); };
      for (const char* family : families) ScreenLook::LookInTurn(line.text, family, say);
    };
    Trl::SetLanguage(language);
    game.Start("CloudSave");
    game.Play(fadeIn);
    visit("tCloudButtonRegister", "sign up");
    visit("window/info", "about news");
    answer({"tCloudError", "tCloudPassword", "tCloudEnter"});
    visit("window/help", "about the cloud");
    visit("Close", "log in");
    game.Fill("tUI_Password", OnlineGame::kPassword);
    visit("Submit", "saves");
    answer({"tCloudMessageSaves", "tCloudConfirm"});
    visit("tUI_Settings", "account settings");
    for (const char* way : {"tUI_PasswordChange", "tUI_PasswordReset", "tUI_DeleteAccount"}) {
      visit(way, way);
      game.Do("Close");
    }
    game.Start("menu");
    game.Play(fadeIn);
    CampaignList::showSocial = true;
    game.Do(Trl::Get("tUI_Campaigns"));
    visit("tUI_Community", "community");
    game.Do("Close");
    game.Do(CampaignLocalization::GetName("4"));
    visit("tUI_Leaderboard", "leaderboard");
    game.Start("CloudSave");
    game.Play();
    game.Do(Trl::Get("tUI_LogOut"));
  }
}

INSTANTIATE_TEST_SUITE_P(Sizes, OnlineScreens, ScreenLook::Sizes(), ScreenLook::NameOfSize);

}  // namespace
}  // namespace game
