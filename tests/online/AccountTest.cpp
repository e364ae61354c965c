// Accounts and cloud saves, through the screens and with a real server.
#include <fstream>
#include <set>

#include "OwnProcess.h"
#include "app/App.h"
#include "base/Clock.h"
#include "base/Log.h"
#include "core/screens/Scenes.h"
#include "core/services/Trl.h"
#include "data/Crypto.h"
#include "data/Folders.h"
#include "data/Store.h"
#include "logic/screens/CampaignList.h"
#include "net/Http.h"
#include "online/OnlineGame.h"
#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "scene/Scenes.h"
#include "state/GameSaves.h"

namespace game {
namespace {

using engine::Clock;
using engine::Scenes;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::Key;
using testing::SizeIs;
using Session = CloudSave_UserSession;

// One server lasts for a whole test, while each call of On is a launch of the game on a named
// device. What passes from one launch to the next has to go through that device's saved data or
// the server.
class Account : public testing::Test {
 protected:
  void On(const char* device, const std::function<void(OnlineGame&)>& play) {
    InOwnProcess([&] {
      OnlineGame game(server, device);
      play(game);
    });
  }
  // The hour marks the game: later checks of SavedHour tell by it whose progress a device holds.
  void SignUpAtHour(const char* device, int hour, const char* email = OnlineGame::kEmail) {
    On(device, [&](OnlineGame& game) {
      game.PlayUntilHour(hour);
      game.SignUp(email);
      EXPECT_TRUE(Session::IsLoggedIn());
    });
  }
  static int SavedHour() { return Player::GetCampaignSaveInfo("2").time; }

  TestServer server;
};

TEST(NoServer, KeepsNobodyWaitingAndSaysSo) {
  // Any request at all fails the test, as there is no server to send it to.
  engine::Http::AnswerWith([](const engine::HttpRequest& request) {
    ADD_FAILURE() << request.Url();
    return engine::HttpReply{};
  });
  RegisterScenes();
  engine::GameDriver game;
  game.Start("CloudSave");
  game.StepSeconds(0.5);
  // The cloud's scene was started, but without a server the game must have gone to the menu by
  // itself.
  ASSERT_EQ("menu", Scenes::Current());
  game.Tap("Cloud");
  game.StepSeconds(4);
  EXPECT_TRUE(game.Shows("No server is set"));

  CampaignList::showSocial = true;
  game.Start("menu");
  for (const char* const button : {"Campaigns", "Community"}) {
    game.StepSeconds(0.5);
    EXPECT_TRUE(game.Tap(button));
  }
  game.StepSeconds(0.5);
  EXPECT_TRUE(game.Shows("No server is set"));
}

TEST_F(Account, IsOfferedOnTwoLaterDaysOnly) {
  const engine::DateTime first = *engine::DateTime::Parse("2031-05-09T17:00:00");
  // The hours count from the first launch. At 8 and at 30 the offer appears and is put off with
  // Later; at 60, after two offers, it stays away. All launches are on one device, which has to
  // remember the earlier ones.
  const std::pair<double, bool> kLaunches[] = {{0, false}, {6, false}, {8, true}, {30, true}, {60, false}};
  for (const auto& [hoursLater, isOffered] : kLaunches) {
    Clock::Set(first.PlusHours(hoursLater));
    On("phone", [&](OnlineGame& game) {
      EXPECT_EQ(isOffered, game.Says("tUI_CloudInfo")) << hoursLater;
      if (isOffered) game.Do("Later");
      EXPECT_EQ("menu", Scenes::Current());
    });
  }
  EXPECT_THAT(server.Seen(), IsEmpty());
}

TEST_F(Account, RefusesWhatCannotBeRight) {
  OnlineGame game(server);
  game.OpenCloud();
  // Each case has just one mistake, so the answer shows which check has refused it.
  const struct {
    const char *email, *password, *again, *answer;
  } kCases[] = {{"pilot@home", "abcd", "abcd", "address is not complete"},
                {"pilot@home.test", "abc", "abc", "at least 4 characters"},
                {"pilot@home.test", "abcd", "abcD", "passwords differ"}};
  for (const auto& [email, password, again, answer] : kCases) {
    game.Fill("tUI_Email", email);
    game.Fill("tUI_Password", password);
    game.Fill("tUI_PasswordRepeat", again);
    game.Do("Submit");
    EXPECT_TRUE(game.Shows(answer)) << answer;
  }
  // This must come before the login below, which does ask the server. Until here the game has to
  // refuse by itself.
  EXPECT_THAT(server.Seen(), IsEmpty());
  game.LogIn();
  EXPECT_TRUE(game.Says("tCloudErrorUnknownAccount"));
}

// Each block is a new launch on the same phone, so it also checks what the last one left behind:
// the session, the newsletter's setting, the logout and the changed password.
TEST_F(Account, LivesFromSigningUpToItsDeletion) {
  constexpr const char* kNewPassword = "Merlin-88";
  SignUpAtHour("phone", 5);
  On("phone", [&](OnlineGame& game) {
    EXPECT_TRUE(game.Shows("Logged in as •••••@example.org")) << "by itself";
    game.OpenCloud();
    game.Do("Settings");
    game.Do("News by e-mail");
    game.Do("New password");
    game.Fill("tUI_PasswordOld", OnlineGame::kPassword);
    game.Fill("tUI_PasswordNew", kNewPassword);
    game.Fill("tUI_PasswordRepeat", kNewPassword);
    game.Do("Submit");
    EXPECT_TRUE(game.Says("tCloudPasswordChangedInfo"));
  });
  On("phone", [&](OnlineGame& game) {
    EXPECT_TRUE(Session::IsLoggedIn() && Session::newsletter_agree);
    game.OpenCloud();
    game.Do("Log out");
  });
  On("phone", [&](OnlineGame& game) {
    EXPECT_FALSE(Session::IsLoggedIn());
    // LogIn uses the first password here, which the block before last has replaced.
    game.LogIn();
    EXPECT_TRUE(game.Says("tCloudErrorWrongPassword"));
    game.Do("Forgotten?");
    game.Do("Submit");
    EXPECT_TRUE(game.Says("tCloudSendResetPasswordDoneInfo"));
    game.Do("Close");
    game.LogIn("pilot@example.org ", kNewPassword);  // as the keyboards of phones complete it
    game.Do("Settings");
    game.Do("Delete account");
    game.Fill("tUI_Password", kNewPassword);
    game.Do("Submit");
    EXPECT_TRUE(game.Says("tCloudInfoAccountDeleted"));
    game.Do("OK");
    game.LogIn(OnlineGame::kEmail, kNewPassword);
    EXPECT_TRUE(game.Says("tCloudErrorUnknownAccount"));
    game.BackToMenu();
    game.SignUp();
    EXPECT_TRUE(Session::IsLoggedIn());
    EXPECT_EQ(5, SavedHour());  // it goes over to the new account
  });
  // ElementsAre compares the order too, so a field that is added, renamed or moved fails here.
  EXPECT_THAT(server.Seen("RegisterV2").at(0).fields,
              ElementsAre(Key("Action"), Key("Hash"), Key("GameName"), Key("GameVersion"), Key("SID"), Key("Mail"),
                          Key("Password"), Key("Newsletter"), Key("DeviceId"), Key("FirstLogin")));
  EXPECT_THAT(server.Seen("SendResetPassword"), SizeIs(1));
}

TEST_F(Account, LeadsBackToTheLoginWhenAnotherDeviceHasEndedIt) {
  // The server gets a digest instead of the password, so requests made by hand must carry the
  // same.
  const auto digest = [](const char* password) { return engine::Crypto::Md5(password); };
  OnlineGame game(server);
  game.SignUp();
  // A device learns that its session has ended only when it next asks for something. Changing the
  // newsletter's setting is such a request.
  const auto touchAccount = [&game] {
    game.Do("Settings");
    game.Do("News by e-mail");
  };
  // Plays the other device, straight at the server and past this game's session.
  server.Ask("ChangePassword", {{"Mail", OnlineGame::kEmail},
                                {"Password", digest(OnlineGame::kPassword)},
                                {"NewPassword", digest("Merlin-88")}});
  touchAccount();
  EXPECT_TRUE(game.Says("tCloudErrorWrongPassword"));
  game.Fill("tUI_Password", "Merlin-88");
  game.Do("Submit");
  EXPECT_TRUE(Session::IsLoggedIn());
  server.Ask("DeleteAccount", {{"Mail", OnlineGame::kEmail}, {"Password", digest("Merlin-88")}});
  touchAccount();
  EXPECT_TRUE(game.Says("tCloudErrorUnknownAccount"));
  EXPECT_EQ(Player::GetSaveCloudUserId(), 0u);  // the game may join another account
}

TEST_F(Account, LeavesThePasswordInNoLogAndNoFile) {
  // The digest is as good as the password for logging in, so it may not appear either.
  const std::string secrets[] = {OnlineGame::kPassword, engine::Crypto::Md5(OnlineGame::kPassword)};
  On("phone", [&](OnlineGame& game) {
    game.SignUp();
    EXPECT_TRUE(Session::IsLoggedIn());
    for (const std::string& secret : secrets) EXPECT_FALSE(engine::Log::Contains(secret));
    // Something must be stored, since the next launch logs in by itself, but not in readable form.
    EXPECT_THAT(
        engine::Store::Protected().GetText("CloudSave_password") + engine::Store::Plain().GetText("CloudSave_password"),
        testing::AllOf(testing::Not(IsEmpty()), testing::Not(testing::HasSubstr(secrets[0]))));
  });
  // Searched after the device's launch has ended, so that what it writes on closing is there as
  // well.
  for (const auto& file : std::filesystem::recursive_directory_iterator(engine::Folders::Data())) {
    if (!file.is_regular_file()) continue;
    std::ifstream stream(file.path());
    const std::string bytes(std::istreambuf_iterator<char>(stream), {});
    for (const std::string& secret : secrets) EXPECT_EQ(bytes.npos, bytes.find(secret)) << file.path();
  }
}

TEST_F(Account, CarriesGamesAndProjectsBetweenDevices) {
  SignUpAtHour("phone", 5);
  On("tablet", [](OnlineGame& game) {
    game.LogIn();
    EXPECT_EQ(5, SavedHour());
    game.BackToMenu();
    // The name is made of marks like those in the server's replies. It must come back as plain
    // text and not be read as a reply without a save.
    AddOwnCampaign(kCampaignA, "<NO_SAVE></##SAVE>");
    game.PlayUntilHour(9);
    // The menu is where the newer game gets uploaded, before the phone asks for it below.
    game.Start("menu");
    game.Play();
  });
  On("phone", [](OnlineGame& game) {
    EXPECT_EQ(9, SavedHour());
    EXPECT_EQ("<NO_SAVE></##SAVE>", Campaign::Find(kCampaignA)->name);
    EXPECT_THAT(game.Errors(), IsEmpty());
  });
}

// Both devices have a game and a project of their own. The question may be left open on either of
// them, and neither game may change until someone chooses.
TEST_F(Account, OverwritesNothingUnaskedInAConflict) {
  On("phone", [](OnlineGame&) { AddOwnCampaign(kCampaignA, "Made on the phone"); });
  SignUpAtHour("phone", 5);
  On("tablet", [](OnlineGame& game) {
    AddOwnCampaign(kCampaignB, "Made on the tablet");
    game.PlayUntilHour(70);
    game.LogIn();
    EXPECT_TRUE(game.Says("tCloudMessageSavesConflictInfoCloudMenu"));
    // 70 hours are two days and 22 hours; the account's game stands at 5.
    EXPECT_TRUE(game.Shows("Day: 0  5:00") && game.Shows("Day: 2  22:00"));
    game.BackToMenu();
  });
  // The tablet left without an answer, so the account must still hold the game of hour 5.
  On("phone", [](OnlineGame&) { EXPECT_EQ(5, SavedHour()); });
  On("tablet", [](OnlineGame& game) {
    EXPECT_EQ(70, SavedHour());
    // The next launch asks again, and this time without a way to the menu.
    EXPECT_TRUE(game.Says("tUI_CloudConflict") && !game.Find("MENU"));
    game.Do("Cloud account");
    game.Play(1);
    game.Do("Upload");
  });
  On("phone", [](OnlineGame& game) {
    EXPECT_EQ(5, SavedHour());
    game.Do("Later");
    game.OpenCloud();
    game.Do("Download");
    EXPECT_EQ(70, SavedHour());
    // The choice was between the games alone: the projects of both devices are kept together.
    EXPECT_THAT(Player::GetEditorCampaignsIds(), testing::UnorderedElementsAre(kCampaignA, kCampaignB));
  });
}

TEST_F(Account, AsksBeforeItTakesOverTheGameOfAnother) {
  SignUpAtHour("phone", 5);
  On("phone", [this](OnlineGame& game) {
    // The guest's account is made without a game, so joining it would leave the phone's game
    // without a place.
    server.Ask("RegisterV2",
               {{"Mail", "guest@example.org"}, {"Password", engine::Crypto::Md5("abcd")}, {"Newsletter", "0"}});
    game.OpenCloud();
    game.Do("Log out");
    game.LogIn("guest@example.org", "abcd");
    EXPECT_TRUE(game.Says("tCloudMessageDeleteLocalSaveOnRegister"));
    game.Do("No");
  });
  On("phone", [](OnlineGame& game) {
    // A No also undoes the login, and the game stays. Only the Yes below gives it up.
    EXPECT_FALSE(Session::IsLoggedIn());
    EXPECT_EQ(5, SavedHour());
    game.LogIn("guest@example.org", "abcd");
    game.Do("Yes");
    EXPECT_TRUE(Session::IsLoggedIn());
    EXPECT_FALSE(Player::HasSave("2"));
  });
}

// The deletion happens at three moments: while the login's answer is under way, after the login
// has failed, and after an upload has failed. Each time the account still holds hour 5, and
// neither the next launch nor another device may bring it back.
TEST_F(Account, BringsNoDeletedGameBackWheneverItLearnsOfThat) {
  const auto deleteAll = [](OnlineGame& game) {
    EXPECT_EQ(5, SavedHour());
    Player::DeleteAllSaves(true);
    game.Play(1);
    EXPECT_FALSE(Player::HasSave("2"));
  };
  const char* const kRequests[] = {"LoginV2", "LoginV2", "StoreGameSaveV2"};
  const char* const kFaults[] = {"delay", "close", "close"};
  for (int i = 0; i < 3; ++i) {
    const std::string mail = fmt::format("pilot{}@example.org", i), device = fmt::format("phone{}", i);
    SignUpAtHour(device.c_str(), 5, mail.c_str());
    InOwnProcess([&] {
      server.Misbehave({{kFaults[i], "0.2"}, {"for", kRequests[i]}});
      OnlineGame game(server, device.c_str(), OnlineGame::Launch::impatient);
      // In the first round nothing is waited for, so that the deletion falls within the 0.2
      // seconds of the delayed login.
      if (i > 0) game.Play();
      deleteAll(game);
    });
    On(device.c_str(), [](OnlineGame&) { EXPECT_FALSE(Player::HasSave("2")); });
    On(("tablet" + device).c_str(), [&](OnlineGame& game) {
      game.LogIn(mail.c_str());
      EXPECT_FALSE(Player::HasSave("2"));
    });
  }
}

// The phone deletes its game while it cannot reach the server. When it gets through at last, the
// tablet has begun a newer game in the same account, which that old wish must not remove.
TEST_F(Account, LosesNoGameToADeletionThatWasAskedForBefore) {
  SignUpAtHour("phone", 5);
  InOwnProcess([this] {
    server.Misbehave({{"close", ""}, {"for", "LoginV2"}});
    OnlineGame game(server, "phone");
    Player::DeleteAllSaves(true);
  });
  On("tablet", [](OnlineGame& game) {
    game.LogIn();
    game.BackToMenu();
    Player::DeleteAllSaves(true);
    game.Play();
    // The clock goes on by an hour, so that the new game is clearly later than both deletions.
    Clock::Set(Clock::Now().PlusHours(1));
    game.PlayUntilHour(7);
    game.Start("menu");
    game.Play();
  });
  for (const char* const device : {"phone", "tablet"}) On(device, [](OnlineGame&) { EXPECT_EQ(7, SavedHour()); });
}

// The phone still owes the first account a deletion when it takes over the guest's game. Back in
// the first account it must show both games, hours 5 and 9, and ask, instead of carrying out the
// old deletion.
TEST_F(Account, LosesNoGameToADeletionOnceThisDeviceHoldsThatOfAnother) {
  SignUpAtHour("phone", 5);
  SignUpAtHour("guest's", 9, "guest@example.org");
  InOwnProcess([this] {
    server.Misbehave({{"close", ""}, {"for", "LoginV2"}, {"times", "2"}});
    OnlineGame game(server, "phone");
    Player::DeleteAllSaves(true);
    game.LogIn("guest@example.org");
    EXPECT_EQ(9, SavedHour());
    game.Do("Log out");
    game.LogIn();
    EXPECT_TRUE(game.Says("tCloudMessageSavesConflictInfoCloudMenuDifferentCloudUsers"));
    EXPECT_TRUE(game.Shows("Day: 0  5:00") && game.Shows("Day: 0  9:00"));
  });
}

TEST_F(Account, DeletesAGameOnlyForAnAccountThatWasMade) {
  const char* const kSecond = "second@example.org";
  SignUpAtHour("phone", 5);
  On("phone", [&](OnlineGame& game) {
    // Goes only as far as the consent. The account is requested by the Agree that follows, so each
    // attempt below can end differently after the same Yes.
    const auto agreeToDelete = [&game] {
      game.Do("Submit");
      EXPECT_TRUE(game.Says("tCloudMessageDeleteLocalSaveOnRegister"));
      game.Do("Yes");
    };
    game.OpenCloud();
    game.Do("Log out");
    game.Do(Trl::Get("tCloudButtonRegister"));
    for (const char* const field : {"tUI_Password", "tUI_PasswordRepeat"}) game.Fill(field, OnlineGame::kPassword);
    agreeToDelete();  // the address has an account
    game.Do(Trl::Get("tUI_Agree"));
    EXPECT_TRUE(game.Says("tCloudErrorAccountExists"));
    EXPECT_EQ(5, SavedHour());

    game.Do("tUI_Password");  // a tap into the field that is being edited would only move its cursor
    game.Fill("tUI_Email", kSecond);
    agreeToDelete();
    // Turning back at the terms comes after the Yes, and still nothing may be deleted.
    game.Do("Back");
    EXPECT_EQ(5, SavedHour());

    agreeToDelete();
    // The consent and the terms are given, but no account comes of it, so the game has to stay.
    server.Misbehave({{"close", ""}});
    game.Do(Trl::Get("tUI_Agree"));
    EXPECT_TRUE(game.Says("tCloudServerCantBeReached"));
    EXPECT_EQ(5, SavedHour());

    agreeToDelete();
    game.Do(Trl::Get("tUI_Agree"));
    EXPECT_EQ(kSecond, Session::logged_email);
    EXPECT_FALSE(Player::HasSave("2"));
  });
}

// --- When the server is no good.

const std::pair<engine::HttpFields, const char*> kFaults[] = {
    {{{"close", ""}}, "tCloudServerCantBeReached"},
    {{{"cut", ""}}, "tCloudServerCantBeReached"},
    {{{"status", "404"}}, "tCloudServerCantBeReached"},
    {{{"status", "500"}, {"reply", "<LOGIN_OK><SAVE_OK><OK>"}}, "tCloudServerCantBeReached"},
    {{{"untrusted", ""}}, "tCloudServerCantBeReached"},
    {{{"redirect", "http://127.0.0.1:1/"}}, "tCloudServerCantBeReached"},
    {{{"reply", "<html><body>Welcome to the hotel's network</body></html>"}}, "tCloudErrorStrangeReply"},
    {{{"reply", std::string(1 << 20, '<')}}, "tCloudErrorStrangeReply"}};

// The wrong password leaves the login open with the address filled in. The login, the upload from
// the conflict between hours 70 and 5, and the password's reset then each meet the eight faults in
// turn.
TEST_F(Account, TellsOfEachFaultAndGoesOn) {
  SignUpAtHour("phone", 5);
  OnlineGame game(server, "tablet");
  game.PlayUntilHour(70);
  game.LogIn(OnlineGame::kEmail, "wrong");
  const auto suffer = [&](const char* button) {
    // The reply with status 500 carries the marks of success and must count as a failure all the
    // same. The last one is a megabyte of opening brackets, which the reading of replies has to
    // survive.
    for (const auto& [fault, message] : kFaults) {
      server.Misbehave(fault);
      game.Do(button);
      EXPECT_TRUE(game.Says(message)) << button << " " << fault[0].first << testing::PrintToString(game.Texts());
    }
  };
  game.Fill("tUI_Password", OnlineGame::kPassword);
  suffer("Submit");
  // Without a fault the login now succeeds and leads to the conflict, which offers the Upload that
  // suffers next.
  game.Do("Submit");
  suffer("Upload");
  game.Do("Settings");
  game.Do("Reset password");
  suffer("Submit");
  EXPECT_EQ(70, SavedHour());
}

TEST_F(Account, NeitherWaitsForASlowServerNorMindsBeingLeft) {
  SignUpAtHour("phone", 5);
  On("phone", [&](OnlineGame& game) {
    server.Misbehave({{"delay", "60"}, {"for", "StoreGameSaveV2"}, {"times", "3"}});
    game.PlayUntilHour(6);
    game.Start("menu");
    // The server would answer after 60 seconds; the game has to give up by itself within these
    // 15.5.
    game.StepSeconds(15.5);
    EXPECT_TRUE(game.Says("tCloudErrorStoreTimeout"));
    game.PlayUntilHour(7);
    game.Start("menu");
    game.Start("choose_steering");  // and quits, with the upload under way
  });
  InOwnProcess([&] {
    server.Misbehave({{"delay", "60"}, {"for", "LoginV2"}});
    OnlineGame game(server, "phone", OnlineGame::Launch::impatient);
    // The menu must be there although the login is still waiting. Only the start of a game is held
    // back, with a message, until the login gives up: at most 10.5 seconds after the launch.
    EXPECT_EQ("menu", Scenes::Current());
    game.StepSeconds(1);
    game.Tap("Start");
    game.StepSeconds(0.5);
    EXPECT_TRUE(game.Says("tCloudStillLoggingIn"));
    game.Tap("OK");
    game.StepSeconds(9);
    EXPECT_TRUE(game.Says("tCloudErrorConnectionTimeout"));
    EXPECT_EQ(7, SavedHour());
  });
}

// The answer with the game of hour 9 arrives a second after the launch, when Exit has been tapped
// already. The login may finish, but it must not call off the quitting.
TEST_F(Account, LetsTheGameBeClosedWhileANewerOneArrives) {
  SignUpAtHour("phone", 5);
  On("tablet", [](OnlineGame& game) {
    game.LogIn();
    game.BackToMenu();
    game.PlayUntilHour(9);
    game.Start("menu");
    game.Play();
  });
  InOwnProcess([this] {
    server.Misbehave({{"delay", "1"}, {"for", "LoginV2"}});
    OnlineGame game(server, "phone", OnlineGame::Launch::impatient);
    game.Tap("Exit");
    game.Play(1.1);
    EXPECT_TRUE(Session::IsLoggedIn() && engine::App::IsQuitting());
  });
}

TEST_F(Account, TriesAFirstUploadAgainOnlyNowAndThen) {
  On("phone", [this](OnlineGame& game) {
    // The server refuses every upload, so a retry in each frame would send hundreds in ten
    // seconds. Six are allowed.
    server.Misbehave(
        {{"reply", "<ERROR=tCloudErrorMissingSaveData#LEP5>"}, {"for", "StoreGameSaveV2"}, {"times", "999"}});
    game.PlayUntilHour(5);
    game.SignUp();
    game.Play(10);
    EXPECT_LE(server.Seen("StoreGameSaveV2").size(), 6u);
  });
}

// Three uploads are under way at once, for hours 6, 7 and 8. When the server then accepts only the
// first, the game must not take hour 8 for saved.
TEST_F(Account, TakesALateAnswerForNoOtherUpload) {
  SignUpAtHour("phone", 5);
  On("phone", [](OnlineGame& game) {
    std::string first;  // the digest of its game
    bool isAnswering = false;
    // No value leaves the request open, and it is asked about again later. That is how the first
    // upload can get its answer once isAnswering is set.
    engine::Http::AnswerWith([&](const engine::HttpRequest& upload) -> std::optional<engine::HttpReply> {
      const auto digest = std::ranges::find(upload.Form(), "DataMD5_gameplay", &engine::HttpFields::value_type::first);
      if (first.empty()) first = digest->second;
      if (!isAnswering || digest->second != first) return std::nullopt;
      return engine::HttpReply{"<SAVE_OK>"};
    });
    for (const int hour : {6, 7, 8}) {
      OnlineGame::PlayUntilHour(hour);
      CloudSave_Controller::TrySendChangedLocalSave(true);
      game.Step(2);
    }
    isAnswering = true;
    game.StepSeconds(14);
    // The stored copy must still differ from the present game; if they were equal, the newest
    // upload would count as done.
    EXPECT_NE(Session::cloudSaves.GetSave("gameplay"), Player::ExportGameplayCloudSave());
    // 16 seconds after the uploads the unanswered one must still run into its time limit,
    // untouched by the late answer.
    game.StepSeconds(2);
    EXPECT_TRUE(game.Says("tCloudErrorStoreTimeout"));
  });
}

// Plays on while the server leaves uploads without an answer.
class SlowUpload : public Account {
 protected:
  static constexpr const char* kOther = "other@example.org";

  // Signing up needs the real server, so the handler takes its place only afterwards. The upload
  // sent here then stays open while the test works in the settings.
  SlowUpload() : game(server) {
    game.SignUp();
    game.BackToMenu();
    game.PlayUntilHour(6);
    engine::Http::AnswerWith([this](const engine::HttpRequest& request) -> std::optional<engine::HttpReply> {
      std::map<std::string, std::string> form;
      for (const auto& [name, value] : request.Form()) form[name] = value;
      // An action without an entry gets an empty reply. Only the upload is left waiting while its
      // entry is empty, so a test lets it through by filling replies.
      if (form["Action"] != "StoreGameSaveV2") return engine::HttpReply{replies[form["Action"]]};
      if (replies["StoreGameSaveV2"].empty()) return std::nullopt;
      // Noted only when the upload is answered, so that is also when a retry under a new name
      // would show.
      senders.insert(form["Mail"]);
      return engine::HttpReply{replies["StoreGameSaveV2"]};
    });
    CloudSave_Controller::TrySendChangedLocalSave(true);
    Do("Cloud");
    Do("Settings");
  }
  // The pauses have to stay short, or the upload would run into its time limit first: the password
  // test makes seven taps, which take 4.9 seconds.
  void Do(std::string_view control) {
    EXPECT_TRUE(game.Tap(control)) << control;
    game.StepSeconds(0.7);
  }
  void Fill(std::string_view field, std::string_view text) {
    Do(field);
    game.PressKey(engine::Key::end);
    // The backspaces clear what the field holds, which may be no longer than 30 characters.
    game.Type(std::string(30, '\b') + std::string(text));
  }

  OnlineGame game;
  std::map<std::string, std::string> replies;  // by action
  std::set<std::string> senders;
};

// The refusal ends the session, and another account logs in while the first one's upload is still
// open. Once the server accepts uploads, none may arrive with the new address, or the game would
// land in the wrong account.
TEST_F(SlowUpload, IsNeverSentInTheNameOfTheNextAccount) {
  replies = {{"SetNewsletter", "<ERROR=tCloudErrorWrongPassword>"}, {"LoginV2", "<LOGIN_OK><ACCOUNT_ID=2><NO_SAVE>"}};
  Do("News by e-mail");  // another device has changed the password
  Fill("tUI_Email", kOther);
  Fill("tUI_Password", OnlineGame::kPassword);
  Do("Submit");
  EXPECT_EQ(Session::logged_email, kOther);
  replies["StoreGameSaveV2"] = "<SAVE_OK>";
  game.StepSeconds(1);
  EXPECT_FALSE(senders.contains(kOther));
}

// The open upload still carries the old password, so its refusal says nothing about the session,
// which has the new one by then.
TEST_F(SlowUpload, EndsNoSessionWhosePasswordWasChangedMeanwhile) {
  replies = {{"ChangePassword", "<CHANGE_OK>"}};
  Do("New password");
  Fill("tUI_PasswordOld", OnlineGame::kPassword);
  Fill("tUI_PasswordNew", "Merlin-88");
  Fill("tUI_PasswordRepeat", "Merlin-88");
  Do("Submit");
  EXPECT_EQ(Session::logged_password, "Merlin-88");
  replies["StoreGameSaveV2"] = "<ERROR=tCloudErrorWrongPassword>";
  game.StepSeconds(1);
  EXPECT_TRUE(Session::IsLoggedIn());
  EXPECT_FALSE(game.Says("tCloudErrorWrongPassword"));
}

// Replies are damaged in a way that the seed repeats: seed 0 gives a wrong digest for the game, 1
// to 24 alter the login's reply. Whatever the game makes of them, its own save must stay.
TEST_F(Account, KeepsItsGameWhateverComesOfAMutatedReply) {
  SignUpAtHour("phone", 5);
  OnlineGame game(server);
  game.OpenCloud();
  game.Do("Log out");
  for (int seed = 0; seed < 25; ++seed) {
    server.Misbehave(seed == 0 ? engine::HttpFields{{"wrongDigest", "gameplay"}}
                               : engine::HttpFields{{"mutate", std::to_string(seed)}, {"for", "LoginV2"}});
    game.Fill("tUI_Password", OnlineGame::kPassword);
    game.Do("Submit");
    // A damaged reply may lead to a question, a login or an error. These two lines bring each of
    // them back to the login form for the next seed.
    if (game.Find("No")) game.Do("No");
    if (game.Find("Log out")) game.Do("Log out");
    ASSERT_EQ(5, SavedHour()) << seed;
  }
}

}  // namespace
}  // namespace game
