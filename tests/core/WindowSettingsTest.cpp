/*
 * Tests the settings window at three depths. Some tests build the bare component and call its
 * handlers, some run the real menu scene and tap through it, and the PlayerName fixture covers the
 * form for the name and the newsletter. The settings themselves live in MUI_data and the account
 * in static fields of the session, so the tests set up and read those directly. Components are
 * created on inactive objects where their references have to be in place before they wake.
 */
#include "app/App.h"
#include "app/GameDriver.h"
#include "core/screens/Scenes.h"
#include "core/screens/settings/PlayerNameSettings.h"
#include "core/screens/settings/WindowSettings.h"
#include "core/services/MUI_data.h"
#include "device/Tilt.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pilot/PlaneSteering.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "input/Pads.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "scene/Scenes.h"
#include "scenery/behaviours/ShowWhenScriptCondition.h"
#include "scenery/behaviours/presenting/Cap_FPS.h"
#include "ui/controls/CloudSave_Checkbox.h"
#include "ui/fields/MUI_InputText.h"
#include "universe/docking/IsDocked.h"

namespace game {
namespace {

using Session = CloudSave_UserSession;

// Asks the window one of its conditions by method name, as the scenes' show-when-condition
// behaviour would. The window's method writes its answer into the result that travels with the
// message.
bool Ask(const char* question) {
  ShowWhenScriptConditionResult result;
  SceneObject::FindFirst<WindowSettings>()->Object().Send(engine::Name(question), result, Receiver::required);
  return result.ret;
}

TEST(WindowSettings, KnowsTheSceneAndTheDevices) {
  SceneObject::Create("Settings").Add<WindowSettings>();
  // Neither a PlaneSteering nor an IsDocked exists yet, and that is what makes it the main menu.
  EXPECT_TRUE(Ask("Condition_IsMainMenuScene") && Ask("Condition_IsNotBaseOrMissionScene"));
  SceneObject& flight = SceneObject::Create("Flight");
  flight.Add<PlaneSteering>();
  EXPECT_TRUE(Ask("Condition_IsMissionScene") && Ask("Condition_IsNotBaseScene") &&
              Ask("Condition_IsNotMainMenuScene"));
  // Gone at once, or the flight would still count as a mission when the hangar is asked about.
  SceneObject::DestroyNow(&flight);
  SceneObject::Create("Hangar").Add<IsDocked>();
  EXPECT_TRUE(Ask("Condition_IsBaseScene") && Ask("Condition_IsNotMissionScene") &&
              Ask("Condition_IsBaseOrMissionScene"));

  EXPECT_TRUE(Ask("Condition_CanShowControllerSetupButton"));  // with the keys of a desk
  // Until here the keyboard counts as a pad, which is why the setup button was offered without
  // one.
  engine::Pads::SetKeyboardIsPad(false);
  EXPECT_TRUE(Ask("Condition_CanNotShowControllerSetupButton") && Ask("Condition_CanNotShowVibrationCheckbox"));
  engine::GameDriver game;
  ControllerInput::ForceCreate();
  game.Step(4);
  // This pad names no motors, so the button without vibration is expected. The next one has two.
  engine::Pads::Attach({.id = 1});
  EXPECT_TRUE(Ask("Condition_CanShowControllerSetupButtonWithoutVibration") &&
              Ask("Condition_CanShowControlsHelpersCheckbox"));
  // The first pad has to leave, so that the answers below come from the one with motors.
  engine::Pads::Detach(1);
  engine::Pads::Attach({.id = 2, .motors = 2});
  EXPECT_TRUE(Ask("Condition_CanShowControllerSetupButtonWithVibration") && Ask("Condition_CanShowVibrationCheckbox"));
}

TEST(WindowSettings, TheFrameRateFollowsItsSwitchAtOnce) {
  RegisterScenes();
  engine::GameDriver game;
  game.Start("menu");
  game.StepSeconds(2);
  game.Tap("Settings");
  game.StepSeconds(1);
  SceneObject& box = SceneObject::FindFirst<WindowSettings>()->Object().GetBelow<Cap_FPS>()->Object();
  // The first click caps the rate at 30 and the second lifts it to 60 again. Each has to reach the
  // screen without a step of the game in between.
  for (const int cap : {30, 60}) {
    box.Send("Click");
    EXPECT_EQ(engine::Screen::FrameRateCap(), cap);
  }
}

TEST(WindowSettings, ASwitchTakesTapsUpToItsEdge) {
  RegisterScenes();
  engine::GameDriver game;
  game.Start("menu");
  game.StepSeconds(2);
  game.Tap("Settings");
  game.StepSeconds(1);
  // Scrolls the list, so that the switch further down can be tapped where it is drawn.
  game.DragAt({640, 110}, {640, 540});
  game.StepSeconds(0.5);
  Vec2 middle;
  ASSERT_TRUE(game.PixelOf(*game.Find("Friends on radar"), middle));
  game.TapAt(middle + Vec2(0, 28));  // of 32
  EXPECT_FALSE(MUI_data::Get(eCheck::friendsOnRadar));
}

TEST(WindowSettings, KeepsWhatIsChangedWhenTheGameIsEndedBehindIt) {
  RegisterScenes();
  engine::GameDriver game;
  game.Start(kFirstScene);
  // Started from the first scene rather than straight in the menu, so the wait is for whatever
  // leads there.
  ASSERT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == "menu"; }));
  game.StepSeconds(1);
  game.Tap("Settings");
  game.StepSeconds(1);
  SceneObject::FindFirst<WindowSettings>()->Object().GetBelow<Cap_FPS>()->Object().Send("Click");
  engine::App::TellBackground(true);
  // Reads the settings afresh as the next start would. Without it the check would pass on the
  // value still in memory, even if going to the background had stored nothing.
  MUI_data::Init();
  EXPECT_TRUE(MUI_data::Get(eCheck::cap30FPS));
}

TEST(WindowSettings, ShowsOneWayOfSteeringInTwoBoxes) {
  // With a tilt reading there are two ways of steering to choose from.
  engine::Tilt::Set({0, -1, 0});
  // Inactive until both boxes are assigned, since the window sets their checks when it wakes.
  SceneObject& object = SceneObject::CreateInactive("Settings");
  auto& window = object.Add<WindowSettings>();
  CloudSave_Checkbox& stick = SceneObject::Create("Stick").Add<CloudSave_Checkbox>();
  CloudSave_Checkbox& tilt = SceneObject::Create("Tilt").Add<CloudSave_Checkbox>();
  window.virtualJoystickCheckbox = stick;
  window.accelerometerCheckbox = tilt;
  object.SetActive(true);
  EXPECT_TRUE(stick.isChecked() && !tilt.isChecked());
  tilt.Click();
  // These boxes are not wired to the window, so each click is followed by the handler that it
  // would call. Checking tilt unchecks the stick, and unchecking tilt brings the stick back.
  window.OnClickAccelerometer();
  EXPECT_FALSE(MUI_data::Get(eCheck::useVirtualJoystick) || stick.isChecked());
  tilt.Click();
  window.OnClickAccelerometer();
  EXPECT_TRUE(MUI_data::Get(eCheck::useVirtualJoystick) && stick.isChecked() && !tilt.isChecked());

  engine::Tilt::Unset();  // nothing else is left to choose
  stick.Click();
  window.OnClickVirtualJoystick();
  // The click unchecked the stick, and the handler had to check it again, as without tilt there
  // would be no steering left.
  EXPECT_TRUE(MUI_data::Get(eCheck::useVirtualJoystick) && stick.isChecked());
  MUI_data::Set(int(eCheck::useVirtualJoystick), false);
  EXPECT_TRUE(MUI_data::SteersByStick()) << "as an earlier version has stored it";
}

TEST(WindowSettings, FourQuickTapsBringTheCodeOut) {
  engine::GameDriver game;
  SceneObject& object = SceneObject::Create("Settings");
  auto& window = object.Add<WindowSettings>();
  SceneObject& code = SceneObject::Create("Code");
  window.missionTestCode = code.Add<Text3D>();
  // Gives the window time to start and hide the code, which was created visible.
  game.StepSeconds(1);
  EXPECT_FALSE(code.IsActive());
  // The 0.5 breaks the first run: taps one to four take 1.1 seconds and do not count. Taps four to
  // seven, each 0.3 apart, take 0.9 seconds, so the seventh, after the loop, is the fourth quick
  // one.
  for (const double pause : {0.3, 0.3, 0.5, 0.3, 0.3, 0.3}) {
    window.OnClickMissionCode();
    game.StepSeconds(pause);
  }
  EXPECT_FALSE(code.IsActive());
  window.OnClickMissionCode();
  EXPECT_TRUE(code.IsActive());
}

class PlayerName : public testing::Test {
 protected:
  PlayerName() {
    SceneObject& object = SceneObject::CreateInactive("Settings");
    auto& settings = object.Add<PlayerNameSettings>();
    settings.playerNameChangeStatus = SceneObject::Create("Status").Add<Text3D>();
    settings.inputPlayerName = SceneObject::Create("Name").Add<MUI_InputText>();
    settings.newsletterCheckbox = SceneObject::Create("Newsletter").Add<CloudSave_Checkbox>();
    name = settings;
    object.SetActive(true);
  }
  // Enters a name as a player would and returns the status line. The line is emptied first, so an
  // old message cannot pass for the answer, and "" means that nothing was said.
  std::string Try(const std::string& wanted) {
    name->ShowPlayerNameMessage("", false);
    name->inputPlayerName->SetText(wanted);
    name->OnChangePlayerName();
    game.StepSeconds(0.2);  // no answer comes inside the call that asked
    return name->playerNameChangeStatus->text;
  }
  // Fills in the session directly, as there is no server to log in to.
  static void LogIn() {
    Session::logged_email = Session::logged_password = "x";
    Session::logged_player_name = "Ilse";
  }

  engine::GameDriver game;
  Ref<PlayerNameSettings> name;
};

TEST_F(PlayerName, IsCheckedBeforeItIsSent) {
  EXPECT_EQ("Log in to your cloud account first, then choose a name.", Try("Anna"));
  LogIn();
  const std::string sent = "That did not work. Try again in a minute. (CloudSaveNotInitialized)";  // there is no server
  // Her own name is no change, so nothing is sent and nothing is said.
  EXPECT_EQ("", Try("Ilse"));
  EXPECT_EQ(sent, Try("  Ab12  "));
  // The blanks around it are cut before the length is checked, and the field shows the name as it
  // was sent. Four characters are just enough.
  EXPECT_EQ("Ab12", name->inputPlayerName->GetText());
  // Fifteen characters pass and sixteen do not.
  EXPECT_EQ(sent, Try("abcdefghijklmno"));
  EXPECT_EQ("Too long. Use at most 15 characters.", Try("abcdefghijklmnop"));
  EXPECT_EQ("Too short. Use at least 4 characters.", Try("abc"));
  EXPECT_EQ("Too short. Use at least 4 characters.", Try(""));
  // Short as it is, this name is answered with the letter to leave out, not with its length.
  EXPECT_EQ("Please leave out: ë", Try("Zoë"));
  // A forbidden character is listed as often as it occurs.
  EXPECT_EQ("Please leave out: ++", Try("a+b+c"));
  EXPECT_EQ("Not that one. Try another name.", Try("B1tch 99"));
  // The marks are allowed one by one, as the answer does not ask to leave them out, yet the name
  // as a whole is refused.
  EXPECT_EQ("Not that one. Try another name.", Try("a!!!!b"));
}

TEST_F(PlayerName, OnlyAccountsGetTheNewsletter) {
  name->newsletterCheckbox->SetChecked(true);
  name->OnChangedSignToNewsletterCheckbox(true);
  // Without an account the check is taken back and the box hidden.
  EXPECT_FALSE(name->newsletterCheckbox->isChecked() || name->newsletterCheckbox->Object().IsActive());
  LogIn();
  name->OnChangedSignToNewsletterCheckbox(true);
  EXPECT_TRUE(Session::newsletter_agree);
}

}  // namespace
}  // namespace game
