// What devices report becomes the touches, keys, pads and actions of a frame.
#include <SDL2/SDL.h>
#include <gmock/gmock.h>

#include "app/App.h"
#include "app/WindowEvents.h"
#include "input/Actions.h"
#include "input/Input.h"
#include "input/InputFeed.h"
#include "input/PadTypes.h"
#include "input/Pads.h"

namespace engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using Phase = Input::Phase;

// Everything fed since the last call is read by this one frame of 0.02 seconds.
void Step() {
  App::Frame(0.02);
}

// Writes each touch as "0 began 10,20", with "mouse " in front for the mouse. The phase is the
// index into kPhases, so the names must stay in the order of Input::Phase.
std::vector<std::string> Fingers() {
  static constexpr const char* kPhases[] = {"began", "moved", "stationary", "ended", "cancelled"};
  std::vector<std::string> fingers;
  for (const Input::Touch& touch : Input::Touches())
    fingers.push_back(fmt::format("{}{} {} {},{}", touch.isMouse ? "mouse " : "", touch.finger,
                                  kPhases[int(touch.phase)], touch.position.x, touch.position.y));
  return fingers;
}

TEST(Input, AQuickTapIsReadAsAPressAndAReleaseInTwoFrames) {
  InputFeed::FingerDown(70, {10, 20});
  InputFeed::FingerTo(70, {30, 20});  // it slips a little
  InputFeed::FingerUp(70);
  // This finger is already down before the first frame, but its press is held back until the
  // third, when the first finger has gone and number 0 is free again.
  InputFeed::FingerDown(71, {30, 40});
  Step();
  EXPECT_THAT(Fingers(), ElementsAre("0 began 10,20"));
  EXPECT_TRUE(Input::MouseWentDown());
  Step();
  // The slip and the release share a frame, so the tap ends at 30,20 without a "moved" in between.
  EXPECT_THAT(Fingers(), ElementsAre("0 ended 30,20"));
  EXPECT_TRUE(Input::MouseWentUp());
  Step();
  EXPECT_THAT(Fingers(), ElementsAre("0 began 30,40"));
  EXPECT_TRUE(Input::MouseWentDown());
}

TEST(Input, AQuickSwipeIsReadInThreeFramesWhileTheOtherThumbGoesOn) {
  InputFeed::FingerDown(5, {400, 400});
  Step();
  InputFeed::FingerDown(70, {100, 100});
  // Twenty moves, from 110 to 300, are read as a single one. Unlike the slip of 20 in the tap
  // above, this way is long enough to get a frame of its own before the release.
  for (float way = 10; way <= 200; way += 10) InputFeed::FingerTo(70, {100 + way, 100});
  InputFeed::FingerUp(70);
  InputFeed::FingerTo(5, {500, 400});
  Step();
  // Finger 5 moves on in the same frame, so the events held back for one finger don't delay
  // another.
  EXPECT_THAT(Fingers(), ElementsAre("0 moved 500,400", "1 began 100,100"));
  InputFeed::FingerUp(5);
  Step();
  EXPECT_THAT(Fingers(), ElementsAre("0 ended 500,400", "1 moved 300,100"));
  Step();
  EXPECT_THAT(Fingers(), ElementsAre("1 ended 300,100"));
}

TEST(Input, TheMouseIsReadWhereItsButtonChanged) {
  InputFeed::MouseTo({50, 50});
  InputFeed::MouseDown();
  InputFeed::MouseTo({300, 50});
  InputFeed::MouseUp();
  InputFeed::MouseTo({400, 50});
  std::vector<float> way;
  for (int frame = 0; frame < 4; ++frame) {
    Step();
    // The minus sign marks the frame of the release. The press is read at 50, the drag at 300, the
    // release also at 300, and only then the move to 400.
    way.push_back(Input::MousePosition().x * (Input::MouseWentUp() ? -1 : 1));
  }
  EXPECT_THAT(way, ElementsAre(50, 300, -300, 400));
}

TEST(Input, FingersKeepTheirOrderAndNumbersAndTheFirstOneIsTheMouse) {
  InputFeed::FingerDown(5, {1, 1});
  InputFeed::FingerDown(6, {2, 2});
  Step();
  InputFeed::FingerTo(6, {5, 2});
  InputFeed::FingerTo(6, {6, 4});
  InputFeed::FingerUp(5);
  Step();
  EXPECT_THAT(Fingers(), ElementsAre("0 ended 1,1", "1 moved 6,4"));
  // Both moves of the frame add up: from 2,2 to 6,4 is 4,2.
  EXPECT_EQ(Input::Touches()[1].moved, Vec2(4, 2));
  EXPECT_TRUE(Input::MouseWentUp());
  InputFeed::FingerDown(5, {9, 9});
  Step();
  // The new finger gets the free number 0 but stands behind the older one, since the list goes by
  // when a finger came down.
  EXPECT_THAT(Fingers(), ElementsAre("1 stationary 6,4", "0 began 9,9"));
  // The finger that is left moves the mouse position but doesn't press the button, which went up
  // with the first finger.
  EXPECT_FALSE(Input::IsMouseDown());
  EXPECT_EQ(Input::MousePosition(), Vec2(6, 4));
}

TEST(Input, ATouchThatTheSystemTakesAwayReleasesNothing) {
  InputFeed::FingerDown(1, {3, 3});
  Step();
  InputFeed::FingerCancelled(1);
  Step();
  EXPECT_THAT(Fingers(), ElementsAre("0 cancelled 3,3"));
  EXPECT_FALSE(Input::IsMouseDown());
  // Whatever acts on a release must not act here, although the button is no longer down.
  EXPECT_FALSE(Input::MouseWentUp());
}

TEST(Input, APressThatACallInterruptsIsNoTap) {
  WindowEvents::Open();
  const auto report = [](std::initializer_list<SDL_EventType> types) {
    for (const SDL_EventType type : types) {
      // The zeroed event gives each report the same finger id, so the events belong to one finger.
      SDL_Event event{};
      event.type = type;
      ASSERT_EQ(SDL_PushEvent(&event), 1) << SDL_GetError();
    }
    WindowEvents::Take();
    Step();
  };
  for (const auto& [first, second] : {std::pair{SDL_FINGERUP, SDL_APP_WILLENTERBACKGROUND},
                                      {SDL_APP_WILLENTERBACKGROUND, SDL_FINGERUP}}) {  // the system's order varies
    report({SDL_FINGERDOWN});
    EXPECT_TRUE(Input::MouseWentDown());
    // In one of the two orders the release arrives before the interruption. It must still turn
    // into a cancellation, so it can't count as a tap before the whole batch is taken.
    report({first, second, SDL_APP_DIDENTERFOREGROUND});
    EXPECT_THAT(Fingers(), ElementsAre(testing::HasSubstr("cancelled")));
    EXPECT_FALSE(Input::MouseWentUp());
    // Gives the cancelled touch a frame to go before the finger comes down again.
    Step();
  }
  // Without the interruption the same press and release do count as a tap.
  report({SDL_FINGERDOWN});
  report({SDL_FINGERUP});
  EXPECT_TRUE(Input::MouseWentUp());
}

TEST(Input, TheLeftMouseButtonIsAMarkedFinger) {
  InputFeed::MouseTo({7, 8});
  InputFeed::MouseDown();
  // Another button makes no touch, so the list below still has one entry.
  InputFeed::MouseDown(1);
  Step();
  EXPECT_THAT(Fingers(), ElementsAre("mouse 0 began 7,8"));
  EXPECT_THAT(Input::ScreenTouches(), IsEmpty());
  InputFeed::FingerDown(1, {1, 1});
  InputFeed::MouseUp();
  Step();
  // The mouse holds number 0, so the finger gets 1, and the mouse is listed last although it was
  // pressed first.
  EXPECT_THAT(Fingers(), ElementsAre("1 began 1,1", "mouse 0 ended 7,8"));
}

TEST(Input, ANotchOfTheWheelIsALittleMoreThanATenth) {
  InputFeed::Wheel(1);
  Step();
  EXPECT_GT(Input::Wheel(), 0.1f);
  EXPECT_LT(Input::Wheel(), 0.12f);
  Step();
  EXPECT_EQ(Input::Wheel(), 0);
}

TEST(Input, AFieldGetsWhatIsTypedAfterItOpened) {
  // Their addresses tell the fields apart, and the values don't matter.
  const int first = 0, second = 0;
  InputFeed::Text("opens it");
  Step();
  // The first question opens the field. What was typed before belongs to no field, even when it is
  // asked for again in the same frame.
  EXPECT_EQ(Input::Typed(&first), "");
  EXPECT_EQ(Input::Typed(&first), "");
  InputFeed::Text("ab");
  InputFeed::KeyDown(Key::backspace);
  InputFeed::KeyDown(Key::backspace, true);
  InputFeed::Text("ż");
  InputFeed::KeyDown(Key::enter);
  Step();
  // Everything comes in the order of typing, with a \b for each of the two backspaces and \n for
  // Return.
  EXPECT_EQ(Input::Typed(&first), "ab\b\bż\n");
  EXPECT_EQ(Input::Typed(&second), "");  // opened by that Return
  Step();
  EXPECT_EQ(Input::Typed(&second), "");
}

TEST(Pads, TheKeyboardIsAPadFromItsFirstPressButNotWhileAFieldTakesTyping) {
  InputFeed::KeyDown(Key::escape);
  InputFeed::KeyDown(Key::f12);
  Step();
  // Escape and F12 don't make the keyboard a pad, but D does, as the left stick pushed to the
  // right.
  EXPECT_THAT(Pads::Attached(), IsEmpty());
  InputFeed::KeyDown(Key::d);
  InputFeed::KeyUp(Key::d);
  Step();
  EXPECT_EQ(Pads::Attached().size(), 1u);
  // The key was released before the frame began, and its press is still seen for one frame.
  EXPECT_FLOAT_EQ(Pads::Value(PadElement::leftStickX), 1);
  Step();
  EXPECT_EQ(Pads::Value(PadElement::leftStickX), 0);

  const int field = 0;
  // Asking for typed text marks the field as open for the coming frame.
  Input::Typed(&field);
  InputFeed::KeyDown(Key::enter);
  Step();
  EXPECT_EQ(Input::Typed(&field), "\n");  // the field closes, the key is still down
  for (int i = 0; i < 5; ++i) {
    // Nobody asks for text any more, yet the held Return must not press the pad's south button. It
    // takes a release and a new press, as below.
    EXPECT_FALSE(Pads::IsDown(PadElement::south));
    Step();
  }
  InputFeed::KeyUp(Key::enter);
  InputFeed::KeyDown(Key::enter);
  Step();
  EXPECT_TRUE(Pads::WentDown(PadElement::south));
}

TEST(Pads, AQuickPressIsSeenAndAWornStickRests) {
  Pads::Attach({.id = 3, .motors = 2});
  InputFeed::Pad(3, PadElement::south, 1);
  InputFeed::Pad(3, PadElement::south, 0);
  // A stick that rests at 0.08 reads as 0, while a full push still reads as -1.
  InputFeed::Pad(3, PadElement::leftStickX, 0.08f);
  Step();
  EXPECT_TRUE(Pads::WentDown(PadElement::south));
  Step();
  EXPECT_FALSE(Pads::IsDown(PadElement::south));
  EXPECT_EQ(Pads::Value(PadElement::leftStickX), 0);
  InputFeed::Pad(3, PadElement::leftStickX, -1);
  Step();
  EXPECT_FLOAT_EQ(Pads::Value(PadElement::leftStickX), -1);
  Pads::Detach(3);
  // A pad that goes away while its stick is pushed must not leave the value standing.
  Step();
  EXPECT_EQ(Pads::Value(PadElement::leftStickX), 0);
}

TEST(Pads, MotorsRunOnTheirOwn) {
  Pads::Rumble(0, 0.8f, 0.1f);
  // With frames of 0.02 seconds, 0.03 are over by the second frame, and the 0.1 of motor 0 are
  // not.
  Pads::Rumble(1, 0.5f, 0.03f);
  Pads::Rumble(7, 1, 1);
  Step();
  EXPECT_FLOAT_EQ(Pads::RumbleLevel(0), 0.8f);
  EXPECT_FLOAT_EQ(Pads::RumbleLevel(1), 0.5f);
  Step();
  EXPECT_FLOAT_EQ(Pads::RumbleLevel(0), 0.8f);
  EXPECT_EQ(Pads::RumbleLevel(1), 0);
}

TEST(Pads, MakesNumberTheirElementsDifferently) {
  const std::string_view round = PadTypes::IdOf(4), lettered = PadTypes::IdOf(2);
  EXPECT_EQ(PadTypes::ElementNumber(round, PadElement::south), 6);
  EXPECT_EQ(PadTypes::ElementNumber(lettered, PadElement::leftTrigger), 4);
  EXPECT_EQ(PadTypes::ElementNumber(PadTypes::kCommon, PadElement::leftTrigger), 11);
  EXPECT_EQ(PadTypes::IdOf(0), "");
  // An unknown make has no number for any element asked here, and -1 says so.
  EXPECT_EQ(PadTypes::ElementNumber("", PadElement::south), -1);
}

TEST(Actions, AreMovedByAllThatIsBoundToThem) {
  // Keeps the keys from also moving the pad's elements, so they act through their own bindings.
  Pads::SetKeyboardIsPad(false);
  Pads::Attach({.id = 1});
  Actions::Define("turn", {Binding::Of(Key::left, -1), Binding::Of(Key::right), Binding::Of(PadElement::leftStickX)});
  Actions::Define("fire", {Binding::Of(MouseElement::leftButton), Binding::Of(PadElement::rightTrigger)});
  InputFeed::KeyDown(Key::left);
  InputFeed::Pad(1, PadElement::rightTrigger, 0.9f);
  Step();
  EXPECT_EQ(Actions::Value("turn"), -1);
  // A value of -1 moves the action but doesn't count as pressed.
  EXPECT_FALSE(Actions::IsDown("turn"));
  EXPECT_FALSE(Actions::IsFromPad("turn"));
  EXPECT_TRUE(Actions::WentDown("fire"));
  EXPECT_TRUE(Actions::IsFromPad("fire"));

  InputFeed::KeyDown(Key::right);
  InputFeed::Pad(1, PadElement::leftStickX, 0.6f);
  Step();
  // The two keys cancel each other as -1 and 1, which leaves the stick's 0.6.
  EXPECT_GT(Actions::Value("turn"), 0.5f);
  EXPECT_TRUE(Actions::IsFromPad("turn"));
  EXPECT_TRUE(Actions::IsDown("fire"));
  EXPECT_FALSE(Actions::WentDown("fire"));

  InputFeed::KeyUp(Key::left);
  InputFeed::Pad(1, PadElement::leftStickX, 0);
  // The right key is still held, so only switching off its source brings the value to 0.
  Actions::SetEnabled(InputSource::keyboard, false);
  Step();
  EXPECT_EQ(Actions::Value("turn"), 0);
  EXPECT_EQ(Actions::Value("unknown"), 0);
}

}  // namespace
}  // namespace engine
