// One player, whose devices are mostly locked and seldom closed: the game stays open on them, in flight or in the
// workshop, while others go on.
#include "base/Clock.h"
#include "core/services/SceneName.h"
#include "editor/projects/Project.h"
#include "mission/dialogue/Dialogue.h"
#include "online/Deeds.h"
#include "online/DeviceProcess.h"
#include "scene/Scenes.h"
#include "state/GameSaves.h"

namespace game {
namespace {

// Checks that devices of one account share saves, projects, scores and downloads through a test
// server without losing what either did. The constructor gives phone and tablet the same start:
// the phone plays two campaigns to hour 5 and signs up, then the tablet logs in. The tests mostly
// hand the devices on through On, and a device left in a flight or in the workshop goes on there
// from what it has. HourOn goes to the menu first, where the progress of the others is expected to
// have arrived.
class LockedDevices : public testing::Test {
 protected:
  static constexpr const char *kFirst = "2", *kSecond = "4", *kDownloaded = "Social__77";

  LockedDevices() {
    engine::Clock::Set(engine::DateTime({.year = 2031, .month = 5, .day = 9}));
    phone.Do([](OnlineGame& game) {
      Fly(game, kFirst, 5);
      Fly(game, kSecond, 5);
      game.Start(SceneName::menu);
      game.SignUp();
      game.BackToMenu();
      game.Play();
    });
    phone.Lock();
    tablet.Do([](OnlineGame& game) {
      game.LogIn();
      game.BackToMenu();
    });
    tablet.Lock();
  }

  // Somebody takes it up, and lays it aside again for some hours.
  template <class Deed>
  std::string On(DeviceProcess& device, Deed deed) {
    device.Unlock();
    std::string answer = device.Do(deed);
    device.Lock();
    // The time passes after the lock, so whichever device comes next is taken up 3 hours later.
    // HourOn goes through here as well, so even a look costs 3 hours.
    engine::Clock::Set(engine::Clock::Now().PlusHours(3));
    return answer;
  }

  // The hour is absolute: Fly to 5 and then to 9 plays 4 hours more. A device that is already in
  // this campaign goes on without a new take-off, which is what keeps a flight open over several
  // turns.
  static void Fly(OnlineGame& game, const char* campaign, int untilHour) {
    const bool isFlying = engine::Scenes::Current() == SceneName::mission && Campaign::GetCurrentId() == campaign;
    if (!isFlying) Deeds::TakeOff(game, campaign);
    game.PlayUntilHour(untilHour);
    Deeds::Upload(game);
  }
  static void Write(OnlineGame& game, const char* word) {
    Deeds::Write(word);
    Deeds::Upload(game);
  }

  // Waits for at most 40 steps of 0.5 s, so 20 s of play. The text is looked for once more after
  // the loop, since the last step may have brought it.
  static bool IsTold(OnlineGame& game, const char* text) {
    for (int wait = 0; wait < 40 && !game.Says(text); ++wait) {
      Dialogue::Close();  // what the story says
      game.StepSeconds(0.5);
    }
    return game.Says(text);
  }

  int HourOn(DeviceProcess& device, const char* campaign) {
    return std::stoi(On(device, [=](OnlineGame& game) {
      Deeds::GoToMenu(game);
      return std::to_string(Player::GetCampaignSaveInfo(campaign).time);
    }));
  }

  // Stands before the devices that are built with it, so it is also destroyed after them.
  TestServer server;
  DeviceProcess phone{server, "phone"}, tablet{server, "tablet"};
};

TEST_F(LockedDevices, KeepTheFlightOfEach) {
  On(phone, [](OnlineGame& game) { Fly(game, kFirst, 6); });
  On(tablet, [](OnlineGame& game) { Fly(game, kSecond, 9); });
  // The phone has been in this flight since before the tablet reached hour 9 in the other
  // campaign. Its upload must bring hour 30 without putting the other one back to 5.
  On(phone, [](OnlineGame& game) { Fly(game, kFirst, 30); });
  EXPECT_EQ(HourOn(tablet, kFirst), 30);
  EXPECT_EQ(HourOn(phone, kSecond), 9);
}

TEST_F(LockedDevices, SendWhatIsWrittenInAWorkshopThatStaysOpen) {
  On(tablet, [](OnlineGame& game) {
    Deeds::OpenWorkshop(game, kCampaignA);
    Write(game, "ice");
  });
  const auto wordsOnPhone = [this] {
    return On(phone, [](OnlineGame& game) {
      Deeds::GoToMenu(game);
      return ProjectUtility::GetProjectData(kCampaignA);
    });
  };
  On(phone, [](OnlineGame& game) { Fly(game, kFirst, 9); });
  // The workshop has been open since "ice", and the phone has uploaded a flight meanwhile. The
  // next word still has to reach the cloud.
  On(tablet, [](OnlineGame& game) { Write(game, "fog"); });
  EXPECT_THAT(wordsOnPhone(), testing::HasSubstr("ice fog"));
  On(phone, [](OnlineGame& game) {
    Deeds::OpenWorkshop(game, kCampaignB);
    Write(game, "hail");
  });
  On(tablet, [](OnlineGame& game) { Write(game, "wind"); });
  EXPECT_THAT(wordsOnPhone(), testing::HasSubstr("ice fog wind"));
}

// Whoever logs in next replaces what is on the device.
TEST_F(LockedDevices, AskBeforeALogOutThatLosesAFlight) {
  On(tablet, [this](OnlineGame& game) {
    // Uploads fail here, so hour 9 stays on the tablet alone. The cloud menu is left open for the
    // clicks further down.
    server.Misbehave({{"close", ""}, {"for", "StoreGameSaveV2"}, {"times", "9"}});
    Fly(game, kSecond, 9);
    Deeds::GoToMenu(game);
    game.OpenCloud();
    server.Behave();
  });
  const int changes =
      std::stoi(On(tablet, [](OnlineGame&) { return std::to_string(Player::cdata.commonChangesCounter); }));
  // The phone raises its counter at least to the tablet's before it uploads, so the counter alone
  // does not show that the tablet has something of its own.
  On(phone, [=](OnlineGame& game) {
    Fly(game, kFirst, 9);
    while (Player::cdata.commonChangesCounter < changes) Player::RaiseCommonChangesCounter(true);
    Deeds::Upload(game);
  });
  const bool isAsked = !On(tablet, [](OnlineGame& game) {
                          game.Do("Upload");
                          game.Play();
                          game.Do("Log out");
                          return std::string(game.Says("tCloudConfirmLogoutMessage") ? "asked" : "");
                        }).empty();
  // Either will do: the player was asked, or the flight had reached the cloud. The phone is only
  // looked at if nobody was asked.
  EXPECT_TRUE(isAsked || HourOn(phone, kSecond) == 9);
}

TEST_F(LockedDevices, KeepAFlightThoughAnotherHasANewerVersionOfTheCampaign) {
  On(phone, [](OnlineGame& game) {
    Deeds::GoToMenu(game);
    Deeds::Download(77, 1);
    Fly(game, kDownloaded, 5);
  });
  On(tablet, [](OnlineGame& game) { Fly(game, kDownloaded, 6); });
  // No request gets through while the phone flies on to 84, so it alone has these hours when the
  // tablet takes version 2.
  server.Misbehave({{"close", ""}, {"times", "99"}});
  On(phone, [](OnlineGame& game) { Fly(game, kDownloaded, 84); });
  server.Behave();
  On(tablet, [](OnlineGame& game) {
    Deeds::GoToMenu(game);
    Deeds::Download(77, 2);
    Fly(game, kFirst, 9);
  });
  // The phone comes first: it has to send hour 84 before the tablet can show it.
  for (DeviceProcess* const device : {&phone, &tablet}) EXPECT_EQ(HourOn(*device, kDownloaded), 84);
}

TEST_F(LockedDevices, KeepACampaignThatIsDownloadedAgainAtOnce) {
  const auto look = [](OnlineGame& game) {
    Deeds::GoToMenu(game);
    EXPECT_TRUE(Player::IsDownloadedSocialCampaignAdded(77));
    EXPECT_FALSE(Player::IsDownloadedSocialCampaignAdded(78)) << "removed once more";
  };
  On(phone, [](OnlineGame& game) {
    Deeds::GoToMenu(game);
    for (const int guid : {77, 78}) Deeds::Download(guid, 1);
    Deeds::Upload(game);
    for (const char* const campaign : {kDownloaded, "Social__78"}) Deeds::Remove(campaign);
    for (const int guid : {77, 78}) Deeds::Download(guid, 1);  // the cloud has not answered yet
    Deeds::Remove("Social__78");
    game.Play();
  });
  // The phone looks a second time, after the tablet had its turn, to see that nothing from there
  // removes 77 or restores 78.
  for (DeviceProcess* const device : {&phone, &tablet, &phone}) On(*device, look);
}

TEST_F(LockedDevices, SendNoScoreAtEachStart) {
  On(phone, [](OnlineGame& game) {
    Fly(game, kSecond, 9);
    Deeds::Finish(700);
    Deeds::Upload(game);
    game.Play(5);
  });
  const auto scoresAfterStarts = [this] {
    for (DeviceProcess* const device : {&phone, &tablet}) {
      device->Close();
      device->Start();
      device->Do([](OnlineGame& game) { game.Play(5); });
    }
    return server.Seen("Multi_SetTopScore").size();
  };
  // The first round of starts may still send the score and sets the mark. Two more rounds must add
  // nothing to it.
  const size_t scores = scoresAfterStarts();
  EXPECT_GE(scores, 1);
  for (int start = 0; start < 2; ++start) EXPECT_EQ(scoresAfterStarts(), scores);
}

TEST_F(LockedDevices, KeepAScoreWhenTheOtherOfTwoGamesIsChosen) {
  DeviceProcess laptop(server, "laptop");
  laptop.Do([](OnlineGame& game) {
    Fly(game, kSecond, 9);
    Deeds::Finish(700);
    Deeds::GoToMenu(game);
    game.LogIn();
    EXPECT_TRUE(game.Says("tCloudMessageSavesConflictInfoCloudMenu"));
    game.BackToMenu();
    game.Play(5);
    game.OpenCloud();
    // This gives up the laptop's hour 9 for the cloud's hour 5. The 700 points were made in the
    // flight given up, and still have to arrive exactly once.
    game.Do("Download");
    game.BackToMenu();
    EXPECT_EQ(Player::GetCampaignSaveInfo(kSecond).time, 5);
    game.Play(5);
  });
  EXPECT_EQ(server.Seen("Multi_SetTopScore").size(), 1);
}

TEST_F(LockedDevices, BringNoDeletedSaveBack) {
  On(phone, Deeds::GoToMenu);
  // Unlocked before the tablet flies, and not taken through On afterwards, so the phone deletes
  // the save while it has been sitting in the menu all along.
  phone.Unlock();
  On(tablet, [](OnlineGame& game) { Fly(game, kFirst, 9); });
  phone.Do([](OnlineGame& game) {
    Deeds::Delete(kSecond);
    game.Play(2);
    EXPECT_FALSE(Player::HasSave(kSecond));
  });
  EXPECT_EQ(HourOn(tablet, kSecond), 0);
}

// One campaign is only deleted, the other one is begun anew as well.
TEST_F(LockedDevices, LoseNoFlightThatWentOnSinceAnotherDeletedIt) {
  DeviceProcess laptop(server, "laptop");
  On(laptop, [](OnlineGame& game) {
    game.LogIn();
    game.BackToMenu();
    game.Play();
    Deeds::TakeOff(game, kFirst);
  });
  On(tablet, [](OnlineGame& game) { Fly(game, kSecond, 9); });
  On(phone, [](OnlineGame& game) {
    Deeds::GoToMenu(game);
    for (const char* const campaign : {kFirst, kSecond}) Deeds::Delete(campaign);
    Fly(game, kFirst, 3);
  });
  On(tablet, [](OnlineGame& game) {
    EXPECT_TRUE(IsTold(game, "tGameDeletedElsewhere"));
    Fly(game, kSecond, 30);
  });
  for (DeviceProcess* const device : {&phone, &tablet}) EXPECT_EQ(HourOn(*device, kSecond), 30);
  On(laptop, [](OnlineGame& game) {
    Fly(game, kFirst, 30);
    Deeds::GoToMenu(game);
    // The cloud has the game begun anew, at hour 3, and the laptop the old one, at 30. The player
    // has to choose, and until then the laptop keeps its own.
    EXPECT_TRUE(game.Says("tUI_CloudConflict"));
    EXPECT_EQ(Player::GetCampaignSaveInfo(kFirst).time, 30);
  });
}

// The deletion counts up to hour 60. One from an older version counts at any hour, so nothing would keep the game.
TEST_F(LockedDevices, TellOnceHowADeletedGameCanBeKept) {
  for (const bool isOfOlderVersion : {false, true}) {
    const char* const campaign = isOfOlderVersion ? kFirst : kSecond;
    On(tablet, [=](OnlineGame& game) { Fly(game, campaign, 9); });
    On(phone, [=](OnlineGame& game) {
      Fly(game, campaign, 60);
      Deeds::GoToMenu(game);
      Deeds::Delete(campaign);
      if (isOfOlderVersion) Player::cdata.deletedCampaignsSavesUIDs.pop_back();  // the hour
      Player::RaiseCommonChangesCounter(true);
      Deeds::Upload(game);
    });
    On(tablet, [=](OnlineGame& game) {
      // The tablet is at hour 9, below 60, so flying on could still keep the game. At hour 20 that
      // is just as true, yet it must not be said again.
      EXPECT_EQ(IsTold(game, "tGameDeletedElsewhere"), !isOfOlderVersion);
      Dialogue::Close();
      game.PlayUntilHour(20);
      game.Start(SceneName::mission);
      EXPECT_FALSE(IsTold(game, "tGameDeletedElsewhere"));
    });
  }
}

TEST_F(LockedDevices, AskAboutOneCampaignAndShareTheOthers) {
  server.Misbehave({{"close", ""}, {"times", "99"}});
  On(tablet, [](OnlineGame& game) {
    Deeds::GoToMenu(game);
    Player::DeleteSave(kSecond);
    Player::cdata.deletedCampaignsSavesUIDs.clear();  // as if that one had never been here
    // With neither a save nor a record of its deletion, this begins a second game of the campaign,
    // at hour 3 while the cloud has 5.
    Fly(game, kSecond, 3);
  });
  server.Behave();
  On(phone, [](OnlineGame& game) { Fly(game, kFirst, 9); });
  On(tablet, [](OnlineGame& game) {
    Fly(game, kSecond, 4);
    Deeds::GoToMenu(game);
    EXPECT_TRUE(game.Says("tUI_CloudConflict"));
    EXPECT_EQ(Player::GetCampaignSaveInfo(kFirst).time, 9);
    EXPECT_EQ(Player::GetCampaignSaveInfo(kSecond).time, 4);
  });
}

}  // namespace
}  // namespace game
