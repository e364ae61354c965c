// How touches, the mouse and its wheel reach what lies under them.
#include "app/App.h"
#include "base/Log.h"
#include "graphics/Camera.h"
#include "graphics/Screen.h"
#include "ui/UiStage.h"
#include "ui/buttons/MUI_Button.h"
#include "ui/buttons/MUI_Continous.h"
#include "ui/buttons/MUI_LongPress_CallFunction.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Input.h"
#include "ui/common/MUI_Movable.h"
#include "ui/scrolling/MUI_Scroll.h"
#include "ui/services/MUI_Screen.h"

namespace game {
namespace {

using engine::InputFeed;
using testing::ElementsAre;
using testing::IsEmpty;

class UiInput : public UiStage {};

// Take hands over what a witness has recorded since the last Take and empties the record. That is
// why the second expectation lists "Up" and "Click" without the earlier "Down".
TEST_F(UiInput, ATapIsDownUpAndClick) {
  Witness& button = AddWitness("button", {0, 0});
  Finger(1, {0, 0});
  game.Step();
  EXPECT_THAT(button.Take(), ElementsAre("Down"));
  EXPECT_TRUE(MUI_Input::WasNowClickDown());
  LiftFinger(1);
  game.Step();
  EXPECT_THAT(button.Take(), ElementsAre("Up", "Click"));
  EXPECT_TRUE(MUI_Input::WasNowFingerUp());
  game.Click("button");  // the mouse does the same
  EXPECT_THAT(button.Take(), ElementsAre("Down", "Up", "Click"));
}

TEST_F(UiInput, WhatIsLeftBeforeTheReleaseDoesNotClick) {
  Witness& first = AddWitness("first", {0, 0});
  Witness& second = AddWitness("second", {3, 0});
  Drag({0, 0}, {3, 0});
  // The press began on the first control, so that one also hears the release, though the finger is
  // elsewhere by then. Without a "Click" it knows that the press came to nothing.
  EXPECT_THAT(first.Take(), ElementsAre("Down", "Up"));
  EXPECT_THAT(second.Take(), IsEmpty());
  // The object under the release is remembered even though it was sent no event.
  EXPECT_EQ(MUI_Input::lastUpMUIObject, &second.Object());
  // The drag over nothing set this, as the camera of the base does; the next tap must click all the same.
  MUI_Input::discardClick = true;
  Tap({3, 0});
  EXPECT_THAT(second.Take(), ElementsAre("Down", "Up", "Click"));
}

TEST_F(UiInput, ASecondFingerTakesAPressBack) {
  Witness& button = AddWitness("button", {0, 0});
  Finger(1, {0, 0});
  game.Step();
  Finger(2, {4, 0});
  game.Step(2);
  // The "Up" comes while finger 1 is still down: the second finger ends the press, and the missing
  // "Click" shows that it was not a tap.
  EXPECT_THAT(button.Take(), ElementsAre("Down", "Up"));
  // Fingers that go apart zoom.
  MoveFinger(1, {-1, 0});
  MoveFinger(2, {5, 0});
  game.Step();
  EXPECT_TRUE(MUI_Input::zoom);
  // The fingers were 4 apart (0 and 4) and are now 6 apart (-1 and 5), so zoomVal is the growth of
  // 2.
  EXPECT_NEAR(2, MUI_Input::zoomVal, 0.01f);
  LiftFinger(1);
  LiftFinger(2);
  game.Step(3);
  EXPECT_THAT(button.Take(), IsEmpty());
}

TEST_F(UiInput, TheSecondOfTwoQuickClicksIsForTheControlThatTookTheFirst) {
  // The next click follows 0.05 seconds after the release, well inside the 0.3 seconds that line
  // up a fresh click further down.
  const auto click = [this](Vec2 place, double held = 0) {
    Finger(1, place);
    game.StepSeconds(held);
    LiftFinger(1);
    game.StepSeconds(0.05);
  };
  Witness& behind = AddWitness("behind", {0, 0});
  Witness& beside = AddWitness("beside", {2, 0});
  // These two stand left and right of the button and reach from 0.55 to 1.05 away from the middle.
  // They answer to a press or a hold rather than to a release, so they need the same protection as
  // an ordinary control.
  Witness& onPress = AddWitness("on press", {-0.8f, 0}, {0.5f, 1});
  onPress.Object().Add<MUI_Button>();
  Witness& whileHeld = AddWitness("while held", {0.8f, 0}, {0.5f, 1});
  whileHeld.Object().Add<MUI_Continous>();
  Witness& button = AddWitness("button", {0, 0});
  // A smaller z is nearer to the camera, so the button takes the clicks and "behind" lies hidden
  // under it.
  button.Place().SetPosition({0, 0, 5});
  button.Object().Add<MUI_click_Effect>();
  click({0, 0});
  click({0, 0});
  // This click is just as quick as the one before, but it is far from the button and so belongs to
  // "beside". Place counts as well as time.
  click({2, 0});
  EXPECT_THAT(button.Take(), ElementsAre("Down", "Up", "Click", "Down", "Up", "Click"));
  EXPECT_THAT(beside.Take(), ElementsAre("Down", "Up", "Click"));

  Press(&button, [&button] { button.Object().SetActive(false); }).AddTo(button.Object());
  // The effect scales a pressed button to 0.95, so an edge at 0.5 moves in to 0.475 and the finger
  // at 0.49 is outside it. The release must still count. The hold of 0.7 seconds also shows that
  // the time for a second click runs from the release, not from the press.
  click({0, 0.49f}, 0.7);  // at its edge: it is smaller while it is pressed
  click({0.1f, 0});
  // 0.7 is beyond the button's own edge but on a neighbour, so clicks that miss the vanished
  // button by a little are held back too.
  click({-0.7f, 0});
  click({0.7f, 0});
  EXPECT_THAT(behind.Take(), IsEmpty()) << "it was only brought to light";
  EXPECT_THAT(onPress.Take(), IsEmpty());
  EXPECT_THAT(whileHeld.Take(), IsEmpty());
  click({2, 0});
  EXPECT_THAT(beside.Take(), ElementsAre("Down", "Up", "Click"));
  // After this pause a click counts as a new one, and what was brought to light can be used.
  game.StepSeconds(0.3);
  click({0, 0});
  EXPECT_THAT(behind.Take(), ElementsAre("Down", "Up", "Click"));
}

TEST_F(UiInput, ASecondClickWhileAWindowTakesLongToOpenIsForNothingInIt) {
  Witness& inside = AddWitness("inside", {0, 0});
  Witness& button = AddWitness("button", {0, 0});
  button.Place().SetPosition({0, 0, 5});
  Press(&button, [&button] { button.Object().SetActive(false); }).AddTo(button.Object());
  // The slow frame comes either right after the tap or three frames later, as a window may start
  // its work late.
  for (const int framesBefore : {0, 3}) {
    button.Object().SetActive(true);
    // The button hid itself in the round before. The pause keeps that round's clicks from counting
    // against this one.
    game.StepSeconds(0.5);
    Tap({0, 0});
    game.Step(framesBefore);
    Finger(1, {0, 0});
    LiftFinger(1);
    // Press and release are both waiting when this one long frame runs, so the time that has
    // passed cannot be the only measure of a quick second click.
    engine::App::Frame(1);
    game.Step(10);
    EXPECT_THAT(inside.Take(), IsEmpty()) << framesBefore;
  }
}

TEST_F(UiInput, AButtonThatGoesWhilePressedHarmsNobody) {
  SceneObject& window = SceneObject::Create("window");
  SceneObject& button = Add("button", {0, 0}, {1, 1}, &window);
  button.Place().SetLocalPosition({0, 0, 10});
  button.Add<MUI_click_Effect>();
  Finger(1, {0, 0});
  game.Step();
  EXPECT_FLOAT_EQ(0.95f, button.Place().LocalScale().x);
  window.SetActive(false);  // it closes under the finger
  LiftFinger(1);
  game.Step(2);
  // The release came while the button was inactive, yet its size must be restored, or the window
  // would open again with a shrunken button.
  EXPECT_FLOAT_EQ(1, button.Place().LocalScale().x);
  window.SetActive(true);
  Finger(1, {0, 0});
  game.Step();
  // The press is still held when its target is destroyed. The button reference is dead from here
  // on, so the test looks at the logged errors alone.
  SceneObject::DestroyNow(&window);
  LiftFinger(1);
  game.Step(2);
  EXPECT_THAT(game.Errors(), IsEmpty());
}

TEST_F(UiInput, ButtonsOfTheirOwnClickOnThePressOrAllTheTime) {
  Witness& quick = AddWitness("quick", {0, 0});
  quick.Object().Add<MUI_Button>();
  Witness& steady = AddWitness("steady", {3, 0});
  steady.Object().Add<MUI_Continous>();
  game.Step();
  Finger(1, {0, 0});
  game.Step();
  // MUI_Button turns the press itself into the click; the witness hears neither "Down" nor "Up".
  EXPECT_THAT(quick.Take(), ElementsAre("Click"));
  LiftFinger(1);
  game.Step(2);
  EXPECT_THAT(quick.Take(), IsEmpty());

  Finger(1, {3, 0});
  game.Step(10);
  // Ten frames give ten clicks, so the first one falls in the very frame of the press.
  EXPECT_EQ(std::vector<std::string>(10, "Click"), steady.Take());
  EXPECT_GT(MUI_Input::blockZoom, 0);
}

TEST_F(UiInput, AMouseHeldForHalfASecondIsALongPress) {
  Witness& screen = AddWitness("screen", {5, 0});
  Witness& button = AddWitness("button", {0, 0});
  auto& longPress = button.Object().Add<MUI_LongPress_CallFunction>();
  longPress.objectToCall = screen.Object();
  longPress.functionToCall = "Number";
  longPress.param = 4;
  InputFeed::MouseTo(Pixel({0, 0}));
  InputFeed::MouseDown();
  game.StepSeconds(0.4);
  EXPECT_THAT(screen.Take(), IsEmpty());
  game.StepSeconds(0.4);
  // By now 0.8 seconds have passed. The witness writes down the call of "Number" with its param as
  // "int 4".
  EXPECT_THAT(screen.Take(), ElementsAre("int 4"));
  EXPECT_TRUE(MUI_Input::drag);
  InputFeed::MouseUp();
  game.Step();
  EXPECT_TRUE(MUI_Input::WasDragging());
  // The long press does not use up the click: on release the button still gets "Up" and "Click",
  // so a control with both must expect both.
  EXPECT_THAT(button.Take(), ElementsAre("Down", "Up", "Click"));
}

// Writes down the calls it gets from MUI_Movable in their order. Move and OnDrag come many times
// in one drag, so the first is counted and the second summed up.
class Handle : public MUI_Movable {
  BEHAVIOUR(Handle, MUI_Movable)

 public:
  void OnSelect() override { steps += "select "; }
  void OnBeginMove() override { steps += "begin "; }
  void Move() override { ++moves; }
  void OnDrag(Vec2 drag) override { way += drag; }
  void OnLeave() override { steps += "leave"; }

  std::string steps;
  int moves = 0;
  Vec2 way{0};
};
BEHAVIOUR_TABLE(Handle) {}

TEST_F(UiInput, WhatCanBeMovedFollowsTheFinger) {
  // The floor lies further back and covers the whole way of the finger. The handle must keep the
  // drag even while the finger is over something else.
  Add("floor", {0, 0}, {13, 10}).Place().SetLocalPosition({0, 0, 11});
  Handle& handle = Add("handle", {0, 0}, {1, 1}).Add<Handle>();
  Drag({0, 0}, {4, 2});
  EXPECT_EQ("select begin leave", handle.steps);
  EXPECT_GE(handle.moves, 9);
  // The first of ten steps only starts the drag.
  EXPECT_NEAR(4 * 0.9f, handle.way.x, 0.1f);
  EXPECT_NEAR(2 * 0.9f, handle.way.y, 0.1f);
  EXPECT_FALSE(MUI_Input::movable);
}

TEST_F(UiInput, APressThatScrollsNeverClicks) {
  SceneObject& page = SceneObject::Create("page");
  page.Add<MUI_Scroll>();
  // The row reaches 4 up and down from the middle, so a finger that moves 2 never leaves it. It is
  // the scrolling that keeps the click away.
  SceneObject& row = Add("row", {0, 0}, {6, 8}, &page);
  row.Place().SetLocalPosition({0, 0, 10});
  Witness& witness = row.Add<Witness>();
  game.Step();
  Drag({0, 0}, {0, 2});
  EXPECT_THAT(witness.Take(), ElementsAre("Down", "Up"));
  EXPECT_NEAR(1.5f, page.Place().LocalPosition().y, 0.01f);  // the rest told the drag from a tap
}

TEST_F(UiInput, ObjectsOfOtherLayersAreClickedWhereNoControlIs) {
  SceneObject& map = SceneObject::Create("map");
  map.SetLayer(engine::Layers::kUi);
  map.Place().SetPosition({0, 0, 10});
  map.Add<BoxCollider>().SetSize({4, 4, 0});
  Witness& witness = map.Add<Witness>();
  Tap({0, 0});
  EXPECT_THAT(witness.Take(), IsEmpty());
  MUI_Input::AddLayer("UI");
  // An unknown name must not disturb the layer added before it; the next tap has to arrive.
  MUI_Input::AddLayer("no such layer");
  game.StepSeconds(0.3);  // what comes up under a click takes no second one
  Tap({0, 0});
  // Objects on added layers get the "Click" without "Down" and "Up". Moving the finger within the
  // same object, as the next drag does, still counts as a click.
  EXPECT_THAT(witness.Take(), ElementsAre("Click"));
  Drag({0, 0}, {1, 1});
  EXPECT_THAT(witness.Take(), ElementsAre("Click"));
  Witness& above = AddWitness("above", {0, 0});
  Tap({0, 0});
  EXPECT_THAT(witness.Take(), IsEmpty());
  above.Place().SetPosition({5, 0, 10});
  game.StepSeconds(0.3);
  // One drag starts on the map and ends on the control, the other goes the opposite way, so each
  // half of a click is tried alone.
  Drag({0, 0}, {5, 0});
  Drag({5, 0}, {0, 0});
  EXPECT_THAT(witness.Take(), IsEmpty()) << "press and release must be one and the same touch";
}

TEST_F(UiInput, TheBackKeyClicksTheNearestBackButton) {
  Witness& far = AddWitness("far", {0, 0});
  far.Object().Add<MUI_backButton>();
  Witness& near = AddWitness("near", {3, 0});
  near.Object().Add<MUI_backButton>();
  // Nearest means depth: z is 5 here, in front of the other button. Once this one is inactive, the
  // key goes to the one behind it.
  near.Place().SetPosition({3, 0, 5});
  game.Step();
  game.PressKey(engine::Key::escape);
  EXPECT_THAT(near.Take(), ElementsAre("Click"));
  EXPECT_THAT(far.Take(), IsEmpty());
  near.Object().SetActive(false);
  game.PressKey(engine::Key::escape);
  EXPECT_THAT(far.Take(), ElementsAre("Click"));
  // A code of 0 switches the back key off.
  MUI_Input::backKeyCode = 0;
  game.PressKey(engine::Key::escape);
  EXPECT_THAT(far.Take(), IsEmpty());
}

TEST_F(UiInput, TheScreenStaysLandscape) {
  EXPECT_EQ(1000, MUI_Screen::width());
  engine::Screen::SetHeadlessSize(750, 1000);
  // At 750 by 1000 the larger side is still given as the width and the smaller one as the height,
  // and the swap is noted in the log.
  EXPECT_EQ(1000, MUI_Screen::width());
  EXPECT_EQ(750, MUI_Screen::height());
  EXPECT_TRUE(engine::Log::Contains("MUI_Screen - width returns height"));
}

}  // namespace
}  // namespace game
