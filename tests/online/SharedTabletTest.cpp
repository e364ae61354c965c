// Two people, each with an account or without one, who share a tablet. Each run of the game is a process of its own.
#include <climits>
#include <fstream>
#include <nlohmann/json.hpp>
#include <random>
#include <set>

#include "OwnProcess.h"
#include "base/Clock.h"
#include "base/Text.h"
#include "core/services/Trl.h"
#include "data/Crypto.h"
#include "data/Folders.h"
#include "data/Json.h"
#include "online/OnlineGame.h"
#include "online/cloud/CloudSave_Reply.h"
#include "online/cloud/CloudSave_StoreLogin.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "scene/Scenes.h"
#include "state/GameSaves.h"
#include "state/saves/GameOwner.h"

namespace game {
namespace {

using testing::IsEmpty;
using testing::SizeIs;
using Session = CloudSave_UserSession;

// The server belongs to the fixture and keeps the accounts from one run to the next, while each
// device keeps its own data folder. What a run holds in memory ends with its process, so tests
// pass on state only through these two.
class SharedTablet : public testing::Test {
 protected:
  static constexpr const char *kTablet = "tablet", *kOwner = OnlineGame::kEmail, *kFriend = "friend@example.org";

  void On(const char* device, const std::function<void(OnlineGame&)>& play) {
    InOwnProcess([&] {
      OnlineGame game(server, device);
      play(game);
    });
  }
  // The hour is saved before signing up, so the new account receives this game.
  void SignUpAtHour(const char* device, int hour, const char* email) {
    On(device, [&](OnlineGame& game) {
      game.PlayUntilHour(hour);
      game.SignUp(email);
      EXPECT_TRUE(Session::IsLoggedIn());
    });
  }
  static void SignUpAnother(OnlineGame& game, const char* email) {  // where somebody has just logged out
    game.Do(Trl::Get("tCloudButtonRegister"));
    for (const char* const field : {"tUI_Password", "tUI_PasswordRepeat"}) game.Fill(field, OnlineGame::kPassword);
    game.Fill("tUI_Email", email);
    game.Do("Submit");
    game.Do(Trl::Get("tUI_Agree"));
    EXPECT_EQ(Session::logged_email, email);
  }
  // Campaign 2 is the one that the menu calls First Watch.
  static int SavedHour() { return Player::GetCampaignSaveInfo("2").time; }

  // Requests sent past the game have to carry the digest, not the password itself.
  const std::string kDigest = engine::Crypto::Md5(OnlineGame::kPassword);
  TestServer server;
};

TEST_F(SharedTablet, LosesNoGameOfWhoHasLoggedOutToAGuestWhoDeletesIt) {
  SignUpAtHour("phone", 80, kOwner);
  On(kTablet, [](OnlineGame& game) {
    game.LogIn();
    EXPECT_EQ(SavedHour(), 80);
    game.Do("Log out");
  });
  // The guest acts in a new run, so the game can know only from its files that the save belongs to
  // somebody who has logged out.
  On(kTablet, [](OnlineGame& game) {
    game.BackToMenu();
    for (const char* const control : {"Campaigns", "First Watch", "Delete save", "Yes"}) game.Do(control);
    EXPECT_FALSE(Player::HasSave("2"));
  });
  On(kTablet, [](OnlineGame& game) {
    game.LogIn();
    // The missing game must lead to a question. Taking the deletion for the owner's wish would
    // remove hour 80 from the account as well.
    EXPECT_TRUE(game.Says("tCloudMessageSavesConflictInfoCloudMenu"));
    game.Do("Download");
    EXPECT_EQ(SavedHour(), 80);
  });
  On("phone", [](OnlineGame&) { EXPECT_EQ(SavedHour(), 80); });
}

TEST_F(SharedTablet, LetsAGuestTakeAlongWhatTheOwnerNeverHad) {
  SignUpAtHour("phone", 80, kOwner);
  On(kTablet, [](OnlineGame& game) {
    game.LogIn();
    game.Do("Log out");
    // The owner's game is gone from the device and the one of hour 30 is new, so nothing ties it
    // to the first account.
    Player::DeleteSave("2");
    game.PlayUntilHour(30);
    SignUpAnother(game, kFriend);
    EXPECT_EQ(SavedHour(), 30);
  });
}

TEST_F(SharedTablet, GivesAGuestsGameToNoOwnerWhoHasDeletedAll) {
  SignUpAtHour(kTablet, 80, kOwner);
  On(kTablet, [](OnlineGame& game) {
    Player::DeleteSave("2");
    game.OpenCloud();
    game.Play(1);
    // The first press may only bring a warning about what is not yet in the cloud, and then a
    // second one is needed.
    for (int press = 0; press < 2 && Session::IsLoggedIn(); ++press) game.Do("Log out");
    game.BackToMenu();
    game.PlayUntilHour(30);
    game.OpenCloud();
    SignUpAnother(game, kFriend);
    EXPECT_EQ(SavedHour(), 30);
  });
}

TEST_F(SharedTablet, KeepsAGameThatHasNoAccountOutOfThatOfAVisitor) {
  SignUpAtHour("friend's", 9, kFriend);
  On(kTablet, [](OnlineGame& game) {
    game.PlayUntilHour(70);
    game.LogIn(kFriend);
    game.Do("Log out");
    SignUpAnother(game, kOwner);
    // The owner's new account must get the 70 hours that were here first, not the 9 that came with
    // the visitor.
    EXPECT_EQ(SavedHour(), 70);
  });
}

TEST_F(SharedTablet, KeepsAGameOutOfAnAccountWhoseOwnDidNotArrive) {
  SignUpAtHour("friend's", 9, kFriend);
  // In both cases the login succeeds but does not tell what the account holds: once the digest of
  // the game is wrong, once the reply says nothing about saves.
  for (const auto& fault : {std::pair("wrongDigest", "gameplay"), {"reply", "<LOGIN_OK>"}})
    On(kTablet, [&](OnlineGame& game) {
      game.PlayUntilHour(70);
      server.Misbehave({fault, {"for", "LoginV2"}});
      game.LogIn(kFriend);
      EXPECT_EQ(Session::logged_email, kFriend);
      game.BackToMenu();
      game.PlayUntilHour(71);
      // Another start of the menu gives the game its chance to send hour 71. The save must still
      // belong to no account, or it would replace the friend's 9 hours.
      game.Start("menu");
      game.Play();
      EXPECT_EQ(Player::GetSaveCloudUserId(), 0) << fault.first;
      game.OpenCloud();
      game.Do("Log out");
    });
  On("friend's", [](OnlineGame&) { EXPECT_EQ(SavedHour(), 9); });
}

TEST_F(SharedTablet, KeepsDownloadsAndVotesOfWhoLogsOutBeforeAGameWasBegun) {
  On(kTablet, [](OnlineGame& game) {
    const auto hasAll = [] {
      return Player::IsDownloadedSocialCampaignAdded(8) && Player::GetCustomCampaignRatedRating(8) == 3;
    };
    game.SignUp();
    AddOwnCampaign(kCampaignA, "Night Ferry");
    // The project is read before its campaign is removed, then comes back as a downloaded one. No
    // game is begun, so downloads and votes are all there is to lose.
    const std::string project = SaveWrapper::GetString(std::string("LEP") + kCampaignA);
    Player::RemoveEditorCampaignId(kCampaignA);
    EXPECT_TRUE(Player::AddDownloadedSocialCampaign(8, project));
    Player::SetCustomCampaignRatedRating(8, 3);
    game.BackToMenu();
    game.OpenCloud();
    game.Do("Log out");
    EXPECT_TRUE(!Session::IsLoggedIn() && hasAll());
    game.LogIn();
    EXPECT_TRUE(hasAll() && !game.Says("tCloudMessageSavesConflictInfoCloudMenu"));
    for (const char* const control : {"Settings", "Delete account"}) game.Do(control);
    game.Fill("tUI_Password", OnlineGame::kPassword);
    game.Do("Submit");
    EXPECT_TRUE(!Session::IsLoggedIn() && hasAll());
  });
}

TEST_F(SharedTablet, MixesNothingUpWhenAVisitorForgetsToLogOut) {
  SignUpAtHour("friend's", 9, kFriend);
  On(kTablet, [](OnlineGame& game) {
    game.PlayUntilHour(70);
    game.LogIn(kFriend);
  });
  On(kTablet, [](OnlineGame& game) {
    game.Do("Later");
    // This happens while the friend is still logged in on the tablet, and yet neither the deletion
    // nor hour 3 may reach the friend's account.
    Player::DeleteAllSaves(true);
    game.PlayUntilHour(3);
  });
  On("friend's new phone", [](OnlineGame& game) {
    game.LogIn(kFriend);
    EXPECT_EQ(SavedHour(), 9);
  });
  // The password changes behind the tablet's back, so the login kept there no longer works and the
  // owner can sign up with the game of hour 3.
  server.Ask("ChangePassword", {{"Mail", kFriend}, {"Password", kDigest}, {"NewPassword", "another"}});
  On(kTablet, [](OnlineGame& game) {
    game.OpenCloud();
    SignUpAnother(game, kOwner);
    EXPECT_EQ(SavedHour(), 3);
  });
}

TEST_F(SharedTablet, KeepsWhatTheCloudLacksUntilItsOwnerComesBack) {
  const char* const kOthersGame = "tCloudMessageSavesConflictInfoCloudMenuDifferentCloudUsers";
  const auto scores = [this] { return server.Seen("Multi_SetTopScore"); };
  SignUpAtHour("friend's", 9, kFriend);
  SignUpAtHour(kTablet, 5, kOwner);
  On(kTablet, [&](OnlineGame& game) {
    // Every attempt to store the save is cut off, so hour 60 and the score exist on this tablet
    // alone.
    server.Misbehave({{"close", ""}, {"for", "StoreGameSaveV2"}, {"times", "99"}});
    Player::cdata.customCampaignResultsForSend.Set(-6, 10);
    game.PlayUntilHour(60);
    game.OpenCloud();
    // The first press warns and leaves the player logged in; the second one logs out in spite of
    // it.
    game.Do("Log out");
    EXPECT_TRUE(game.Says("tCloudConfirmLogoutMessage") && Session::IsLoggedIn());
    game.Do("Log out");
    EXPECT_FALSE(Session::IsLoggedIn());
    game.LogIn(kFriend);
    EXPECT_TRUE(game.Says(kOthersGame));
    game.BackToMenu();
  });
  EXPECT_THAT(scores(), IsEmpty());
  On(kTablet, [&](OnlineGame& game) {
    EXPECT_TRUE(game.Says(kOthersGame) && !game.Says("tUI_CloudConflict"));
    // Scores are sent only after some seconds. Four are long enough to show that the owner's score
    // does not go out under the friend's name.
    game.Play(4);
    EXPECT_THAT(scores(), IsEmpty());
    server.Behave();
    game.Do("Cloud account");
    game.Play(1);
    game.Do("Log out");
    game.LogIn();
    EXPECT_EQ(SavedHour(), 60);
    game.BackToMenu();
    game.Play(4);
    EXPECT_THAT(scores(), SizeIs(1));
  });
}

// --- Anything, in any order.

// Games by their playthrough, with the hour; projects by the words in their names; scores by their campaign.
using Things = std::map<std::string, int>;

// Plays random turns and keeps a record of who holds what. After each turn, whatever a device or
// account held before must still be found somewhere in at least the same amount, unless its loss
// was agreed to, and no thing may be in both accounts.
class AnyOrder : public SharedTablet {
 protected:
  static void AddWords(const std::string& project, Things& things) {
    const std::string name = engine::JsonText(engine::JsonMember(*engine::ReadJson(project), "ld"), "n");
    // Each word counts by itself, so a project called "w10 w11" gives "word w10" and "word w11".
    for (const std::string_view word : engine::Split(name, ' ')) things["word " + std::string(word)] = 1;
  }
  static void AddGameplay(const std::string& text, Things& things) {
    const auto gameplay = engine::ReadJson(text);
    for (const auto& [name, json] : engine::JsonMembers(*gameplay)) {
      const std::string save = engine::JsonAsText(json);
      if (name != "common") {
        const CampaignSaveInfo info = Player::GetSaveInfo(save);
        // The key is the playthrough and not the campaign, so a new game in the same campaign does
        // not pass for the old one.
        things[fmt::format("game {}", info.saveUID)] = info.time;
      } else if (const auto common = Player::ReadCommonSave(save)) {
        for (const auto& [guid, score] : common->customCampaignResultsForSend.Entries())
          things[fmt::format("score {}", guid)] = score;
      }
    }
  }
  static Things In(const CloudSave_Saves& saves) {
    Things things;
    for (int i = 0; i < saves.GetSavesCount(); ++i)
      (saves.GetSaveName(i) == "gameplay" ? AddGameplay : AddWords)(saves.GetSave(i), things);
    return things;
  }
  static Things Here() { return In(Player::ExportCloudSave()); }
  Things InAccount(const std::string& email) const {
    const std::string reply = server.Ask("LoadGameSaveV2", {{"Mail", email}, {"Password", kDigest}});
    Things things = In(CloudSave_Reply::ParseSavesFromServer(reply).saves);
    // A score that was sent is no longer in any save. Counting the requests under their sender
    // keeps it from looking lost, and the 1 is the value that Act gives to each score.
    for (const TestServer::Request& sent : server.Seen("Multi_SetTopScore")) {
      const std::map<std::string, std::string> form(sent.fields.begin(), sent.fields.end());
      if (form.at("Mail") == email) things["score " + form.at("CampaignGuid")] = 1;
    }
    return things;
  }

  // --- Who has the device in hand reads, and decides by chance. What is agreed to be replaced or deleted may go.

  void Do(OnlineGame& game, const char* control) {
    story += std::string(control) + ", ";
    game.Do(control);
  }
  void Remember(const std::string& account, const Things& things) {
    // The amount 0 marks that a thing has been in the account without proving that it still
    // exists: in IsKept a lost game of hour 5 finds 0 here, which is not enough.
    for (const auto& thing : things) world["once of " + account][thing.first] = 0;
  }
  bool IsGameOf(const std::string& account) {
    const Things here = Here(), &once = world["once of " + account];
    return std::ranges::any_of(here, [&once](const auto& thing) { return once.contains(thing.first); });
  }
  void ExpectGameOfAnother() {
    // The game's claim is checked against the record: something here must once have been in the
    // other account, unless the device holds nothing.
    const bool isOthers = IsGameOf(Session::logged_email == kOwner ? kFriend : kOwner);
    EXPECT_TRUE(isOthers || Here().empty()) << "That is no game of another: " << story;
  }
  void DecideAboutSaves(OnlineGame& game) {
    const bool isOthers = game.Says("tCloudMessageSavesConflictInfoCloudMenuDifferentCloudUsers");
    const bool isConflict = game.Says("tCloudMessageSavesConflictInfoCloudMenu");
    if (isOthers) ExpectGameOfAnother();
    // Of two different games the one here may be the account's, too.
    if (!isOthers && Session::IsLoggedIn()) Remember(Session::logged_email, Here());
    if (!isOthers && !isConflict) return;
    // With 0 the device's things may go, with 1 the account's, and with 2 the question stays open.
    // A game of another account can't be uploaded, so 1 does nothing then. Consent is noted before
    // the tap, since the tap may already cause the loss.
    const int choice = draw(3);
    if (choice == 0) agreed.insert(device);
    if (choice == 0) Do(game, "Download");
    if (choice != 1 || isOthers) return;
    agreed.insert(Session::logged_email);
    Do(game, "Upload");
    Remember(Session::logged_email, Here());
  }
  void LogIn(OnlineGame& game) {
    const char* const who = draw(2) == 0 ? kOwner : kFriend;
    story += std::string(who) + " logs in, ";
    game.LogIn(who);
    if (!game.Says("tCloudMessageDeleteLocalSaveOnRegister")) return DecideAboutSaves(game);
    ExpectGameOfAnother();
    if (draw(2) == 0) return Do(game, "No");
    agreed.insert(device);
    Do(game, "Yes");
  }
  static bool IsInAccountsScene() { return engine::Scenes::Current() == "CloudSave"; }
  void VisitAccount(OnlineGame& game) {
    if (!IsInAccountsScene()) game.OpenCloud();
    if (Session::IsLoggedIn()) DecideAboutSaves(game);
    // Up to two presses: one may end at the warning, which is a case worth meeting too.
    for (int press = draw(3); press > 0 && Session::IsLoggedIn(); --press) Do(game, "Log out");
    if (!Session::IsLoggedIn() && draw(3) > 0) LogIn(game);
    if (IsInAccountsScene()) game.BackToMenu();
  }
  void DeleteGame(OnlineGame& game) {
    if (!Player::HasSave("2")) return;
    const CampaignSaveInfo save = Player::GetCampaignSaveInfo("2");
    const std::string thing = fmt::format("game {}", save.saveUID);
    for (const char* const control : {"Campaigns", "First Watch", "Delete save"}) Do(game, control);
    if (game.Shows("cloud account")) {  // whoever has flown on keeps it
      // The highest hour given up is kept. After giving up hour 12, a copy with 12 or less may
      // vanish anywhere, but one that another device has taken to 13 must still be found.
      int& hour = world["given up"][thing];
      hour = std::max(hour, save.time);
    }
    agreed.insert(device + thing);
    for (const char* const control : {"Yes", "Close", "Close"}) Do(game, control);
  }
  void DeleteAll() {
    const std::string account = GameOwner::IsAtDevice() ? CloudSave_StoreLogin::GetString("CloudSave_email") : "";
    story += fmt::format("deletes all here and of \"{}\", ", account);
    agreed.insert({device, account});
    // INT_MAX exceeds any hour, so later copies of these things may vanish as well, in whichever
    // turn that happens.
    for (const auto& [thing, amount] : Things(world[account])) world["given up"][thing] = INT_MAX;  // now or later
    Player::DeleteAllSaves(true);
  }
  void Act(OnlineGame& game, int number) {
    // This comes before the deed, because a deletion would remove the evidence that the game here
    // belongs to an account.
    for (const char* const account : {kOwner, kFriend})  // what a guest has added to it belongs to the game
      if (IsGameOf(account)) Remember(account, Here());
    if (draw(20) == 0) return DeleteAll();
    switch (draw(6)) {
      case 0:
        return VisitAccount(game);
      case 1:
        return DeleteGame(game);
      case 2:
        return AddOwnCampaign(std::to_string(10000000 + number), fmt::format("w{}", number));
      case 3:
        Player::cdata.customCampaignResultsForSend.Set(number, 1);
        return Player::RaiseCommonChangesCounter(true);
      // Two of the six numbers end here, so playing on is the most frequent deed. It adds one to
      // four hours and saves after each.
      default:
        for (int hours = draw(4); hours >= 0; --hours) game.PlayUntilHour(Player::GetTime() + 1);
    }
  }

  // A process, which finds in the diary what the last one has left.
  void TakeTurn(int turn) {
    if (std::ifstream file(diary); file) nlohmann::json::parse(file).get_to(world);
    // The state before the turn, to be compared with the world at its end. In the first turn there
    // is no diary and it is empty.
    const std::map<std::string, Things> before = world;
    device = draw(3) == 0 ? "phone" : kTablet;
    story = fmt::format("{}\n{} {}: ", before.contains("story") ? before.at("story").begin()->first : "", turn, device);
    // In about a quarter of the turns the server closes up to three connections without an answer.
    if (draw(4) == 0) server.Misbehave({{"close", ""}, {"times", std::to_string(draw(4))}});
    OnlineGame game(server, device.c_str());
    if (IsInAccountsScene()) VisitAccount(game);  // it begins with them for who has logged out
    if (game.Find("Later")) Do(game, "Later");
    for (int deed = draw(4); deed >= 0; --deed) Act(game, turn * 10 + deed);
    // Back in the menu, the game gets time to send what is still waiting before the accounts are
    // looked at.
    game.Start("menu");
    game.Play(draw(3) == 0 ? 4 : 0.6);  // scores wait for some seconds
    server.Behave();
    // Only the device in play is read again. The other one keeps its entry from the diary, which
    // still counts as a place where things are kept.
    world[device] = Here();
    for (const std::string account : {kOwner, kFriend}) Remember(account, world[account] = InAccount(account));
    for (const auto& [holder, things] : before)
      for (const auto& [thing, amount] : things)
        EXPECT_TRUE(agreed.contains(holder) || agreed.contains(holder + thing) || IsKept(thing, amount))
            << thing << " of " << holder << " is lost: " << story;
    for (const auto& [thing, amount] : world[kOwner])
      EXPECT_FALSE(world[kFriend].contains(thing)) << thing << " is in both accounts: " << story;
    // The story is replaced only after the checks, because they go through every entry of the old
    // world, this one included, and have to find the old text in the new world.
    world["story"] = {{story, 0}};
    std::ofstream(diary) << nlohmann::json(world);
  }
  bool IsKept(const std::string& thing, int amount) const {
    return std::ranges::any_of(world, [&](const auto& holder) {
      const auto found = holder.second.find(thing);
      // More than before is fine, less is a loss: a game of hour 8 is kept by a copy of hour 9,
      // not by one of hour 7.
      return found != holder.second.end() && found->second >= amount;
    });
  }
  // Gives 0 to sides - 1. The plain remainder draws the same numbers with every standard library,
  // which a distribution would not promise.
  int draw(int sides) { return int(dice() % unsigned(sides)); }

  // The path is fixed before a game moves the data folder to its device, so all devices share one
  // diary.
  const std::string diary = (engine::Folders::Data() / "diary.json").string();
  std::map<std::string, Things> world;  // on each device, in each account
  std::set<std::string> agreed;         // devices and accounts, or with a thing behind the name only that
  std::string device, story;
  std::mt19937 dice;
};

// With SEED=8 before the test it tells another story, and a longer one.
TEST_F(AnyOrder, LosesNothingUnaskedAndMixesNoAccounts) {
  const char* const given = std::getenv("SEED");
  // An even seed gives the friend a game of hour 9, an odd one an account without saves.
  const unsigned seed = given ? unsigned(std::atoi(given)) : 7;
  const engine::DateTime today = engine::Clock::Now().Date();  // a new day would begin with the offer of an account
  engine::Clock::Set(today);
  SignUpAtHour("phone", 5, kOwner);
  if (seed % 2 == 0) SignUpAtHour("friend's", 9, kFriend);
  InOwnProcess([this] {  // nothing happens to an account that is there
    server.Ask("RegisterV2", {{"Mail", kFriend}, {"Password", kDigest}, {"Newsletter", "0"}});
  });
  // The first failure ends the story, as later turns would build on a world that is already wrong.
  for (int turn = 0; turn < (given ? 25 : 12) && !HasFailure(); ++turn)
    InOwnProcess([&] {
      // Half an hour passes with each turn, so even the 25th is at noon of the same day.
      engine::Clock::Set(today.PlusHours(turn / 2.0));
      // Draws made in one process are unknown to the next, so each turn gets a seed of its own:
      // turn 3 of seed 7 uses 7003, and a failing story can be told again.
      dice.seed(seed * 1000 + unsigned(turn));
      TakeTurn(turn);
    });
}

}  // namespace
}  // namespace game
