// One account on several devices, which all make campaigns: nothing that was written gets lost, whoever uploads when.
#include <random>

#include "app/App.h"
#include "base/Clock.h"
#include "base/Text.h"
#include "core/services/SceneName.h"
#include "data/Crypto.h"
#include "data/Json.h"
#include "data/Store.h"
#include "economy/trade/GoldManager.h"
#include "editor/projects/Project.h"
#include "mission/dialogue/Dialogue.h"
#include "online/OnlineGame.h"
#include "online/cloud/CloudSave_Controller.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "scene/Time.h"
#include "state/GameSaves.h"
#include "universe/fleets/Fleet.h"
#include "universe/fleets/FleetManager.h"

namespace game {
namespace {

using engine::Store;
using testing::ElementsAre;
using testing::IsEmpty;
using testing::IsSupersetOf;
using testing::Pair;
using testing::UnorderedElementsAre;
using Session = CloudSave_UserSession;
using Projects = std::map<std::string, std::string>;

// Devices that take turns in one process. A device that has its turn again goes on where it was: it does not know what
// others have uploaded since.
class Devices : public testing::Test {
 protected:
  // Every test begins on the "phone", logged in, with campaign "2" at hour 5.
  Devices() : game(server) {
    game.PlayUntilHour(5);
    game.SignUp();
    game.BackToMenu();
    game.Play();
  }

  // Where somebody plays, the game stays as it is.
  static constexpr const char *kMenu = "menu", *kElsewhere = "choose_steering";

  // Changes the device but keeps the session, unlike StartOn. The device goes on with the cloud as
  // it last knew it.
  void GoTo(const std::string& device, const char* scene = kMenu) {
    TakeUp(device);
    game.Start(scene);
    game.Play();
  }

  // A fresh start of the game: the session is dropped and the account's scene has to log in again,
  // which is where the device learns what others have uploaded.
  void StartOn(const std::string& device) {
    TakeUp(device);
    Session::clearUserAndSession();
    game.Start("CloudSave");
    game.Play();
    game.Start("menu");
    game.Play(1);
    EXPECT_TRUE(Session::IsLoggedIn());
  }

  // The game was left there, and has waited in the background since.
  void TakeUpAgain(const std::string& device) {
    TakeUp(device);
    engine::App::TellBackground(false);
    game.Play();
    game.Start(kMenu);
    game.Play();
  }

  // The clock moves while the game is in the background, so it finds the time gone when it
  // returns. Half a minute counts as a short look elsewhere in these tests, five minutes as a real
  // absence.
  void LayAside(double minutes) {
    engine::App::TellBackground(true);
    engine::Clock::Set(engine::Clock::Now().PlusHours(minutes / 60));
    engine::App::TellBackground(false);
    game.Play();
  }

  void StartOnFull(const std::string& device) {
    TakeUp("nobody's");
    // TakeUp has just put the device's store into devices_, so this is its state before the start.
    // Putting it back later undoes what the start stored on the device, but not what it sent to
    // the server.
    const Device before = devices_[device];
    StartOn(device);
    TakeUp("nobody's");
    devices_[device] = before;  // nothing was stored
  }

  // Words are added at the end, as a node would be, so a text tells all that it is made of.
  static void Write(const std::string& id, const std::string& word) {
    const Projects projects = Here();
    const auto known = projects.find(id);
    if (known == projects.end()) AddOwnCampaign(id, "Tale " + id);
    std::string text = SaveWrapper::GetString("LEP" + id);
    // The end of the tagline is recognised by the empty list that follows it, and the word goes in
    // front of that. A new project has an empty tagline: "ice" and "fog" make " ice fog", which
    // WordsOf trims.
    text = engine::ReplaceAll(text, R"(","i":[])", " " + word + R"(","i":[])");
    ProjectUtility::SetProjectData(id, text);
    Player::RaiseCommonChangesCounter(true);
  }

  // As an older version of the game does with each project that it stores.
  static void DropPast(const std::string& id) {
    // Cuts the text off at "past" and closes the object again. This needs a text that has this
    // member, and has it last, as everything behind it goes too.
    const std::string text = SaveWrapper::GetString("LEP" + id);
    SaveWrapper::SetString("LEP" + id, text.substr(0, text.find(R"(,"past")")) + "}");
  }

  // Each test is a new playthrough.
  void TryOut(const std::string& id) {
    if (!Here().contains(id)) return;
    Player::DeleteSave(id);
    Play(id);
    Player::Save();
    // Leaves campaign "2" as the current one, so that hours played later don't go into the
    // project's save.
    Play("2");
    game.Play();  // deleting uploads
  }

  // By id, what was written.
  static Projects Here() {
    Projects found;
    for (const std::string& id : Player::GetEditorCampaignsIds())
      found[id] = WordsOf(SaveWrapper::GetString("LEP" + id));
    return found;
  }
  static std::string WordsOf(const std::string& project) {
    const auto json = engine::ReadJson(project);
    return std::string(engine::Trim(engine::JsonText(engine::JsonMember(*json, "ld"), "tl")));
  }

  static void AddWordsOf(const std::string& text, std::set<std::string>& words) {
    for (const std::string_view word : engine::Split(text, ' ')) words.emplace(word);
  }

  void Upload() {
    CloudSave_Controller::TrySendChangedLocalSave(true);
    game.Play();
  }

  // An upload takes two requests. The next one ends before or after one of them has arrived, as if the game was closed.
  enum class End { beforeFirst, afterFirst, beforeSecond, afterSecond };
  // The faults wait in line, one for each request. "nothing" lets the first one pass, "close"
  // stops a request before it arrives, and "cut" loses only the answer. So afterSecond is
  // "nothing" and then "cut". The comparison relies on the order of the values in End.
  void CutNextUpload(End end) const {
    const auto next = [this](const char* fault) { server.Misbehave({{fault, ""}, {"for", "StoreGameSaveV2"}}); };
    if (end >= End::beforeSecond) next("nothing");
    next(end == End::beforeFirst || end == End::beforeSecond ? "close" : "cut");
  }

  // Asks the server itself instead of the session, which may believe in an upload whose answer was
  // lost. Each project must be there letter by letter.
  bool IsAllInCloud() const {
    const std::string cloud = server.Ask("LoadGameSaveV2", {{"Mail", OnlineGame::kEmail}, {"Password", kDigest}});
    return std::ranges::all_of(Player::GetEditorCampaignsIds(), [&cloud](const std::string& id) {
      return cloud.find(ProjectUtility::GetProjectData(id)) != cloud.npos;
    });
  }

  void LookIntoOtherAccount() {
    // The answer is not checked, as the guest is already registered from the second visit on.
    server.Ask("RegisterV2", {{"Mail", "guest@example.org"}, {"Password", kDigest}, {"Newsletter", "0"}});
    game.Start("menu");
    game.Play();
    game.OpenCloud();
    game.Do("Log out");
    if (game.Says("tCloudConfirmLogoutMessage")) game.Do("Log out");  // an upload had not arrived
    game.LogIn("guest@example.org");
    game.Do(game.Find("No") ? "No" : "Log out");
    game.LogIn();
    game.BackToMenu();
    game.Play();
    EXPECT_TRUE(Session::IsLoggedIn());
  }

  // Each random story is another one with SEED=8 before the test.
  static std::function<int(int sides)> Dice() {
    const char* const seed = std::getenv("SEED");
    return [dice = std::mt19937(seed ? unsigned(std::atoi(seed)) : 7)](int sides) mutable {
      return int(dice() % unsigned(sides));
    };
  }

  const std::string kDigest = engine::Crypto::Md5(OnlineGame::kPassword);
  // Declared before the game, which is built on the server and has to be destroyed before it.
  const TestServer server;
  OnlineGame game;

 private:
  struct Device {
    std::map<std::string, std::string> store;
    CloudSave_Saves cloud;  // as it knows it
  };
  // Moves the game's keys out of the one real store into the device that is left, and puts those
  // of the next one in. Keys that IsOfGame doesn't name stay and are shared by the devices. Taking
  // up the current device works too: its keys go out and come back.
  void TakeUp(const std::string& device) {
    Store& store = Store::Protected();
    Device& left = devices_[current_] = {{}, Session::cloudSaves};
    for (const std::string& key : store.KeysAfter("")) {
      if (!IsOfGame(key)) continue;
      left.store[key] = store.GetText(key);
      store.Delete(key);
    }
    current_ = device;
    for (const auto& [key, value] : devices_[current_].store) store.SetText(key, value);
    Session::cloudSaves = devices_[current_].cloud;
    // Without this, Init would keep the data of the device before instead of reading the store
    // that was just exchanged.
    Player::commonDataInitialized = false;
    Player::Init();
    CloudSave_Controller::ResetLastSendTime();
  }
  static bool IsOfGame(const std::string& key) {
    return key.starts_with("LEP") || key.starts_with("Save") || key == "CloudSave_projects";
  }

  std::map<std::string, Device> devices_;
  std::string current_ = "phone";
};

TEST_F(Devices, TakeOverWhatOnlyOneOfThemHasChanged) {
  Write(kCampaignA, "ice");
  Upload();
  SaveWrapper::DeleteKey("CloudSave_projects");  // as if that had been an older version of the game
  StartOn("phone");
  Write(kCampaignA, "fog");
  Upload();
  StartOn("tablet");
  EXPECT_EQ(Here()[kCampaignA], "ice fog");
  GoTo("phone");
  // The phone now has a text that it hasn't uploaded, while the tablet plays on to hour 9 and
  // uploads first. The phone must end up with both, its own "wind" and the tablet's hours.
  Write(kCampaignA, "wind");  // and quits within the workshop
  GoTo("tablet");
  for (const int hour : {6, 7, 8, 9}) game.PlayUntilHour(hour);
  Upload();
  StartOn("phone");
  EXPECT_THAT(Here(), ElementsAre(Pair(kCampaignA, "ice fog wind")));
  EXPECT_EQ(Player::GetCampaignSaveInfo("2").time, 9);
  // Away from the menu the tablet uploads hours 10 and 11 while the phone's text has gone its own
  // way. The upload must not put the older text in place of "ice fog wind".
  GoTo("tablet", kElsewhere);
  for (const int hour : {10, 11}) game.PlayUntilHour(hour);
  Upload();
  GoTo("tablet");
  EXPECT_THAT(Here(), ElementsAre(Pair(kCampaignA, "ice fog wind")));
  StartOn("phone");
  EXPECT_EQ(Player::GetCampaignSaveInfo("2").time, 11);
  EXPECT_THAT(Here(), ElementsAre(Pair(kCampaignA, "ice fog wind")));
}

TEST_F(Devices, SayInTheWorkshopThatAnotherHasChangedAProject) {
  game.Start(SceneName::editor);
  const std::string id = Project::Create("Night Ferry")->ID;
  Write(id, "ice");
  Upload();
  StartOn("tablet");
  GoTo("phone");
  Write(id, "fog");
  Upload();
  // In the first round the tablet still has the text without "fog". In the second it knows the
  // change already, so there is nothing to tell.
  for (const bool isNew : {true, false}) {
    GoTo("tablet", SceneName::editor);
    EXPECT_TRUE(Project::Load(id));
    // Stores the project unchanged, which must not count as a change by the tablet and lead to a
    // copy.
    Project::Current->Save();  // as when a panel is open
    LayAside(0.5);
    EXPECT_FALSE(game.Says("tProjectsChangedElsewhere")) << "after a look at a message";
    LayAside(5);
    EXPECT_EQ(game.Says("tProjectsChangedElsewhere"), isNew);
    LayAside(5);
    game.Tap("OK");
    game.Play();
    EXPECT_FALSE(game.Says("tProjectsChangedElsewhere")) << "once is enough";
    game.Start(SceneName::editor);  // as after a test
    game.Play();
    EXPECT_EQ(game.Says("tProjectsChangedElsewhere"), isNew);
    GoTo("tablet");
    EXPECT_THAT(Here(), ElementsAre(Pair(id, "ice fog")));
  }
}

TEST_F(Devices, SayInAGameThatItHasGoneOnElsewhere) {
  const auto isTold = [this] {
    // Waits for at most 40 steps of half a second, 20 seconds in all. The story's own dialogues
    // are closed on the way, as they would hide the message.
    for (int wait = 0; wait < 40 && !game.Says("tGameWentOnElsewhere"); ++wait) {
      Dialogue::Close();  // what the story says
      game.StepSeconds(0.5);
    }
    return game.Says("tGameWentOnElsewhere");
  };
  game.Start(SceneName::mission);
  game.Step(5);
  Player::AddShip(eShip::P_fighter_A);
  const std::string home = FleetManager::GetPlayerFleet()->GetID();
  int hour = 5;
  for (const char* const scene : {SceneName::mission, SceneName::base}) {
    if (scene == SceneName::base) Player::DockToFleetID(home);
    Player::Save();
    Upload();
    StartOn("tablet");
    // The tablet gets ahead of the phone by 20 hours in each round: 25 while the phone is in a
    // mission, 45 while it is docked at its base.
    game.PlayUntilHour(hour += 20);
    Upload();
    GoTo("phone", scene);
    LayAside(0.5);
    EXPECT_FALSE(isTold()) << "after a look at a message";
    LayAside(5);
    EXPECT_TRUE(isTold()) << scene;
    EXPECT_EQ(engine::Time::Scale(), 0) << "a fight waits";
    game.Tap("OK");
    game.Play();
    EXPECT_EQ(engine::Time::Scale(), 1);
    LayAside(5);
    EXPECT_FALSE(isTold()) << "once is enough";
    GoTo("phone");
    // Back in the menu the phone has taken over the hour that the tablet reached.
    EXPECT_EQ(Player::GetCampaignSaveInfo("2").time, hour);
  }
}

TEST_F(Devices, UploadByHandThoughAnotherWasFaster) {
  Write(kCampaignA, "ice");
  Upload();
  StartOn("tablet");
  int hour = 5;
  for (const int purchases : {0, 20}) {  // the other one has changed less, or more
    StartOn("phone");
    Write(kCampaignA, "fog");
    game::Play("4");
    // Each save counts as a change without adding an hour, so with 20 of them the phone has more
    // changes than the tablet, with none fewer.
    for (int i = 0; i < purchases; ++i) {
      GoldManager::Add(1);
      Player::Save();
    }
    game.PlayUntilHour(hour + 20);
    Upload();
    GoTo("tablet", "CloudSave");
    game::Play("2");
    for (int i = 0; i < 5; ++i) game.PlayUntilHour(++hour);
    game.Start("CloudSave");
    game.Do("Upload");
    game.Play();
    EXPECT_TRUE(game.Says("tCloudSavesAreEqual")) << testing::PrintToString(game.Texts());
    // The tablet's five hours have raised the variable since the phone played campaign "4". In the
    // first round the phone went to 5 + 20 = 25, and hour is now 10, so 10 + 15 is the same 25.
    EXPECT_EQ(Player::GetCampaignSaveInfo("4").time, hour + 15);
    StartOn("phone");
    EXPECT_EQ(Player::GetCampaignSaveInfo("2").time, hour);
  }
  // Both rounds have written "fog" on the phone, and the uploads by hand from the tablet have lost
  // neither.
  EXPECT_THAT(Here(), ElementsAre(testing::Pair(kCampaignA, "ice fog fog")));
}

TEST_F(Devices, FollowEachOtherAlsoFromTheAccountsScreens) {
  StartOn("tablet");
  game.PlayUntilHour(9);
  Upload();
  GoTo("phone", "CloudSave");
  LayAside(5);
  game.BackToMenu();
  game.Play();
  EXPECT_EQ(Player::GetCampaignSaveInfo("2").time, 9);
}

TEST_F(Devices, DeleteAProjectUnlessItWasChangedElsewhere) {
  for (const char* const id : {kCampaignA, kCampaignB}) Write(id, "ice");
  Upload();
  StartOn("tablet");
  // This change stays on the tablet, not uploaded, when the phone deletes both projects. It is
  // what brings the second project back, on the phone as well, while the first is gone everywhere.
  Write(kCampaignB, "fog");
  GoTo("phone");
  for (const char* const id : {kCampaignA, kCampaignB}) Player::RemoveEditorCampaignId(id);
  Upload();
  for (const char* const device : {"tablet", "phone", "laptop"}) {
    StartOn(device);
    EXPECT_THAT(Here(), ElementsAre(Pair(kCampaignB, "ice fog"))) << device;
  }
}

TEST_F(Devices, KeepTheirOwnTestsOfAProject) {
  Write(kCampaignA, "ice");
  Upload();
  StartOn("tablet");
  game::Play(kCampaignA);
  game.PlayUntilHour(90);
  GoTo("phone");
  game::Play(kCampaignA);
  for (const int hour : {1, 2, 3, 4}) game.PlayUntilHour(hour);
  Upload();
  // The playthroughs of a project are not exchanged: the tablet keeps its 90 hours though the
  // phone has uploaded its 4, and the phone doesn't get the 90.
  for (const auto& [device, hour] : std::map<std::string, int>{{"phone", 4}, {"tablet", 90}}) {
    StartOn(device);
    EXPECT_EQ(Player::GetCampaignSaveInfo(kCampaignA).time, hour) << device;
  }
}

TEST_F(Devices, MakeOneCopyHoweverOftenItCannotBeStored) {
  Write(kCampaignA, "ice");
  Upload();
  StartOn("tablet");
  Write(kCampaignA, "fog");
  Upload();
  GoTo("phone");
  Write(kCampaignA, "wind");
  // Each of these starts finds "fog" in the cloud against its own "wind" and makes a copy, then
  // forgets that it did. The next one has to arrive at the same copy, or there would be four in
  // the end.
  for (int start = 0; start < 3; ++start) StartOnFull("phone");
  StartOn("phone");
  // The text that was uploaded first keeps the id. The id of the copy is new, so it is left open
  // here.
  EXPECT_THAT(Here(), UnorderedElementsAre(Pair(kCampaignA, "ice fog"), Pair(testing::_, "ice wind")));
}

TEST_F(Devices, TryTwiceWhenTheServerRefusesAll) {
  const auto uploads = [this] { return server.Seen("StoreGameSaveV2").size(); };
  const size_t before = uploads();
  // No waiting time between uploads may hide further attempts, so the count shows how often the
  // game tries by itself: once and once again.
  Session::minimumDelayBetweenSavesInMinutes = 0;
  server.Misbehave({{"reply", "<ERROR=tCloudErrorMissingSaveData#LEP5>"}, {"for", "StoreGameSaveV2"}, {"times", "99"}});
  game.PlayUntilHour(6);
  Upload();
  EXPECT_EQ(uploads(), before + 2);
  server.Behave();
  Upload();
  StartOn("tablet");
  EXPECT_EQ(Player::GetCampaignSaveInfo("2").time, 6);
}

TEST_F(Devices, KeepATextWhoseUploadEndedHalfWay) {
  const auto write = [](const char* word) {
    for (const char* const id : {kCampaignA, kCampaignB}) Write(id, word);
  };
  write("ice");
  Upload();
  StartOn("tablet");
  GoTo("phone");
  write("fog");
  // The first request arrives and the second doesn't, so the server has only half of the upload.
  // The fault after it keeps the next start from making up for that.
  CutNextUpload(End::beforeSecond);
  Upload();
  CutNextUpload(End::beforeFirst);
  StartOn("phone");
  GoTo("tablet");
  write("wind");
  // One project has lost its history, the other still has it. Both must be recognised as changed
  // on two sides, and the phone's "ice fog" has to survive as a copy for each.
  DropPast(kCampaignB);
  Upload();
  StartOn("phone");
  EXPECT_THAT(Here(), UnorderedElementsAre(Pair(kCampaignA, "ice wind"), Pair(testing::_, "ice fog"),
                                           Pair(kCampaignB, "ice wind"), Pair(testing::_, "ice fog")));
}

TEST_F(Devices, MakeNoCopyForOneWhoUsesThemInTurn) {
  const std::vector<std::string> names{"phone", "tablet", "laptop"};
  for (const std::string& name : names) StartOn(name);
  const auto draw = Dice();
  Projects written;
  for (int turn = 0; turn < 15; ++turn) {
    const std::string& device = names[size_t(draw(3))];
    draw(2) == 0 ? StartOn(device) : TakeUpAgain(device);
    // The turn before has ended with everything in the cloud, so the device must show exactly what
    // was written, without a copy or a missing word.
    ASSERT_EQ(Here(), written) << turn << " " << device;
    if (draw(4) == 0) LookIntoOtherAccount();
    // Usually one to five deeds, but in about one turn of eight up to 50.
    for (int deed = draw(draw(8) == 0 ? 50 : 5); deed >= 0; --deed) {
      const std::string id = draw(3) == 0 ? kCampaignB : kCampaignA;
      // The number stays unique because deed is below 100: turn 3 and deed 12 give "w312".
      const std::string word = fmt::format("w{}", turn * 100 + deed);
      Write(id, word);
      written[id] += (written[id].empty() ? "" : " ") + word;
      if (draw(4) == 0) TryOut(id);
      if (draw(2) == 0) CutNextUpload(End(draw(4)));
      if (draw(2) == 0) Upload();
    }
    while (!IsAllInCloud()) Upload();
  }
}

TEST_F(Devices, LoseNothingInAnyOrder) {
  const std::vector<std::string> names{"phone", "tablet", "laptop"};
  const std::vector<std::string> ids{kCampaignA, kCampaignB, "33333333"};
  for (const std::string& name : names) StartOn(name);
  const auto draw = Dice();
  std::vector<std::string> written;
  std::set<std::string> givenUp;  // with a project that the player has deleted
  for (int turn = 0; turn < 60; ++turn) {
    const std::string& device = names[size_t(draw(3))];
    // One turn in three is a fresh start. Otherwise the device goes on with what it knew, and may
    // stay away from the menu, so it can write on an old text.
    draw(3) == 0 ? StartOn(device) : GoTo(device, draw(2) == 0 ? kMenu : kElsewhere);
    for (int deed = draw(4); deed > 0; --deed) {
      if (draw(3) == 0) game.PlayUntilHour(Player::GetTime() + 1);
      if (draw(4) == 0) TryOut(ids[size_t(draw(3))]);
      if (draw(2) == 0) Write(ids[size_t(draw(3))], written.emplace_back(fmt::format("w{}", turn * 10 + deed)));
      if (const std::string& id = ids[size_t(draw(3))]; draw(12) == 0) {
        // The words are noted before the project goes. They may be missing in the end, as the
        // player wanted that, though another device may still bring them back.
        AddWordsOf(Here()[id], givenUp);
        Player::RemoveEditorCampaignId(id);
      }
      if (draw(4) == 0) CutNextUpload(End(draw(4)));
      if (draw(2) == 0) Upload();
    }
    if (draw(12) == 0) LookIntoOtherAccount();
  }
  // Faults that were never used up would disturb the rounds below, in which each device hands in
  // what it has and fetches what the others had.
  server.Behave();
  for (int round = 0; round < 3; ++round)
    for (const std::string& name : names) StartOn(name);
  const Projects last = Here();
  for (const std::string& name : names) {
    StartOn(name);
    EXPECT_EQ(Here(), last) << name;
  }
  std::set<std::string> kept = givenUp;
  for (const auto& [id, words] : last) AddWordsOf(words, kept);
  // Sets are compared, so a word that stands in a project and in its copy does no harm. Only one
  // that is found nowhere fails.
  EXPECT_THAT(kept, IsSupersetOf(written));
}

// The player goes on with whatever a device shows, and leaves it anywhere: closed, laid aside, or out of reach.
TEST_F(Devices, KeepTheFurthestFlightOfEachCampaign) {
  const std::vector<std::string> names{"phone", "tablet", "laptop"}, campaigns{"2", "4"};
  game::Play("4");
  game.PlayUntilHour(1);
  Upload();
  for (const std::string& name : names) StartOn(name);
  const auto draw = Dice();
  std::map<std::string, int> furthest, uploaded;  // hour by campaign
  for (int turn = 0; turn < 40; ++turn) {
    const std::string& device = names[size_t(draw(3))];
    const int start = draw(3);
    // One turn in three is played where the device doesn't take over what others did, so nothing
    // is expected of what it shows.
    if (start == 0) {
      GoTo(device, kElsewhere);
      LayAside(5);
    } else {
      start == 1 ? StartOn(device) : TakeUpAgain(device);
      for (const auto& [campaign, hour] : uploaded)
        ASSERT_GE(Player::GetCampaignSaveInfo(campaign).time, hour) << turn << " " << device << " " << campaign;
    }
    game::Play(campaigns[size_t(draw(2))]);
    // About half of the turns have no purchases and the others up to 29. They make a device rich
    // in changes but not in hours, and the hours have to decide.
    for (int purchases = draw(2) * draw(30); purchases > 0; --purchases) {
      GoldManager::Add(1);
      Player::Save();
    }
    if (draw(2) == 0) game.PlayUntilHour(Player::GetTime() + 1 + draw(20));
    int& hour = furthest[Campaign::GetCurrentId()];
    hour = std::max(hour, Player::GetTime());
    // The game is left without a visit to the menu. The flight counts as played, but other devices
    // needn't know of it yet, so uploaded stays as it is.
    if (draw(3) == 0) continue;
    game.Start(kMenu);
    game.Play();
    for (const std::string& campaign : campaigns) uploaded[campaign] = Player::GetCampaignSaveInfo(campaign).time;
  }
  for (int round = 0; round < 2; ++round)
    for (const std::string& name : names) StartOn(name);
  // Counted once the devices have caught up. Another start on each of them must not upload
  // anything, or they would go on answering one another.
  const size_t uploads = server.Seen("StoreGameSaveV2").size();
  for (const std::string& name : names) {
    StartOn(name);
    for (const auto& [campaign, hour] : furthest)
      EXPECT_EQ(Player::GetCampaignSaveInfo(campaign).time, hour) << name << " " << campaign;
  }
  EXPECT_EQ(server.Seen("StoreGameSaveV2").size(), uploads) << "devices upload in turn for ever";
}

}  // namespace
}  // namespace game
