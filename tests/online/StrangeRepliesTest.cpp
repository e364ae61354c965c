// Replies that look like a success and are none, and answers that come too late.
#include <gmock/gmock.h>

#include "OwnProcess.h"
#include "data/Store.h"
#include "input/InputFeed.h"
#include "online/OnlineGame.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "online/community/ServerWWW.h"
#include "online/services/CloudSave_Utils.h"

namespace game {
namespace {

TEST(StrangeReplies, AnAccountWhoseGameIsMissingIsNotOverwritten) {
  const TestServer server;
  // The account is made in a process of its own, so that this one starts a new OnlineGame and has
  // to fetch the account through LoginV2.
  InOwnProcess([&] { OnlineGame(server).SignUp(); });
  server.PointGameHere();
  // Counted after the sign-up, so only uploads caused by the strange login can change the number.
  const size_t storesBefore = server.Seen("StoreGameSaveV2").size();
  // The block carries the right salted hash of its content "A", so the missing game is what makes
  // this reply strange, not a damaged block.
  const std::string onlyAProject = "<##SAVE_LEP1=" + CloudSave_Utils::MD5_encryptWithSalt("A") + ">A</##SAVE>";
  server.Misbehave({{"reply", "<LOGIN_OK><ACCOUNT_ID=1>" + onlyAProject}, {"for", "LoginV2"}});
  OnlineGame game(server);
  game.PlayUntilHour(9);
  game.Start("menu");
  game.Play();
  EXPECT_TRUE(game.Says("tCloudErrorStrangeReply"));
  EXPECT_EQ(server.Seen("StoreGameSaveV2").size(), storesBefore);
}

TEST(StrangeReplies, AnUploadEndsWithItsAccount) {
  const TestServer server;
  OnlineGame game(server);
  game.SignUp();
  game.BackToMenu();
  // Set only after the sign-up, whose own requests must not be held up; from here on an upload
  // stays under way through the whole logout.
  server.Misbehave({{"delay", "60"}, {"for", "StoreGameSaveV2"}});
  game.PlayUntilHour(9);
  game.Start("menu");
  game.Start("CloudSave");
  game.StepSeconds(1.2);
  engine::Vec2 logOut;
  ASSERT_TRUE(game.PixelOf(*game.Find("Log out"), logOut));
  // Neither of two quick taps may log out: after each, the question is still shown and the
  // upload's object still lives. The later tap ends both.
  for (const char* const tap : {"first", "second, in haste"}) {
    engine::InputFeed::FingerDown(0, logOut);
    game.Step();
    engine::InputFeed::FingerUp(0);
    game.Step(2);
    ASSERT_TRUE(game.Says("tCloudConfirmLogoutMessage") && engine::SceneObject::Find("StoreGameSave")) << tap;
  }
  game.Tap("Log out");
  game.Step();
  EXPECT_FALSE(engine::SceneObject::Find("StoreGameSave"));
}

TEST(StrangeReplies, OnlyAnEmptyLeaderboardIsCalledEmpty) {
  const TestServer server;
  OnlineGame game(server);
  int64_t campaign = 1;
  for (const auto& [reply, expected] :
       {std::pair("", "empty"), std::pair("<ERROR=tCloudErrorBadRequest#Hash>", "failed"),
        std::pair("<HTML>Welcome to our hotel</HTML>", "failed")}) {
    // The empty case steers nothing, so the server gives its own answer for a campaign without
    // scores.
    if (*reply) server.Misbehave({{"reply", reply}});
    std::string outcome;
    ServerWWW::GetCampaignLeaderboard(
        campaign++, false, [&](const std::vector<LeaderboardScore>&) { outcome = "empty"; },
        [&](ServerWWWErrorCode) { outcome = "failed"; });
    game.Play();
    EXPECT_EQ(outcome, expected) << reply;
  }
}

}  // namespace
}  // namespace game
