// One player and three devices, which are mostly locked and seldom closed: each stays in a flight or in the workshop
// for days, while the others go on. Chance decides what the player does, and whether advice is followed.
//
//   SEED=9 build/dev/tests/game_tests --gtest_filter='LockedStories*'     # another story, and a longer one
#include <nlohmann/json.hpp>
#include <random>
#include <set>

#include "base/Clock.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "data/Crypto.h"
#include "economy/trade/GoldManager.h"
#include "editor/projects/Project.h"
#include "logic/campaigns/Campaign.h"
#include "mission/dialogue/Dialogue.h"
#include "online/Belongings.h"
#include "online/Deeds.h"
#include "online/DeviceProcess.h"
#include "online/cloud/CloudSave_Reply.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"

namespace game {
namespace {

// Plays a random story on three devices of one account and keeps a book of what must survive it.
// In each turn one device is taken up, does some deeds and is laid aside. Look notes in wanted
// what it holds after each deed, while deleted and givenUp note what the player let go. The checks
// compare this book with the devices and the cloud, and Blame collects what does not fit in
// faults. At the end the devices are visited until they should agree, and further visits must
// cause no uploads.
class LockedStories : public testing::Test {
 protected:
  using Things = Belongings::Things;

  struct Device {
    Device(const TestServer& server, const char* itsName) : name(itsName), game(server, itsName) {}
    const char* const name;
    DeviceProcess game;
    // HasDownloaded and the checks read this instead of asking the device, so Look has to follow
    // whatever changes it.
    Things things;         // as they were when somebody last looked
    int turnsOffline = 0;  // from now on
  };

  LockedStories() {
    engine::Clock::Set(engine::DateTime({.year = 2031, .month = 5, .day = 9}));
    for (const char* const name : {"phone", "tablet", "laptop"}) {
      Device& device = *devices.emplace_back(std::make_unique<Device>(server, name));
      // The size is read after the new device was added, so 1 means the phone. It begins both
      // campaigns and signs up, and the others log in to its account.
      device.game.Do([isFirst = devices.size() == 1](OnlineGame& game) {
        for (const char* const campaign : {"2", "4"})
          if (isFirst) Deeds::TakeOff(game, campaign);
        Deeds::GoToMenu(game);
        isFirst ? game.SignUp() : game.LogIn();
        game.BackToMenu();
        game.Play();
      });
      LayAside(device);
    }
  }

  // --- Taking a device up, and laying it aside.

  void TakeTurn(int turn) {
    Device& device = *devices[size_t(draw(3))];
    const bool isShort = draw(8) == 0;  // a look at a message
    // Either 36 seconds, or 0.1 to 15 hours, as draw(150) gives at most 149.
    Pass(isShort ? 0.01 : 0.1 + draw(150) / 10.0);
    // Gives 1 to 4 turns of this device without a network, the present one included. The others
    // may be online in between.
    if (device.turnsOffline == 0 && draw(10) == 0) device.turnsOffline = 1 + draw(4);
    isOnline = device.turnsOffline == 0;
    Tell("\n{} {}{}: ", turn, device.name, isOnline ? "" : " without a network");
    isOnline ? SpoilAnUpload() : server.Misbehave({{"close", ""}, {"times", "999"}});
    if (!isOnline) --device.turnsOffline;
    // After a mere 36 seconds the game is not expected to have asked the cloud again, so the menu
    // is not compared with it. A new start in TakeUp does count as asking.
    hasNews = isOnline && !isShort;

    TakeUp(device);
    // One to five deeds, with 3 to 22 minutes after each. Look comes every time, so that wanted
    // also knows a state which the next deed replaces.
    for (int deed = draw(5); deed >= 0; --deed) {
      Act(device);
      Look(device);
      Pass(0.05 + draw(20) / 60.0);
    }
    if (PlaceOn(device) == SceneName::menu && draw(4) > 0) GoOnFromMenu(device);
    if (draw(2) == 0) Upload(device);
    LayAside(device);
    // The faults have to end before the check, which asks the server what the cloud holds.
    server.Behave();
    CheckNothingIsLost(device);
  }
  // An upload takes two requests. One of them does not arrive, or its answer does not.
  void SpoilAnUpload() {
    if (draw(10) > 0) return;
    const auto next = [this](const char* fault) { server.Misbehave({{fault, ""}, {"for", "StoreGameSaveV2"}}); };
    // "nothing" uses up the first request, so that the real fault meets the second one.
    if (draw(2) == 0) next("nothing");
    next(draw(2) == 0 ? "close" : "cut");
  }

  void TakeUp(Device& device) {
    if (draw(7) == 0) {
      Tell("starts anew, ");
      // Restart kills the game in any case. With Close before it the game could end properly,
      // without it the game stops wherever it was.
      if (draw(2) == 0) device.game.Close();
      Restart(device);
      hasNews = isOnline;
    } else {
      device.game.Unlock();
    }
    const bool isTold = HearAdvice(device);
    if (PlaceOn(device) == SceneName::menu) CheckItGoesOnFromTheCloud(device);
    if (!isTold) return;
    Tell("is told, ");
    if (draw(2) == 0) FollowAdvice(device);
  }
  static void Restart(Device& device) {
    device.game.Kill();
    device.game.Start();
  }
  void LayAside(Device& device) {
    device.game.Lock();
    Look(device);
  }
  static void Pass(double hours) { engine::Clock::Set(engine::Clock::Now().PlusHours(hours)); }

  // What the game says besides the story is read at once, and a question is answered or put off.
  bool HearAdvice(Device& device) {
    // In a flight this goes on for up to 5 s, in 10 steps, with the story's dialogues closed.
    // Elsewhere a single look is enough.
    const std::string told = device.game.Do([](OnlineGame& game) -> std::string {
      for (int wait = 0; wait < 10; ++wait) {
        if (game.Find(Trl::Get("tUI_CloudLater"))) return "question";
        for (const char* const advice :
             {"tGameWentOnElsewhere", "tGameDeletedElsewhere", "tProjectsChangedElsewhere"}) {
          if (!game.Says(advice)) continue;
          game.Do("OK");
          return advice;
        }
        if (engine::Scenes::Current() != SceneName::mission) break;
        Dialogue::Close();
        game.StepSeconds(0.5);
      }
      return "";
    });
    if (told != "question") return !told.empty();
    // Without a network the question is put off, since an answer needs the cloud. It returns false
    // either way, as only advice can be followed.
    const bool isAnswered = isEnd || (isOnline && draw(2) == 0);
    isAnswered ? Answer(device) : void(device.game.Do([](OnlineGame& game) { game.Do(Trl::Get("tUI_CloudLater")); }));
    return false;
  }
  void FollowAdvice(Device& device) {
    Tell("looks into the menu, ");
    device.game.Do([](OnlineGame& game) {
      const bool isFlying = engine::Scenes::Current() == SceneName::mission;
      // Read before the menu is opened, so that the player comes back to the same flight or
      // project.
      const std::string id = Campaign::GetCurrentId();
      Deeds::GoToMenu(game);
      isFlying ? Deeds::TakeOff(game, id) : Deeds::OpenWorkshop(game, id);
    });
  }

  // --- What is done with it.

  static std::string PlaceOn(Device& device) {
    return device.game.Do([](OnlineGame&) { return Project::IsTesting ? "test" : engine::Scenes::Current(); });
  }
  void Act(Device& device) {
    const std::string place = PlaceOn(device);
    // Asked before the scenes, so that trying out a project is not taken for a real flight.
    if (place == "test") return ActInTest(device);
    if (place == SceneName::mission) return ActInFlight(device);
    if (place == SceneName::editor) return ActInWorkshop(device);
    draw(3) == 0 ? ActInMenu(device) : GoOnFromMenu(device);
  }

  void ActInFlight(Device& device) {
    // Of 12 choices 5 fly, 3 buy, 2 jump and 1 goes to the menu. The last one finishes the
    // campaign in one case of three, so in 1 of 36 deeds.
    const int choice = draw(12), amount = 1 + draw(20);
    if (choice < 5) {
      Tell("flies {} h, ", amount);
      device.game.Do([=](OnlineGame&) { OnlineGame::PlayUntilHour(Player::GetTime() + amount); });
    } else if (choice < 8) {
      Tell("buys {}, ", amount);
      device.game.Do([=](OnlineGame&) {
        // Saves after every single purchase, so the save changes up to 20 times while no hours are
        // played.
        for (int i = 0; i < amount; ++i) {
          GoldManager::Add(1);
          Player::Save();
        }
      });
    } else if (choice < 10) {
      Tell("jumps, ");
      device.game.Do([](OnlineGame& game) {
        game.Start(SceneName::mission);
        game.Play();
      });
    } else if (choice == 10) {
      GoToMenu(device);
    } else if (draw(3) == 0) {
      Tell("finishes the campaign, ");
      device.game.Do([=](OnlineGame&) { Deeds::Finish(100 * amount); });
    }
  }

  void ActInWorkshop(Device& device) {
    const int choice = draw(12);
    if (choice < 9) return Write(device);
    if (choice == 9) return OpenWorkshop(device);
    if (choice == 10) return GoToMenu(device);
    Tell("tries it out, ");
    device.game.Do(Deeds::TryOut);
  }
  void ActInTest(Device& device) {
    const int hours = draw(9);
    Tell("tests for {} h, ", hours);
    device.game.Do([=](OnlineGame& game) {
      OnlineGame::PlayUntilHour(Player::GetTime() + hours);
      // After 0 to 4 hours the test stays open, so the device may be laid aside in the middle of
      // it.
      if (hours > 4) game.Start(SceneName::editor);
      game.Play();
    });
  }
  void OpenWorkshop(Device& device) {
    // With two projects on the device, 0 and 1 open one of them, while 2 and 3 begin a new one.
    // The counter is shared by the devices and rises even if the id is not used, so no two
    // projects begin with the same id.
    const int pick = draw(4), newId = 10'000'000 + ++projects;
    Tell("opens {}, ", device.game.Do([=](OnlineGame& game) {
      const std::vector<std::string> ids = Project::GetList();
      Deeds::OpenWorkshop(game, pick < int(ids.size()) ? ids[size_t(pick)] : std::to_string(newId));
      return Project::Current->GetName();
    }));
  }
  void Write(Device& device) {
    const std::string name = device.game.Do([](OnlineGame&) { return Project::Current->GetName(); }),
                      read = device.game.Do([](OnlineGame&) { return Project::Current->GetTagline(); });
    Tell("writes w{} in {}, ", ++words, name);
    // Cuts off what follows " (", so words written into a copy are counted with the project it
    // came from.
    const std::string original = name.substr(0, name.find(" ("));
    std::string& known = written[original];
    // Has to be compared before the new word is added. If w1 and w2 were written but this device
    // shows only w1, its w3 makes a second version, and from then on Look accepts a copy of the
    // project.
    if (read != known) withVersions.insert(original);
    known += (known.empty() ? "w" : " w") + std::to_string(words);
    device.game.Do([word = words](OnlineGame&) { Deeds::Write("w" + std::to_string(word)); });
  }

  void GoToMenu(Device& device) {
    Tell("goes to the menu, ");
    device.game.Do(Deeds::GoToMenu);
    HearAdvice(device);
    CheckItGoesOnFromTheCloud(device);
  }
  void GoOnFromMenu(Device& device) {
    if (draw(2) == 0) return OpenWorkshop(device);
    std::vector<int> campaigns{2, 4};
    for (const int guid : kDownloads)
      if (HasDownloaded(device, guid)) campaigns.push_back(guid);
    const int campaign = campaigns[size_t(draw(int(campaigns.size())))];
    Tell("takes off in {}, ", campaign);
    device.game.Do([=](OnlineGame& game) { Deeds::TakeOff(game, IdOf(campaign)); });
  }
  void ActInMenu(Device& device) {
    const int guid = kDownloads[draw(2)];
    switch (draw(8)) {
      case 0:
        return Delete(device, draw(2) == 0 ? 2 : 4);
      case 1:
        return HasDownloaded(device, guid) ? Delete(device, guid) : void();
      case 2:
      case 3:
        Tell("votes for {}, ", guid);
        return void(device.game.Do([=](OnlineGame&) { Player::SetCustomCampaignRatedRating(guid, 3); }));
      default:
        // One counter serves all devices, so a later download always has a higher version than
        // those before.
        Tell("downloads version {} of {}, ", ++versions, guid);
        device.game.Do([guid, version = versions](OnlineGame&) { Deeds::Download(guid, version); });
    }
  }
  static std::string IdOf(int campaign) { return (campaign < 9 ? "" : "Social__") + std::to_string(campaign); }
  static bool HasDownloaded(const Device& device, int guid) {
    return device.things.contains(Belongings::kDownload + std::to_string(guid));
  }

  // --- What may go: a flight as far as it had come when the player deleted it, or one given up for another one.

  void Delete(Device& device, int campaign) {
    Tell("deletes {}, ", campaign);
    Look(device);
    // The space after the id keeps campaign 2 from matching a longer id that begins with 2. If a
    // flight is deleted more than once, the highest hour counts.
    for (const auto& [thing, amount] : device.things)
      if (thing.starts_with(fmt::format("{}{} ", Belongings::kFlight, IdOf(campaign))))
        deleted[thing] = std::max(deleted[thing], amount.first);
    device.game.Do([=](OnlineGame& game) {
      campaign < 9 ? Deeds::Delete(IdOf(campaign)) : Deeds::Remove(IdOf(campaign));
      game.Play();
    });
  }
  bool IsDeleted(const std::string& thing, Belongings::Amount amount) const {
    const auto found = deleted.find(thing);
    // If it was deleted at hour 30, a state at 12 or 30 may go, but one at 31 has gone on since
    // and must be kept.
    return found != deleted.end() && amount.first <= found->second;
  }
  bool MayGo(const std::string& thing, Belongings::Amount amount) const {
    return givenUp.contains(thing) || IsDeleted(thing, amount);
  }
  void Answer(Device& device) {
    Look(device);
    const Things cloud = InCloud(device);
    // At the end the cloud's game is taken, unless the rule below turns this round, so that the
    // devices come to agree.
    bool uploads = draw(2) == 0 && !isEnd;
    std::map<std::string, std::string> others;  // in the cloud, by those on the device
    for (const auto& [thing, amount] : device.things)
      if (std::string other = Belongings::OtherFlight(thing, cloud); !other.empty()) others[thing] = std::move(other);
    for (const auto& [here, there] : others) {  // nobody takes a deleted one back
      const bool isHereDeleted = IsDeleted(here, device.things.at(here)),
                 isThereDeleted = IsDeleted(there, cloud.at(there));
      // If just one of the two was deleted, the other one wins, whatever the dice said: deleted in
      // the cloud means upload, deleted here means download.
      if (isHereDeleted != isThereDeleted) uploads = isThereDeleted;
    }
    for (const auto& [here, there] : others) {
      // One answer settles all campaigns in dispute. The flight that loses may go at any hour from
      // now on. The one that wins no longer counts as deleted, so the checks ask for it again.
      givenUp.insert(uploads ? there : here);
      deleted.erase(uploads ? here : there);
    }
    Tell("takes the game of the {}, ", uploads ? "device" : "cloud");
    device.game.Do([=](OnlineGame& game) {
      game.Do(Trl::Get("tUI_CloudTitle"));
      game.Play(1);
      game.Do(uploads ? "Upload" : "Download");
      game.BackToMenu();
      game.Play();
    });
  }

  // --- What has to hold on the way.

  void Look(Device& device) {
    device.things =
        ThingsFrom(device.game.Do([](OnlineGame&) { return nlohmann::json(Belongings::OnThisDevice()).dump(); }));
    for (const auto& [thing, amount] : device.things) {
      if (thing.starts_with(Belongings::kCopy)) {
        // A copy is only accepted if Write has seen the project changed on a device that did not
        // show all its words.
        const bool isNeeded = withVersions.contains(thing.substr(std::strlen(Belongings::kCopy)));
        if (!isNeeded) Blame("NEEDLESS", thing);
      } else if (!thing.starts_with(Belongings::kDownload)) {
        // Downloads are left out, since the player may remove them at any time. An entry here
        // never shrinks, even if the device falls back.
        wanted[thing] = std::max(wanted[thing], amount);
      }
    }
  }
  // Some device looks, since the test itself runs nothing of the game.
  Things InCloud(Device& device) const {
    return ThingsFrom(device.game.Do([this](OnlineGame&) {
      const std::string digest = engine::Crypto::Md5(OnlineGame::kPassword);
      const std::string saves = server.Ask("LoadGameSaveV2", {{"Mail", OnlineGame::kEmail}, {"Password", digest}});
      Things things = Belongings::In(CloudSave_Reply::ParseSavesFromServer(saves).saves);
      for (const char* const guid : {"-4", "77", "78"}) {  // scores that have arrived
        const std::string best =
            server.Ask("Multi_GetScoreLeaderboard", {{"CampaignGuid", guid}, {"IncludePlayerScore", "0"}});
        // The entry is made even if there is no score, and then stays at 0 unless the save holds
        // more. The 7 below is the length of "POINTS=".
        Belongings::Amount& score = things[std::string(Belongings::kScore) + guid];
        if (const size_t points = best.find("POINTS="); points != best.npos)
          score = std::max(score, {std::atoi(best.c_str() + points + 7), 0});
      }
      return nlohmann::json(things).dump();
    }));
  }
  static Things ThingsFrom(const std::string& told) {
    // An empty answer counts as no things at all, as the parser would throw on it.
    return told.empty() ? Things() : nlohmann::json::parse(told).get<Things>();
  }
  static bool Has(const Things& things, const std::string& thing, Belongings::Amount amount) {
    const auto found = things.find(thing);
    return found != things.end() && found->second >= amount;
  }

  void CheckNothingIsLost(Device& device) {
    const Things cloud = InCloud(device);
    for (const auto& [thing, amount] : wanted) {
      const auto has = [&](const auto& any) { return Has(any->things, thing, amount); };
      // One place is enough, be it the cloud or any device. What the others hold is known from
      // when they were laid aside, and they have done no deeds since.
      const bool isKept = Has(cloud, thing, amount) || std::ranges::any_of(devices, has);
      if (!isKept && !MayGo(thing, amount)) Blame("LOST", thing);
    }
  }
  // All that is on the device has to arrive, unless the player is still to choose between two games.
  void Upload(Device& device) {
    Tell("uploads, ");
    for (int i = 0; i < 2; ++i) device.game.Do(Deeds::Upload);  // one of them may be spoilt
    if (!isOnline || !IsLoggedIn(device)) return;
    server.Behave();
    Look(device);
    const Things cloud = InCloud(device);
    if (IsAskedAbout(device, cloud)) return Tell("waits for an answer, ");
    for (const auto& [thing, amount] : device.things) {
      // wanted has neither downloads nor copies, so these are not looked for in the cloud.
      if (wanted.contains(thing) && !MayGo(thing, amount) && !Has(cloud, thing, amount)) Blame("NOT SENT", thing);
    }
  }
  // In the menu, where nobody would play on from an old state.
  void CheckItGoesOnFromTheCloud(Device& device) {
    if (!hasNews || !IsLoggedIn(device)) return;
    Look(device);
    const Things cloud = InCloud(device);
    if (IsAskedAbout(device, cloud)) return;
    for (const auto& [thing, amount] : cloud) {
      // A score only has to reach the server, so a device may lack one that was made elsewhere.
      const bool mayLack = MayGo(thing, amount) || thing.starts_with(Belongings::kScore);
      if (wanted.contains(thing) && !mayLack && !Has(device.things, thing, amount)) Blame("NOT TAKEN OVER", thing);
    }
  }
  static bool IsAskedAbout(const Device& device, const Things& cloud) {
    // While the cloud has another game of the same campaign, the two sides cannot agree yet, so
    // both callers stop before they compare.
    return std::ranges::any_of(device.things,
                               [&](const auto& entry) { return !Belongings::OtherFlight(entry.first, cloud).empty(); });
  }
  static bool IsLoggedIn(Device& device) {
    return device.game.Do([](OnlineGame&) { return std::to_string(CloudSave_UserSession::IsLoggedIn()); }) == "1";
  }

  // --- The end: the player looks into the menu of each device, and leaves them alone.

  void LookIntoMenus(bool isNew) {
    for (const auto& device : devices) {
      Pass(5);
      Tell("\nat the end, {}: ", device->name);
      isNew || !IsLoggedIn(*device) ? Restart(*device) : device->game.Unlock();
      HearAdvice(*device);  // a question is asked once
      device->game.Do(Deeds::GoToMenu);
      // A question may come up when the device is taken up or only in the menu, so it is listened
      // for twice.
      HearAdvice(*device);
      device->game.Do([](OnlineGame& game) { game.Play(4); });  // scores wait for some seconds
      LayAside(*device);
    }
  }
  void CheckAllHaveAll() {
    for (const auto& device : devices) {
      Tell("\nof the {}: ", device->name);
      for (const auto& [thing, amount] : wanted) {
        const bool mayLack = MayGo(thing, amount) || thing.starts_with(Belongings::kScore);
        if (!mayLack && !Has(device->things, thing, amount)) Blame("LACKS", thing);
      }
      for (const auto& [thing, amount] : device->things) {
        if (IsDeleted(thing, amount)) Blame("CAME BACK", thing);
        // The first device is the measure for the others. This also covers downloads and copies,
        // which wanted leaves out.
        if (!Has(devices[0]->things, thing, amount)) Blame("DIFFERS", thing);
      }
    }
  }
  void CheckAllAreAtRest() {
    const auto uploads = [this] { return server.Seen("StoreGameSaveV2").size(); };
    const auto scores = [this] { return server.Seen("Multi_SetTopScore").size(); };
    // The server's lists grow during the whole test, so their lengths are marked here. One pass
    // over the open games and one with new starts must then add nothing.
    const size_t uploadsBefore = uploads(), scoresBefore = scores();
    for (const bool isNew : {false, true}) LookIntoMenus(isNew);
    if (uploads() > uploadsBefore) Blame("FOR EVER", "uploads");
    if (scores() > scoresBefore) Blame("FOR EVER", "sends scores");
  }

  void Blame(const std::string& what, const std::string& thing) {
    // A fault enters the story once, where it was first seen. It does not stop the turns, and the
    // test fails on it in its last line.
    const std::string fault = what + " " + thing;
    if (faults.insert(fault).second) Tell("{}, ", fault);
  }
  template <class... Parts>
  void Tell(const char* format, const Parts&... parts) {
    story += fmt::format(fmt::runtime(format), parts...);
  }
  // Gives 0 to sides - 1, and sides must be above 0. The standard fixes the numbers of mt19937,
  // but not those of its distributions, so the plain remainder keeps a story the same with every
  // library. One more draw anywhere changes all that comes after it.
  int draw(int sides) { return int(dice() % unsigned(sides)); }

  static constexpr int kDownloads[] = {77, 78};
  // The seed is made from this and the dice from the seed, so the three have to stay in this
  // order. Even SEED=8, which is the default number, makes the story longer: 60 turns instead of
  // 12.
  const char* const givenSeed = std::getenv("SEED");
  const int seed = givenSeed ? std::atoi(givenSeed) : 8;
  std::mt19937 dice{unsigned(seed)};

  // Outlives the devices, which are built with it and destroyed first.
  TestServer server;
  std::vector<std::unique_ptr<Device>> devices;
  bool isOnline = true, isEnd = false;
  bool hasNews = false;                        // the device in hand has asked the cloud since others had theirs
  int words = 0, projects = 0, versions = 0;   // so far
  Things wanted;                               // the most that there ever was
  std::set<std::string> givenUp;               // flights
  std::map<std::string, int> deleted;          // flights, and their hours then
  std::map<std::string, std::string> written;  // words, by the project's first name
  std::set<std::string> withVersions;          // projects that were changed by who had not read all of them
  std::string story;
  std::set<std::string> faults;
};

// With SEED=9 before the test it tells another story, and a longer one.
TEST_F(LockedStories, LoseNothingUnaskedAndComeToRest) {
  for (int turn = 0; turn < (givenSeed ? 60 : 12) && !HasFailure(); ++turn) TakeTurn(turn);
  isOnline = isEnd = true;
  // The devices are visited one after the other, so what the laptop sends in one round can reach
  // the phone only in the next.
  for (int round = 0; round < 3; ++round) LookIntoMenus(false);
  CheckAllHaveAll();
  CheckAllAreAtRest();
  EXPECT_TRUE(faults.empty() && !HasFailure()) << fmt::format("{}\nSEED={}{}", fmt::join(faults, "\n"), seed, story);
}

}  // namespace
}  // namespace game
