// How the program is started, what survives its end, and how tests play it.
#include <csignal>

#include "OwnProcess.h"
#include "app/App.h"
#include "app/GameDriver.h"
#include "app/StartOptions.h"
#include "app/WindowEvents.h"
#include "data/Store.h"
#include "device/Clipboard.h"
#include "device/Device.h"
#include "device/SystemKeyboard.h"
#include "graphics/Camera.h"
#include "graphics/Text3D.h"
#include "input/Input.h"
#include "physics/BoxCollider.h"
#include "physics/Physics.h"
#include "scene/Behaviour.h"
#include "scene/Scenes.h"
#include "scene/Time.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Lets a case leave out the problem text when it only cares about the options.
std::optional<StartOptions> Parse(std::vector<const char*> arguments, std::string* problem = nullptr) {
  std::string ignored;
  return StartOptions::Parse(arguments, problem ? *problem : ignored);
}

TEST(StartOptions, AreRead) {
  const auto options = Parse({"--size", "1920x1080", "--frames", "7", "--picture", "menu.png", "--seed", "-3",  //
                              "--map-host", "a.example=http://127.0.0.1:80", "--map-host", "b.example=[::1]:81"});
  ASSERT_TRUE(options);
  EXPECT_EQ(options->width, 1920);
  EXPECT_EQ(options->height, 1080);
  EXPECT_EQ(options->frames, 7);
  EXPECT_EQ(options->seed, -3);
  EXPECT_THAT(options->mappedHosts,
              ElementsAre(std::pair("a.example", "127.0.0.1:80"), std::pair("b.example", "[::1]:81")));
  // A picture alone still gets a number of frames, so that the program comes to an end.
  EXPECT_GT(Parse({"--picture", "menu.png"})->frames, 0);
  EXPECT_TRUE(Parse({"--size", "1280x720"})->isSizeGiven);  // although it is the usual one
}

TEST(StartOptions, ThatMakeNoSenseAreRefusedWithAReason) {
  // Among these are a missing value, a missing half, a zero width, a trailing blank, a negative
  // count and two options that exclude each other. Each must give a reason as well as fail.
  const std::vector<const char*> cases[] = {{"--sound"},         {"--size", "1280"},
                                            {"--size", "0x720"}, {"--size", "9x9 "},
                                            {"--frames", "-1"},  {"--frames"},
                                            {"--seed", "x"},     {"--map-host", "host"},
                                            {"--scene", ""},     {"--headless", "--picture", "a.png"}};
  for (const auto& arguments : cases) {
    std::string problem;
    EXPECT_FALSE(Parse(arguments, &problem)) << arguments.back();
    EXPECT_NE(problem, "") << arguments.back();
  }
}

TEST(App, WhatWasSetSurvivesTheBackgroundAndTheQuit) {
  // Each block is a process of its own, so a value can reach the next one only by having been
  // written out. Here that happens when the GameDriver ends.
  InOwnProcess([] {
    GameDriver game;
    Store::Plain().SetInt("quit", 1);
  });
  InOwnProcess([] {
    EXPECT_EQ(Store::Plain().GetInt("quit"), 1);
    Store::Plain().SetInt("background", 2);
    // Going to the background writes what was set until then. "killed" is set later and nothing
    // writes it, as this process has no GameDriver to end properly.
    App::TellBackground(true);
    Store::Plain().SetInt("killed", 3);
  });
  EXPECT_EQ(Store::Plain().GetInt("background"), 2);
  EXPECT_FALSE(Store::Plain().Has("killed"));
}

// Says which object lies under a finger, as an interface does.
class Finger : public Behaviour {
  BEHAVIOUR(Finger, Behaviour)
 public:
  // Static, so the test can read it without finding the component in the scene.
  static inline std::vector<std::string> touched;
  void OnFrame() override {
    // Only the frame in which a touch begins counts, so one tap adds at most one name. The ray
    // meets the MUI layer alone and reports the nearest hit.
    for (const Input::Touch& touch : Input::Touches()) {
      RayHit hit;
      if (touch.phase == Input::Phase::began &&
          Physics::Raycast(Object().Get<Camera>()->ScreenPointToRay(touch.position), 100, Layers::Mask("MUI"), hit))
        touched.push_back(hit.object->GetName());
    }
  }
};
BEHAVIOUR_TABLE(Finger) {}

SceneObject& MakeButton(const char* name, const char* text, Vec3 position) {
  SceneObject& button = SceneObject::Create(name);
  button.Place().SetPosition(position);
  button.Add<BoxCollider>().SetSize({2, 1, 0});
  Text3D& label = SceneObject::Create("Label", &button).Add<Text3D>();
  label.text = text;
  label.format.anchor = TextAnchor::middleCenter;
  // Comes last, because the label has to exist already to be put on the layer together with its
  // button.
  button.SetLayerOfAll(Layers::kMui);
  return button;
}

// Each button stands for one case: Hidden is inactive, Away lies far above the view, and Cover has
// the place of Quit but at depth 5 instead of 10, so a ray meets it first.
void BuildButtons() {
  SceneObject& camera = SceneObject::Create("UI");
  camera.Add<Camera>().orthographic = true;
  camera.Add<Finger>();
  // The markup and the line break test that the driver reports and finds this text as plain "START
  // GAME".
  MakeButton("Start", "<color=red>START</color>\nGAME", {-3, 2, 10});
  MakeButton("Quit", "QUIT", {3, 2, 10});
  MakeButton("Settings", "SETTINGS", {0, -3, 10});
  MakeButton("Hidden", "HIDDEN", {0, 0, 10}).SetActive(false);
  MakeButton("Away", "AWAY", {0, 50, 10});
  // Without a text it does not show up in Texts, although it takes the touch meant for Quit.
  MakeButton("Cover", "", {3, 2, 5});
}

TEST(App, EndsWithItsTerminalUnlessUnderNohup) {
  for (const bool isUnderNohup : {false, true}) {
    // The signal setting and the quitting would outlast a case, so each gets its own process.
    InOwnProcess([isUnderNohup] {
      // Must be set before Open, which has to respect a SIGHUP that is already ignored, as it is
      // under nohup.
      std::signal(SIGHUP, isUnderNohup ? SIG_IGN : SIG_DFL);
      WindowEvents::Open();
      std::raise(SIGHUP);
      // The signal is looked at after Take, which gives the window events their turn to pass it on
      // as a quit.
      WindowEvents::Take();
      EXPECT_EQ(App::IsQuitting(), !isUnderNohup);
    });
  }
}

TEST(GameDriver, TapsWhatIsOnTheScreenThroughWhatLiesOverIt) {
  Scenes::Register("buttons", BuildButtons);
  GameDriver game;
  game.Start("buttons");
  EXPECT_THAT(game.Texts(), ElementsAre("START GAME", "QUIT", "SETTINGS"));
  // Found by its text, while the next one is found by the name of its object.
  EXPECT_TRUE(game.Tap("START GAME"));
  EXPECT_TRUE(game.Tap("Settings"));
  EXPECT_TRUE(game.Click("QUIT"));
  // The click on QUIT succeeds although the ray ends at Cover: the driver aims at the place and
  // leaves open who receives the touch.
  EXPECT_THAT(Finger::touched, ElementsAre("Start", "Settings", "Cover"));
  EXPECT_THAT(game.Errors(), IsEmpty());
  EXPECT_FALSE(game.Tap("AWAY"));
  EXPECT_FALSE(game.Tap("HIDDEN"));
  // One error for each of the two refused taps; there were none before them.
  EXPECT_EQ(game.Errors().size(), 2u);
}

TEST(Device, OpensOnlyWebLinks) {
  EXPECT_TRUE(Device::OpenLink("https://example.org/a?b=c&d"));
  // Other schemes, an empty text, something that reads like an option, and blanks or line ends
  // within a web address are all refused.
  for (const char* link : {"file:///etc/passwd", "javascript:alert(1)", "", "--help", "http://a b", "https://a\n"})
    EXPECT_FALSE(Device::OpenLink(link)) << link;
  // The refused links have not replaced the last one opened.
  EXPECT_EQ(Device::LastLink(), "https://example.org/a?b=c&d");
}

TEST(Device, KnowsItsLanguageAndItself) {
  for (const auto& [locale, language] : {std::pair("pl_PL.UTF-8", "pl"), {"C", "en"}, {"zh_CN", "zh"}}) {
    setenv("LANG", locale, 1);
    // LANGUAGE may outrank LANG, so a value from the tester's own system would spoil the cases.
    unsetenv("LANGUAGE");
    EXPECT_EQ(Device::Language(), language);
  }
  // An explicit choice wins over LANG, which still says zh_CN here.
  Device::SetLanguage("fr");
  EXPECT_EQ(Device::Language(), "fr");
  EXPECT_NE(Device::Id(), "");
  EXPECT_EQ(Device::Id(), Device::Id());
  EXPECT_NE(Device::Model(), "");
}

TEST(SystemKeyboard, IsPlayedByTests) {
  EXPECT_FALSE(SystemKeyboard::IsSupported());
  // Without this there is no keyboard to open, as the line before shows.
  SystemKeyboard::Simulate();
  const auto keyboard = SystemKeyboard::Open("old", {.secure = true});
  ASSERT_EQ(SystemKeyboard::Current(), keyboard);
  SystemKeyboard::Current()->SetText("new");
  SystemKeyboard::Current()->End(SystemKeyboard::Status::done);
  EXPECT_EQ(keyboard->Text(), "new");
  EXPECT_EQ(keyboard->GetStatus(), SystemKeyboard::Status::done);
  // Ending it clears Current, but the pointer held here still gives the text and status, which is
  // how a caller gets its result.
  EXPECT_EQ(SystemKeyboard::Current(), nullptr);
}

}  // namespace
}  // namespace engine
