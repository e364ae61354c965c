// The flight's scene with a pad alone.
#include "PadWalk.h"
#include "app/App.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/PadSign.h"
#include "flight/pilot/PlaneSteering.h"
#include "input/InputFeed.h"
#include "input/Pads.h"
#include "mission/Battlefield.h"
#include "mission/control/Mission.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "mission/hud/HiddenUIWindow.h"
#include "mission/hud/IngameUIEditor.h"
#include "scene/Time.h"
#include "ui/game/Message.h"
#include "ui/services/UiMessage.h"

namespace game {
namespace {

using enum engine::PadElement;
using testing::IsEmpty;

// Tests here share one battlefield with two player ships. The constructor returns only when
// steering is enabled and the fade is over, so a test may press buttons at once. The destructor
// makes an error logged at any time in a test fail it.
class PadInFlight : public testing::Test {
 protected:
  // The centred stick attaches a pad before the scene starts, so the flight begins with one.
  PadInFlight() {
    game.PushStick(leftStickX, 0);
    field.Start();
    game.StepUntil([] { return PlaneSteering::steeringEnabled && !Fade::IsFadingIn(); });
  }
  ~PadInFlight() override { EXPECT_THAT(game.Errors(), IsEmpty()); }

  // The four frames let a window open or close before the caller looks at the result.
  void Push(engine::PadElement button) {
    game.PressPad(button);
    game.Step(4);
  }
  // Needs a pad in use, as the result of InUse() is dereferenced. A test that pulls twice must
  // attach it again in between.
  void Pull() {
    engine::Pads::Detach(engine::Pads::InUse()->id);
    game.Step(2);
  }
  // Not the opposite of IsWaiting(): both ask for the time scale and the display to agree, so a
  // state in which they disagree is neither.
  bool IsFlying() const { return engine::Time::Scale() == 1 && PlaneSteering::instance->ingameUI->IsActive(); }
  bool IsWaiting() const { return engine::Time::Scale() == 0 && !PlaneSteering::instance->ingameUI->IsActive(); }

  // Must stay above game, which is bound to the driver inside it; members are initialised in the
  // order of their declaration.
  Battlefield field{{eShip::P_fighter_A, eShip::P_bomber_B}};
  engine::GameDriver& game = field.game;
};

TEST_F(PadInFlight, EachWindowOpensIsReachedAndCloses) {
  EXPECT_EQ(SelectedByPad(), "") << "the stick flies";
  const std::pair<engine::PadElement, const char*> windows[] = {
      {start, "Paused"}, {left, "Your ships"}, {right, "Galaxy"}, {down, "Second guns"}};
  for (const auto& [button, text] : windows) {
    SCOPED_TRACE(text);
    Push(button);
    EXPECT_TRUE(game.Shows(text) && IsWaiting());
    EXPECT_THAT(UnreachedByPad(game), IsEmpty());
    Push(east);
    EXPECT_TRUE(IsFlying());
    // East is also the default button of the rear guns, so the press that closes a window must not
    // reach the ship.
    EXPECT_FALSE(PlaneSteering::IsInBackCannonsMode());
  }
}

TEST_F(PadInFlight, TheHintAtTheMapGoesOnceTheMapIsOpened) {
  Message::ShowMapTutorial();
  game.Step();
  EXPECT_TRUE(game.Shows("The star map"));
  Push(right);
  Push(east);
  EXPECT_TRUE(IsFlying() && !game.Shows("The star map"));
}

// The first east in remap closes the remapping and must uncover the window below, still waiting.
// The second closes that window: from the second guns this leads to the flight, from the controls
// back to the pause menu. A failed ASSERT inside the lambda leaves only the lambda.
TEST_F(PadInFlight, TheFlightWaitsBehindRemappingWhicheverWayItWasOpened) {
  const auto remap = [this](const char* button) {
    ASSERT_TRUE(ChooseByPad(game, button));
    EXPECT_TRUE(ControllerInput::IsRemapScreenOpen() && IsWaiting());
    Push(east);
    EXPECT_TRUE(IsWaiting());
    Push(east);
  };
  Push(down);
  remap("tUI_ChangeButtons");
  EXPECT_TRUE(IsFlying());

  Push(start);
  ASSERT_TRUE(ChooseByPad(game, "tUI_Controls"));
  remap("tUI_ChangeButtons");
  ASSERT_TRUE(ChooseByPad(game, "tUI_Settings"));
  remap("tUI_Controls");
  ASSERT_TRUE(ChooseByPad(game, "tUI_GoOn"));
  EXPECT_TRUE(IsFlying());
}

TEST_F(PadInFlight, ArrangingAndTheHiddenDisplayAreLeftAgain) {
  Push(start);
  ASSERT_TRUE(ChooseByPad(game, "tUI_MoveButtons"));
  EXPECT_TRUE(IngameUIEditor::IsEditing());
  // One press leads straight back to the flight, not to the pause menu it was opened from.
  Push(east);
  EXPECT_TRUE(IsFlying());

  Push(start);
  ASSERT_TRUE(ChooseByPad(game, "tUI_HideDisplay"));
  EXPECT_TRUE(HiddenUIWindow::IsVisible());
  Push(south);
  Push(south);
  EXPECT_TRUE(IsFlying());
}

// Attaching the pad must not resume the flight; that takes a press. The second round shows that a
// pause which was answered can come again.
TEST_F(PadInFlight, PluggingInAPadAnswersNothing) {
  for (int round = 0; round < 2; ++round) {
    Pull();
    EXPECT_TRUE(IsWaiting());
    game.PushStick(leftStickX, 0);  // it is attached again
    game.StepSeconds(0.5);
    EXPECT_TRUE(IsWaiting());
    Push(south);
    EXPECT_TRUE(IsFlying());
  }
}

TEST_F(PadInFlight, SwitchedOffWhileThePlayerIsAwayItLeavesAFlightThatWaits) {
  engine::App::TellFocus(false);
  game.StepSeconds(1);
  Pull();
  engine::App::TellFocus(true);
  game.Step(2);
  EXPECT_TRUE(IsWaiting());
  game.StepSeconds(0.5);
  // The pad is still detached, so going on takes a finger.
  game.Tap("Continue");
  game.Step(2);
  EXPECT_TRUE(IsFlying());
}

TEST_F(PadInFlight, PulledWhileSomebodySpeaksItIsMissedAfterwardsUnlessItIsBack) {
  // The order matters. The first round leaves a pad attached and the flight running, which the
  // second needs; the second ends in a pause.
  for (const bool isBack : {true, false}) {
    Dialogue::Show("A word with you");
    game.StepSeconds(0.5);
    Pull();
    // The dialogue holds back the pause, which is decided once it closes.
    EXPECT_TRUE(Dialogue::IsVisible() && !IsWaiting());
    if (isBack) game.PushStick(leftStickX, 0);
    Dialogue::Close();
    game.Step(2);
    EXPECT_EQ(IsWaiting(), !isBack);
  }
}

TEST_F(PadInFlight, PulledInTheMenuItStopsNobodyWhoGoesOn) {
  Push(start);
  Pull();
  game.StepSeconds(0.5);
  game.Tap("Continue");
  game.Step(2);
  EXPECT_TRUE(IsFlying());
}

TEST_F(PadInFlight, PulledBehindAHiddenDisplayItLeavesADisplayToFlyWith) {
  Push(start);
  ASSERT_TRUE(ChooseByPad(game, "tUI_HideDisplay"));
  Pull();
  EXPECT_TRUE(IsWaiting());
  game.StepSeconds(0.5);
  game.Tap("Continue");
  game.StepSeconds(0.5);
  // A tap on open screen brings the display back, which IsFlying() asks for besides running time.
  game.TapAt({200, 200});
  game.Step(3);
  EXPECT_TRUE(IsFlying());
}

TEST_F(PadInFlight, AFailureBeginsOnTryingAgain) {
  Mission::instance->failButton->Send(UiMessage::Click);
  EXPECT_THAT(UnreachedByPad(game), IsEmpty());
  Push(east);
  EXPECT_EQ(SelectedByPad(), "tUI_TryAgain");
}

TEST_F(PadInFlight, TheDisplayNamesItsButtonsForThoseWhoWantIt) {
  // Looked up anew at each call, because the sign comes and goes.
  const auto signOnMainGuns = [this] { return game.Find("ShootPlasma")->GetBelow<PadSign>(); };
  game.PressPad(leftStickX, 0.1);
  EXPECT_FALSE(signOnMainGuns());
  Push(start);
  ASSERT_TRUE(ChooseByPad(game, "tUI_Settings"));
  ASSERT_TRUE(ChooseByPad(game, "tUI_ButtonSigns"));
  Push(east);
  Push(east);
  EXPECT_TRUE(signOnMainGuns() && signOnMainGuns()->IsShown());
  game.TapAt({200, 200});
  game.Step(2);
  EXPECT_FALSE(signOnMainGuns());
}

TEST_F(PadInFlight, AThumbTakesOverAndAPulledPadPauses) {
  game.PressPad(leftStickX, 0.1);
  EXPECT_TRUE(PlaneSteering::instance->IsInputFromController());
  game.TapAt({200, 200});
  EXPECT_FALSE(PlaneSteering::instance->IsInputFromController());

  game.PressPad(leftStickX, 0.1);
  engine::InputFeed::FingerDown(1, {200, 200});
  game.Step();
  engine::InputFeed::FingerTo(1, {400, 200});
  game.Step(3);
  // The finger went right, and right is negative x here; a pad's stick pushed to -1 therefore
  // gives +1 below.
  EXPECT_EQ(PlaneSteering::GetJoystick(), Vec2(-1, 0)) << "the touch that takes over steers at once";
  engine::InputFeed::FingerUp(1);
  game.Step(3);

  game.PushStick(leftStickX, -1);
  game.Step(3);
  engine::InputFeed::FingerDown(1, {200, 200});
  game.Step(3);
  engine::InputFeed::FingerTo(1, {400, 200});
  game.Step(3);
  // While both push, the pad wins. Once its stick is centred, the resting finger steers without a
  // new touch.
  EXPECT_EQ(PlaneSteering::GetJoystick(), Vec2(1, 0)) << "the pad's stick is still held";
  game.PushStick(leftStickX, 0);
  game.Step(3);
  EXPECT_EQ(PlaneSteering::GetJoystick(), Vec2(-1, 0));
  engine::InputFeed::FingerUp(1);
  game.Step(3);

  engine::Pads::SetKeyboardIsPad(true);
  game.PressKey(engine::Key::a, 0.1);
  // Pressed after the key, since Pull() detaches whichever pad is in use.
  game.PressPad(leftStickX, 0.1);
  Pull();
  EXPECT_TRUE(IsWaiting()) << "though the keys are a pad, too";
}

}  // namespace
}  // namespace game
