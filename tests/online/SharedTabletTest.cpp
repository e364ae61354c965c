// Two people, each with an account or without one, who share a tablet. Each run of the game is a process of its own.
#include <climits>
#include <fstream>
#include <nlohmann/json.hpp>
#include <random>
#include <set>

#include "OwnProcess.h"
#include "base/Text.h"
#include "core/services/Trl.h"
#include "data/Crypto.h"
#include "data/Folders.h"
#include "data/Json.h"
#include "online/OnlineGame.h"
#include "online/cloud/CloudSave_Reply.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "scene/Scenes.h"
#include "state/GameSaves.h"

namespace game {
namespace {

using testing::IsEmpty;
using testing::SizeIs;
using Session = CloudSave_UserSession;

class SharedTablet : public testing::Test {
 protected:
  static constexpr const char *kTablet = "tablet", *kOwner = OnlineGame::kEmail, *kFriend = "friend@example.org";

  void On(const char* device, const std::function<void(OnlineGame&)>& play) {
    InOwnProcess([&] {
      OnlineGame game(server, device);
      play(game);
    });
  }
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
  static int SavedHour() { return Player::GetCampaignSaveInfo("2").time; }

  TestServer server;
};

TEST_F(SharedTablet, LosesNoGameOfWhoHasLoggedOutToAGuestWhoDeletesIt) {
  SignUpAtHour("phone", 80, kOwner);
  On(kTablet, [](OnlineGame& game) {
    game.LogIn();
    EXPECT_EQ(SavedHour(), 80);
    game.Do("Log out");
  });
  On(kTablet, [](OnlineGame& game) {
    game.BackToMenu();
    for (const char* const control : {"Campaigns", "First Watch", "Delete save", "Yes"}) game.Do(control);
    EXPECT_FALSE(Player::HasSave("2"));
  });
  On(kTablet, [](OnlineGame& game) {
    game.LogIn();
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
    Player::DeleteSave("2");
    game.PlayUntilHour(30);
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
    EXPECT_EQ(SavedHour(), 70);
  });
}

TEST_F(SharedTablet, KeepsWhatTheCloudLacksUntilItsOwnerComesBack) {
  const char* const kOthersGame = "tCloudMessageSavesConflictInfoCloudMenuDifferentCloudUsers";
  const auto scores = [this] { return server.Seen("Multi_SetTopScore"); };
  SignUpAtHour("friend's", 9, kFriend);
  SignUpAtHour(kTablet, 5, kOwner);
  On(kTablet, [&](OnlineGame& game) {
    server.Misbehave({{"close", ""}, {"for", "StoreGameSaveV2"}, {"times", "99"}});
    Player::cdata.customCampaignResultsForSend.Set(-6, 10);
    game.PlayUntilHour(60);
    game.OpenCloud();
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

// What there is of games (with their hour), projects (by their words) and scores, on each device and in each account.
using Things = std::map<std::string, int>;
using World = std::map<std::string, Things>;

class AnyOrder : public SharedTablet {
 protected:
  // Each turn is a process, which finds here what the last one has left.
  const std::string diary = (engine::Folders::Data() / "diary.json").string();

  static void AddProject(const std::string& text, Things& things) {
    const std::string words = engine::JsonText(engine::JsonMember(*engine::ReadJson(text), "ld"), "n");
    for (const std::string_view word : engine::Split(words, ' '))
      if (!word.empty()) things["word " + std::string(word)] = 1;
  }
  static void AddGameplay(const std::string& text, Things& things) {
    const auto gameplay = engine::ReadJson(text);
    for (const auto& [name, json] : engine::JsonMembers(*gameplay)) {
      const std::string save = engine::JsonAsText(json);
      if (const CampaignSaveInfo info = Player::GetSaveInfo(save); name != "common")
        things[fmt::format("game {}", info.saveUID)] = info.time;
      if (const auto common = Player::ReadCommonSave(save); name == "common" && common)
        for (const auto& [guid, score] : common->customCampaignResultsForSend.Entries())
          things[fmt::format("score {}", guid)] = score;
    }
  }
  static Things In(const CloudSave_Saves& saves) {
    Things things;
    for (int i = 0; i < saves.GetSavesCount(); ++i)
      (saves.GetSaveName(i) == "gameplay" ? AddGameplay : AddProject)(saves.GetSave(i), things);
    return things;
  }
  Things InAccount(const std::string& email) const {
    Things things =
        In(CloudSave_Reply::ParseSavesFromServer(server.Ask("LoadGameSaveV2", {{"Mail", email}, {"Password", kDigest}}))
               .saves);
    for (const TestServer::Request& sent : server.Seen("Multi_SetTopScore")) {
      const std::map<std::string, std::string> form(sent.fields.begin(), sent.fields.end());
      if (form.at("Mail") == email) things["score " + form.at("CampaignGuid")] = 1;
    }
    return things;
  }

  // Who has the device in hand reads, and decides by chance. What is agreed to be replaced or deleted may go.
  void Do(OnlineGame& game, const char* control) {
    story += std::string(control) + ", ";
    game.Do(control);
  }
  void ExpectGameOfAnother() const {
    const std::string account = Session::logged_email == kOwner ? kFriend : kOwner;
    const auto known = before.find("once in " + account);
    if (known == before.end() || known->second.empty()) return;
    const Things here = In(Player::ExportCloudSave());
    const auto isKnown = [&known](const auto& thing) { return known->second.contains(thing.first); };
    EXPECT_TRUE(std::ranges::any_of(here, isKnown)) << "nothing here is from " << account << ": " << story;
  }
  void DecideAboutSaves(OnlineGame& game, const char* device) {
    const bool isConflict = game.Says("tCloudMessageSavesConflictInfoCloudMenu");
    const bool isOthers = game.Says("tCloudMessageSavesConflictInfoCloudMenuDifferentCloudUsers");
    if (isOthers) ExpectGameOfAnother();
    if (!isConflict && !isOthers) return;
    const int choice = draw(3);
    if (choice == 0) {
      agreed.insert(device);
      Do(game, "Download");
    } else if (choice == 1 && isConflict) {
      agreed.insert(Session::logged_email);
      Do(game, "Upload");
    }
  }
  void VisitAccount(OnlineGame& game, const char* device) {
    if (!IsInAccountsScene()) game.OpenCloud();
    DecideAboutSaves(game, device);
    for (int press = draw(3); press > 0 && Session::IsLoggedIn(); --press) Do(game, "Log out");
    if (!Session::IsLoggedIn() && draw(3) > 0) {
      const char* const who = draw(2) == 0 ? kOwner : kFriend;
      story += std::string(who) + " logs in, ";
      game.LogIn(who);
      const bool replaces = game.Says("tCloudMessageDeleteLocalSaveOnRegister"), isYes = draw(2) == 0;
      if (replaces) ExpectGameOfAnother();
      if (replaces && isYes) agreed.insert(device);
      if (replaces) Do(game, isYes ? "Yes" : "No");
      DecideAboutSaves(game, device);
    }
    if (IsInAccountsScene()) game.BackToMenu();
  }
  static bool IsInAccountsScene() { return engine::Scenes::Current() == "CloudSave"; }
  void DeleteGame(OnlineGame& game, const std::string& device, World& world) {
    if (!Player::HasSave("2")) return;
    const std::string key = fmt::format("game {}", Player::GetCampaignSaveInfo("2").saveUID);
    for (const char* const control : {"Campaigns", "First Watch", "Delete save"}) Do(game, control);
    game.Shows("cloud account") ? void(world["given up"][key] = INT_MAX) : void(agreed.insert(device + key));
    for (const char* const control : {"Yes", "Close", "Close"}) Do(game, control);
  }
  void Act(OnlineGame& game, const char* device, World& world, int number) {
    switch (draw(6)) {
      case 0:
        return VisitAccount(game, device);
      case 1:
        return DeleteGame(game, device, world);
      case 2:
        return AddOwnCampaign(fmt::format("{}", 10000000 + number), fmt::format("w{}", number));
      case 3:
        Player::cdata.customCampaignResultsForSend.Set(number, 1);
        return Player::RaiseCommonChangesCounter(true);
      default:
        for (int hours = draw(4); hours >= 0; --hours) game.PlayUntilHour(Player::GetTime() + 1);
    }
  }

  void TakeTurn(const char* device, int turn) {
    if (std::ifstream file(diary); file) before = nlohmann::json::parse(file).get<World>();
    World after = before;
    story = before.contains("story") ? before.at("story").begin()->first : "";
    story += fmt::format("\n{} {}: ", turn, device);
    if (draw(4) == 0) server.Misbehave({{"close", ""}, {"times", std::to_string(draw(4))}});
    OnlineGame game(server, device);
    if (IsInAccountsScene()) VisitAccount(game, device);  // it begins with them for who has logged out
    if (game.Find("Later")) Do(game, "Later");
    for (int deed = draw(4); deed >= 0; --deed) Act(game, device, after, turn * 10 + deed);
    game.Start("menu");
    game.Play(4);
    server.Behave();
    after[device] = In(Player::ExportCloudSave());
    for (const std::string account : {kOwner, kFriend}) {
      after[account] = InAccount(account);
      for (const auto& [thing, amount] : after[account]) after["once in " + account][thing] = 0;
    }
    Compare(after);
    after["story"] = {{story, 0}};
    std::ofstream(diary) << nlohmann::json(after);
  }

  void Compare(const World& after) const {
    const auto most = [&after](const std::string& thing) {
      int found = -1;
      for (const auto& [holder, things] : after)
        if (things.contains(thing)) found = std::max(found, things.at(thing));
      return found;
    };
    for (const auto& [holder, things] : before)
      for (const auto& [thing, amount] : things) {
        const bool isAgreed = agreed.contains(holder) || agreed.contains(holder + thing);
        EXPECT_TRUE(isAgreed || most(thing) >= amount) << thing << " of " << holder << ": " << story;
      }
    for (const auto& [thing, amount] : after.at(kOwner))
      EXPECT_FALSE(after.at(kFriend).contains(thing)) << thing << ": " << story;
  }

  const std::string kDigest = engine::Crypto::Md5(OnlineGame::kPassword);
  World before;  // this turn
  std::mt19937 dice;
  int draw(int sides) { return int(dice() % unsigned(sides)); }
  std::set<std::string> agreed;  // devices and accounts, or with a thing behind the name only that
  std::string story;
};

TEST_F(AnyOrder, LosesNothingUnaskedAndMixesNoAccounts) {
  const char* const seed = std::getenv("SEED");
  const unsigned first = seed ? unsigned(std::atoi(seed)) : 7;
  SignUpAtHour("phone", 5, kOwner);
  first % 2 == 0 ? SignUpAtHour("friend's", 9, kFriend) : InOwnProcess([this] {
    server.Ask("RegisterV2", {{"Mail", kFriend}, {"Password", kDigest}, {"Newsletter", "0"}});
  });
  for (int turn = 0; turn < 30 && !HasFailure(); ++turn)
    InOwnProcess([&] {
      dice.seed(first * 1000 + unsigned(turn));
      TakeTurn(draw(3) == 0 ? "phone" : kTablet, turn);
    });
}

}  // namespace
}  // namespace game
