// What players do to every screen: they tap twice, press back, resize the window and change the language.
#include "ScreenLook.h"
#include "core/ErrorsOf.h"
#include "core/screens/MainMenu.h"
#include "core/screens/Scenes.h"
#include "core/screens/settings/PlayerNameSettings.h"
#include "core/screens/settings/WindowSettings.h"
#include "core/services/GameConfig.h"
#include "core/services/MUI_data.h"
#include "core/services/Trl.h"
#include "data/Store.h"
#include "device/Device.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "input/InputFeed.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "net/DataPrivacy.h"
#include "physics/Collider.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "ui/text/RuleAfterText.h"
#include "ui/windows/MessageBox.h"

namespace game {
namespace {

using engine::InputFeed;
using engine::Key;

// Starts each test in the menu and lets 2.5 seconds pass, so that fades are over before anything
// is touched.
class ScreenHabits : public testing::Test {
 protected:
  ScreenHabits() {
    RegisterScenes();
    Open("menu");
  }
  void Open(const char* scene) {
    game.Start(scene);
    game.StepSeconds(2.5);
  }
  // Gives the pixel of a control for taps that go by place and not by name. If the control is
  // missing or has no pixel, the test is marked as failed and the answer is (-1, -1). The check
  // for null comes first, as the object is dereferenced right after it.
  Vec2 PixelOf(std::string_view control) {
    Vec2 pixel(-1);
    const SceneObject* const object = game.Find(control);
    EXPECT_TRUE(object && game.PixelOf(*object, pixel)) << control;
    return pixel;
  }
  // Presses and lets go within four steps and waits for nothing, unlike a tap followed by
  // StepSeconds. Going by pixel, a second call hits whatever has come to lie there in the
  // meantime.
  void TapAtOnce(Vec2 pixel) {
    InputFeed::FingerDown(1, pixel);
    game.Step(2);
    InputFeed::FingerUp(1);
    game.Step(2);
  }

  engine::GameDriver game;
};

TEST_F(ScreenHabits, ControlsStayAtTheSidesOfAResizedWindow) {
  // Pixels count from the top left corner. At 600 by 900 the news must lie right of x = 380, and
  // Start between y = 540 and y = 900, the lower two fifths of the window.
  const auto expectAtSides = [this](const char* when) {
    const Vec2 cloud = PixelOf("Cloud"), news = PixelOf("tUI_WhatIsNew"), start = PixelOf("Start");
    const int width = engine::Screen::Width(), height = engine::Screen::Height();
    EXPECT_TRUE(cloud.x < 110 && cloud.y < 80) << width << when;
    EXPECT_TRUE(news.x > float(width) - 220 && news.y < 200) << width << when;
    EXPECT_TRUE(start.y > float(height) * 0.6f && start.y < float(height)) << width << when;
  };
  // The sizes run from very wide to upright while the menu stays open, so this tests moving the
  // controls. The loop after it opens the menu anew and tests placing them.
  for (const Vec2 size : {Vec2(2000, 720), Vec2(600, 900), Vec2(960, 720), Vec2(1280, 720)}) {
    engine::Screen::SetHeadlessSize(int(size.x), int(size.y));
    game.Step(2);
    expectAtSides(" resized");
  }
  engine::Screen::SetHeadlessSize(600, 900);
  for (const float density : {0.0f, 120.0f}) {  // a phone's, and a tablet's
    engine::Screen::SetDensity(density);
    Open("menu");
    expectAtSides(density == 0 ? " at the start" : " at the start of a large one");
    // Being in the right place is not enough: the controls must also still answer to a tap there.
    EXPECT_TRUE(game.Tap("Settings") && game.Tap("Close"));
  }
}

TEST_F(ScreenHabits, TheHintOfASceneChangeFitsAnUprightWindow) {
  engine::Screen::SetHeadlessSize(600, 900);
  // The hint is suggested first, as the fade out takes it up and shows it.
  Fade::Suggest(Trl::Get("tHint__1"));
  Fade::Out(1);
  game.Step(2);
  ScreenLook::LookAt(*SceneObject::FindFirst<Fade>()->textM, "hint");
}

TEST_F(ScreenHabits, ADoubleTapDoesNotFallThroughADialogue) {
  const std::string story = "#INFO\nFirst.\n#INFO\nSecond.";
  // The second page of this dialogue ends in a question. The second tap lands where Next has just
  // been, and must neither answer the question nor close the dialogue.
  Dialogue::ShowYesNo(story);
  game.StepSeconds(0.5);
  const Vec2 next = PixelOf("Next");
  TapAtOnce(next);
  TapAtOnce(next);
  EXPECT_TRUE(Dialogue::IsVisible() && game.Shows("Second."));

  game.Tap("Yes");
  // Right after the dialogue closes, a tap on the menu behind it has no effect: the main page
  // stays and no credits open.
  TapAtOnce(PixelOf("Credits"));
  EXPECT_TRUE(game.Find("MENU"));
  Dialogue::Show(story);
  // A dialogue that has only just opened ignores a tap as well, so it is still on its first page.
  TapAtOnce(next);
  EXPECT_TRUE(game.Shows("First."));
}

TEST_F(ScreenHabits, TheBackKeyGoesOneStepBack) {
  game.Tap("Settings");
  Dialogue::Show("#INFO\nFirst.\n#INFO\nSecond.\n#INFO\nThird.");
  game.Tap("Next");
  // From the second page the first press goes back to the first. The second press finds no earlier
  // page and leaves the dialogue open, and in neither case do the settings behind it close.
  for (int i = 0; i < 2; ++i) {
    game.PressKey(Key::escape);
    EXPECT_TRUE(game.Shows("First.") && !game.Find("MENU"));
  }
  Dialogue::Close();
  // With the dialogue gone, the key leaves the settings for the main page. The next press, after
  // OnDeleteSave, closes the question.
  game.PressKey(Key::escape);
  MainMenu::instance->OnDeleteSave();
  game.StepSeconds(0.5);
  game.PressKey(Key::escape);
  EXPECT_TRUE(game.Find("MENU") && !game.Find("Yes"));

  for (const char* const scene : {"choose_steering", "intro", "finished"}) {
    Open(scene);
    game.PressKey(Key::escape);
    EXPECT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == "menu"; }, 2)) << scene;
  }
}

TEST_F(ScreenHabits, OnlyTheSceneLiesBehindADialogueOrAHint) {
  // Looks the button up at each call, because the scene is started again further down and the old
  // object does not outlive it.
  const auto opacity = [&] { return game.Find("Start")->OpacityInHierarchy(); };
  Dialogue::Show("Hello.");
  game.StepSeconds(0.3);
  EXPECT_EQ(opacity(), 0);
  EXPECT_EQ(game.Find("Hello.")->OpacityInHierarchy(), 1);
  game.Tap("OK");
  game.StepSeconds(0.3);
  EXPECT_EQ(opacity(), 1);

  // Fading out before the start makes the next scene begin under a hint.
  Fade::Out(0);
  game.Start("menu");
  // Without a hint the loop below would pass and prove nothing, hence the assertion.
  ASSERT_FALSE(Fade::text.empty());
  // The product of both opacities is 0 only if at least one of them is, so at no step may the
  // button and the hint be seen together, however faint.
  for (; Fade::IsFadingIn(); game.Step()) EXPECT_EQ(opacity() * Fade::instance->textM->GetColor().a, 0);
  EXPECT_EQ(opacity(), 1);
}

TEST_F(ScreenHabits, EveryScenesMessageBoxShows) {
  MessageBox::Show("Infinite loop");
  game.Step();
  EXPECT_TRUE(game.Shows("Infinite loop") && game.Tap("OK"));
  EXPECT_FALSE(MessageBox::IsOpen());
}

TEST_F(ScreenHabits, AGreyedSliderKeepsItsValue) {
  // Steering by the virtual joystick makes the tilt slider useless, and so it is greyed.
  MUI_data::Set(int(eCheck::useVirtualJoystick), true);
  game.Tap("Settings");
  game.StepSeconds(0.3);
  const float before = MUI_data::GetFloat(eSlider::accelerometerSensitivity);
  Vec2 track;
  ASSERT_TRUE(game.PixelOf(*SceneObject::Find("Tilt speed")->FindBelow("Knob"), track));
  // Drags the knob 60 pixels to the right, which would change the value of a slider that is in
  // use.
  game.DragAt(track, track + Vec2(60, 0));
  EXPECT_EQ(MUI_data::GetFloat(eSlider::accelerometerSensitivity), before);
}

TEST_F(ScreenHabits, LabelsTakeTheRoomThatANewLanguageNeeds) {
  // Changes to German by way of the language window and then opens the settings, where the labels
  // were laid out for English.
  for (const char* const control : {"English", "DE", "Close", "tUI_Settings"}) {
    game.Tap(control);
    game.StepSeconds(0.3);
  }
  for (const Text3D* text : SceneObject::FindAll<Text3D>()) {
    // A text too long for its place is made smaller. Down to three quarters of its size is
    // accepted.
    EXPECT_GT(text->Place().LocalScale().x, 0.75f) << text->text;
    const RuleAfterText* const heading = text->Object().Get<RuleAfterText>();
    if (!heading) continue;
    // The rule has to begin just behind the heading, however long the new word is: between 0.19
    // and 0.31 units from its right edge. Texts without a rule have been skipped.
    const float gap = heading->rule->Get<Renderer>()->WorldBounds().min.x - text->WorldBounds().max.x;
    EXPECT_NEAR(gap, 0.25f, 0.06f) << text->text;
  }
}

TEST_F(ScreenHabits, TheNewsAndTheLoginErrorCanBeRead) {
  const std::string english = MainMenu::instance->versionInfo->text;
  for (const char* const control : {"English", "DE", "Close", "tUI_Settings"}) game.Tap(control);
  EXPECT_NE(MainMenu::instance->versionInfo->text, english);
  PlayerNameSettings& name = *SceneObject::FindFirst<PlayerNameSettings>();
  // Brings up the error message, whose scale must stay at about 1, so that it is not squeezed to
  // fit.
  name.OnChangePlayerName();
  game.Step(2);
  EXPECT_GT(name.playerNameChangeStatus->Place().LocalScale().x, 0.99f);
}

TEST_F(ScreenHabits, CalibratingSaysThatItIsDone) {
  game.Tap("Settings");
  WindowSettings& settings = *SceneObject::FindFirst<WindowSettings>();
  // The caption answers at once and returns to its usual wording within two seconds, so the button
  // can be used again.
  settings.CallibrateAccelerometer();
  EXPECT_EQ(settings.calibrateText->text, "Done");
  game.StepSeconds(2);
  EXPECT_EQ(settings.calibrateText->text, "Hold and set");
}

TEST_F(ScreenHabits, DeletingASaveLooksDangerous) {
  Player::Save();
  for (const char* const control : {"Campaigns", "First Watch", "Delete save"}) EXPECT_TRUE(game.Tap(control));
  // A dialogue has two buttons for agreeing, and just one of them is active. The tap below goes by
  // caption and so reaches the one that is shown.
  EXPECT_TRUE(Dialogue::instance->buttonDestroy->IsActive() && !Dialogue::instance->buttonYes->IsActive());
  game.Tap("Yes");
  EXPECT_FALSE(Player::HasSave());
}

TEST_F(ScreenHabits, APadsSecondPressDeletesNoSave) {
  Player::Save();
  for (const char* const control : {"Campaigns", "First Watch"}) EXPECT_TRUE(game.Tap(control));
  // The half second before each press keeps it from being taken for a hasty one, so the save has
  // to survive presses that count.
  const auto press = [this](engine::PadElement element) {
    game.StepSeconds(0.5);
    game.PressPad(element);
    game.StepSeconds(0.5);
  };
  press(engine::PadElement::down);  // wakes the pad
  press(engine::PadElement::up);    // from Fly
  press(engine::PadElement::south);
  ASSERT_TRUE(Dialogue::IsVisible());
  // This press answers the question, since the dialogue closes, but the answer it meets is not the
  // one that deletes.
  press(engine::PadElement::south);
  EXPECT_FALSE(Dialogue::IsVisible());
  EXPECT_TRUE(Player::HasSave());
}

// Of two colliders at one depth a ray finds either, differently from build to build.
TEST_F(ScreenHabits, CopiedRowsStandBeforeTheirWindow) {
  game.Tap("Campaigns");
  const SceneObject& row = game.Find("First Watch")->GetUpwards<Collider>()->Object();
  // The search starts at the row's parent, as from the row itself it would find the row's own
  // collider again. A smaller z is nearer to the viewer, and the margin of 0.01 keeps the two
  // depths clearly apart.
  const SceneObject& window = row.Parent()->GetUpwards<Collider>()->Object();
  EXPECT_LT(row.Place().Position().z, window.Place().Position().z - 0.01f);
}

TEST_F(ScreenHabits, ThePrivacyPageOpensOnlyWhenThereIsOne) {
  // The settings are closed in the menu, so the search has to include inactive objects.
  WindowSettings& settings = *SceneObject::FindFirst<WindowSettings>(engine::Search::all);
  // LastLink keeps the last link that was opened, so the two pages that must open nothing come
  // before the one that does. An https address is required: a plain http one is ignored.
  for (const auto& [page, opened] :
       {std::pair("", ""), {"http://plain.example", ""}, {"https://a.example", "https://a.example"}}) {
    engine::DataPrivacy::SetPage(page);
    settings.OnManageDataPrivacy();
    EXPECT_EQ(engine::Device::LastLink(), opened);
  }
}

// Uses no fixture, because the configuration has to be in the store before the driver starts the
// menu.
TEST(ManyLanguages, AllStandInTheirWindow) {
  std::string config = "ConfigVersion=9.0.0.0\nloc=locEN.txt 1.0.0.0 English Switch?\n";
  // The letters A to X make 24 languages, 25 with English, more than the window can show at once:
  // the ninth is visible, the last one only after dragging.
  for (char code = 'A'; code <= 'X'; ++code) config += fmt::format("loc=locQ{0}.txt 1.0.0.0 Tongue{0} Switch?\n", code);
  engine::Store::Protected().SetText(GameConfig::configFile, config);
  RegisterScenes();
  engine::GameDriver game;
  game.Start("menu");
  game.Tap("English");
  game.StepSeconds(0.5);
  EXPECT_TRUE(game.Shows("TongueI") && !game.Shows("TongueX"));
  game.Drag("TongueM", {0, 400});
  EXPECT_TRUE(game.Shows("TongueX"));
  // The stored configuration replaces the built-in one as a whole: a key it lacks reads as empty,
  // and the built-in value has to be asked for by its own function.
  EXPECT_EQ(GameConfig::GetConfigValue("GameID"), "");
  EXPECT_EQ(GameConfig::GetBuiltInValue("GameID"), "Thalvoren");
}

}  // namespace
}  // namespace game
