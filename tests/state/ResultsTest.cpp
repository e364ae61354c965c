/*
 * Follows a score from the end of a campaign into the list of results to be sent, where it waits
 * under the campaign's guid. It must survive a worse second game, failed tries to send it and an
 * answer that belongs to nothing.
 */
#include "online/cloud/CloudSave_UserSession.h"
#include "scene/SceneObject.h"
#include "scene/Time.h"
#include "state/GameSaves.h"

namespace game {
namespace {

TEST(CampaignResults, WaitUntilTheServerHasThem) {
  CloudSave_UserSession::logged_account_id = 7;
  Player::AddDownloadedSocialCampaign(4, R"({"ld":{"u":"12345678","l":true,"s":{"nodes":[]}}})");
  Play("Social__4");
  Player::AddScore(1200);
  Player::SetFinished();
  Player::AddScore(50);  // too late
  EXPECT_EQ(Player::cdata.customCampaignResultsForSend.Get(4), 1200);
  EXPECT_TRUE(Player::IsFinishedCustomCampaign(4));

  Player::DeleteSave();
  // The second game ends with 900, and the better 1200 stays.
  Player::AddScore(900);
  Player::SetFinished();
  EXPECT_EQ(Player::cdata.customCampaignResultsForSend.Get(4), 1200);

  // Without a connection each try fails, and the next one comes two minutes later.
  Player& player = engine::SceneObject::Create("Player").Add<Player>();
  CloudSave_UserSession::logged_email = CloudSave_UserSession::logged_password = "x";
  // Ten steps make 3 seconds, far less than the two minutes between tries.
  for (int i = 0; i < 10; ++i) {
    engine::Time::Advance(0.3);
    player.StepSendResults();
  }
  EXPECT_EQ(Player::cdata.customCampaignResultsForSend.Get(4), 1200);
  player.SendResultCallbakack(true);  // of nothing that was sent
  EXPECT_EQ(Player::cdata.customCampaignResultsForSend.Get(4), 1200);
}

TEST(CampaignResults, BelongToCampaignsOfTheServer) {
  // Built-in campaigns get negative guids and those of the server positive ones, so 6 and
  // "Social__6" can't collide.
  EXPECT_EQ(Player::GetCampaignCloudGuid("6"), -6);
  EXPECT_EQ(Player::GetCampaignCloudGuid("Social__123"), 123);
  EXPECT_EQ(Player::GetCampaignCloudGuid("Social__x"), std::nullopt);
  EXPECT_EQ(Player::GetCampaignCloudGuid("1234567890"), std::nullopt);
  EXPECT_EQ(Player::GetCampaignCloudGuid("tour"), std::nullopt);
}

}  // namespace
}  // namespace game
