// Newer configurations and languages come from a web server; whatever else it says changes nothing.
#include "LocalServer.h"
#include "app/GameDriver.h"
#include "base/Log.h"
#include "core/screens/Scenes.h"
#include "core/services/GameConfig.h"
#include "core/services/Trl.h"
#include "data/Store.h"
#include "device/Device.h"
#include "net/DataPrivacy.h"
#include "net/Http.h"
#include "scene/Scenes.h"

namespace game {
namespace {

// Carries the right GameID and lines with an equals sign, so a reader that merely looks for those
// would take this page for a configuration or a language.
constexpr const char* kPage = "<!DOCTYPE html>\n<html>\ntype=\"page\"\nGameID=Thalvoren\n</html>";

std::string Config(const std::string& version, const std::string& application = "1.0.0.0",
                   const std::string& id = "Thalvoren") {
  return "GameID=" + id + "\nConfigVersion=" + version + "\nApplicationVersion=" + application +
         "\nNews=yes\nloc=locEN.txt 2.0.0.0 English Switch to English?\nloc=locDE.txt 2.0.0.0 Deutsch Auf Deutsch?\n";
}

// Runs a game against a local server. A request for GameConfig.txt gets the first reply and any
// other request gets the second, so a test decides the two independently.
class Downloads {
 public:
  Downloads(std::string config, std::string language)
      : server_([config = std::move(config), language = std::move(language)](const std::string& request) {
          return request.find("/GameConfig.txt") != std::string::npos ? config : language;
        }) {
    engine::Log::SetPrinting(false);
    engine::Http::MapHost("game.example", server_.Address());
  }
  void Run() {
    engine::Scenes::Register("start", [] {
      engine::SceneObject::Create("GameConfig").Add<GameConfig>().serverUrl = "http://game.example/files";
    });
    game_.Start("start");
    WaitFor([] { return GameConfig::IsConfigDownloadAttemptFinished(); });
    // This condition never holds, so the wait runs its full 200 steps. That leaves time for the
    // language download that a new configuration sets off.
    WaitFor([] { return false; });  // what it starts in turn
  }

 private:
  void WaitFor(const std::function<bool()>& condition) {
    // The server answers in real time, so each step also sleeps for a millisecond. When the steps
    // run out the wait just ends, and the checks of the test have to notice what is absent.
    for (int i = 0; i < 200 && !condition(); ++i) {
      game_.Step();
      usleep(1000);
    }
  }

  // Declared before the game and therefore destroyed after it, so the server is there for as long
  // as the game may ask.
  LocalServer server_;
  engine::GameDriver game_;
};

std::string Ok(const std::string& body) {
  return LocalServer::Reply("200 OK", body);
}

struct ConfigCase {
  const char* name;
  std::string reply;
  // The two differ: an answer can arrive and still be refused. A 404 counts as a connection, while
  // a 500 or no answer does not.
  bool isTaken, isConnected;
  const char* update = "";
};
class ConfigDownload : public testing::TestWithParam<ConfigCase> {};

TEST_P(ConfigDownload, IsTakenWhenItIsNewer) {
  const ConfigCase& now = GetParam();
  // The language is always refused here, so the configuration alone decides the result.
  Downloads(now.reply, LocalServer::Reply("404 Not Found", "")).Run();
  // News serves as the marker: it is there exactly when the downloaded configuration is in use.
  EXPECT_EQ(now.isTaken, GameConfig::HaveConfigValue("News"));
  EXPECT_EQ(now.isTaken, engine::Store::Protected().Has("GameConfig"));
  EXPECT_EQ(now.isConnected, GameConfig::IsCurrentConfigDownloadConnectionSucceeded());
  EXPECT_EQ(now.update, GameConfig::GetNewerApplicationVersionAvailable());
  EXPECT_EQ("Settings", Trl::Get("tUI_Settings"));
}

INSTANTIATE_TEST_SUITE_P(
    Replies, ConfigDownload,
    testing::Values(ConfigCase{"Newer", Ok(Config("1.0.0.1")), true, true},
                    ConfigCase{"Same", Ok(Config("1.0.0.0", "1.2.0.0")), false, true, "1.2.0.0"},
                    ConfigCase{"Older", Ok(Config("0.9")), false, true},
                    ConfigCase{"OfAnotherGame", Ok(Config("2.0", "2.0", "thalvoren")), false, true},
                    ConfigCase{"Damaged", Ok("GameID=Thalvoren\nConfigVersion=1.0.0.x\n\xff\xfe"), false, true},
                    ConfigCase{"Empty", Ok(""), false, true}, ConfigCase{"WebPage", Ok(kPage), false, true},
                    ConfigCase{"Missing", LocalServer::Reply("404 Not Found", ""), false, true},
                    ConfigCase{"NoAnswer", "", false, false},
                    ConfigCase{"ServerError", LocalServer::Reply("500 Oops", ""), false, false}),
    [](const auto& info) { return info.param.name; });

// The store may be a friend's, and the answer anybody's.
TEST(StoredConfig, DecidesNeitherServerNorPrivacyPage) {
  // Version 9.0 is accepted and its News is used, but the two addresses that come with it must
  // have no effect.
  engine::Store::Protected().SetText(
      "GameConfig", Config("9.0") + "ServerUrl=http://127.0.0.1:9\nDataPrivacyUrl=https://stranger.example\n");
  RegisterScenes();
  engine::GameDriver game;
  game.Start(kFirstScene);
  EXPECT_TRUE(GameConfig::HaveConfigValue("News"));
  EXPECT_EQ(GameConfig::instance->GetServerUrl(), "");
  EXPECT_FALSE(engine::DataPrivacy::HasPage());
}

struct LanguageCase {
  const char* name;
  std::string reply;
  bool isTaken;
};
class LanguageDownload : public testing::TestWithParam<LanguageCase> {};

TEST_P(LanguageDownload, NeverCostsTheLanguageThatWorks) {
  Downloads(Ok(Config("1.0.0.1")), GetParam().reply).Run();
  EXPECT_EQ(GetParam().isTaken ? "Options" : "Settings", Trl::Get("tUI_Settings"));
  // A refused file leaves the version at 1.0.0.0. Were it raised anyway, the game would take the
  // old texts for the new ones and not ask again.
  EXPECT_EQ(GetParam().isTaken ? "2.0.0.0" : "1.0.0.0", GameConfig::GetLanguageDataVersion("EN"));
}

INSTANTIATE_TEST_SUITE_P(Replies, LanguageDownload,
                         testing::Values(LanguageCase{"Newer", Ok("tUI_Settings=Options"), true},
                                         LanguageCase{"Empty", Ok(""), false},
                                         LanguageCase{"WebPage", Ok(kPage), false},
                                         LanguageCase{"Missing", LocalServer::Reply("404 Not Found", ""), false}),
                         [](const auto& info) { return info.param.name; });

// A language that the game does not bring along is fetched at the first start, and offered when that failed.
TEST(DeviceLanguage, IsFetchedOrOffered) {
  // The device says fo where the files say FA, so the code has to be translated before the
  // language is found.
  engine::Device::SetLanguage("fo");
  std::string config = Config("1.0.0.1");
  config += "loc=locFA.txt 1.0 Føroyskt Skifta til føroyskt?\n";
  Downloads(Ok(config), LocalServer::Reply("404 Not Found", "")).Run();
  EXPECT_EQ("EN", Trl::GetLanguage());
  EXPECT_FALSE(engine::Store::Plain().Has("locFA_available"));  // asked again at the next start
}

// Runs until the language is there, or offered. The player takes English while that file is on its way.
void ChooseEnglishDuringDownloadOf(const char* file) {
  engine::Device::SetLanguage("fo");
  // Requests are answered by this function, so the choice falls exactly between the question for
  // that file and its reply. Anything but the language file gets the configuration.
  engine::Http::AnswerWith([file](const engine::HttpRequest& request) {
    if (request.Url().find(file) != std::string::npos) {
      Trl::SetLanguage("EN");  // which it is already
      GameConfig::instance->CheckUpdateChangedLanguage("EN");
    }
    if (request.Url().find("locFA") != std::string::npos) return engine::HttpReply{"tUI_Settings=Stillingar"};
    return engine::HttpReply{
        "GameID=Thalvoren\nConfigVersion=1.0.0.1\nloc=locEN.txt 1.0.0.0 English ?\n"
        "loc=locFA.txt 1.0 Føroyskt Skifta til føroyskt?\n"};
  });
  engine::GameDriver game;
  // Inactive at first, because the address must be set before the component starts its download.
  engine::SceneObject& config = engine::SceneObject::CreateInactive("GameConfig");
  config.Add<GameConfig>().serverUrl = "http://game.example/files";
  config.SetActive(true);
  // Either outcome ends the wait, and the two tests below then check which one it was.
  EXPECT_TRUE(game.StepUntil([] { return GameConfig::HaveLanguageData("FA") || GameConfig::HaveNewLanguageInfo(); }));
  game.Step(3);
}

TEST(DeviceLanguage, GivesWayToWhatThePlayerHasChosenMeanwhile) {
  // The choice comes while the language itself is loading. The file is kept, but the game does not
  // switch to it.
  ChooseEnglishDuringDownloadOf("locFA");
  EXPECT_EQ("EN", Trl::GetLanguage());
  EXPECT_TRUE(GameConfig::HaveLanguageData("FA")) << "for another day";
}

TEST(DeviceLanguage, IsOnlyOfferedToWhoHasChosenBeforeItWasKnown) {
  // Here the choice comes before the configuration has told of the language, so it is not fetched
  // unasked and the player gets an offer.
  ChooseEnglishDuringDownloadOf("GameConfig");
  EXPECT_EQ("EN", Trl::GetLanguage());
  EXPECT_TRUE(GameConfig::HaveNewLanguageInfo());
}

}  // namespace
}  // namespace game
