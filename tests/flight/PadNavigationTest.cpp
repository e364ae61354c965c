// What every screen that is made with Build gets for nothing.
#include "../ui/UiStage.h"
#include "PadWalk.h"
#include "flight/pad/ControllerNextSelection.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Camera.h"
#include "input/Pads.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Input.h"
#include "ui/controls/MUI_ComboBox.h"
#include "ui/controls/MUI_Slider.h"
#include "ui/elements/UIDropdown.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/fields/MUI_MultilineInputText.h"
#include "ui/help/WindowHelper.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/scrolling/MUI_Slide.h"
#include "ui/windows/WindowItem.h"

namespace game {
namespace {

using enum engine::PadElement;
using testing::ElementsAre;
using testing::IsEmpty;

// Tests build a small screen, plug in a pad and compare the name of the selected control, or the
// words that clicks left in clicked, with what they expect.
class PadNavigation : public UiStage {
 protected:
  // The word is captured by value, as the click comes long after this call has returned.
  Press Note(const std::string& word) {
    return {&screen.Object(), [this, word] { clicked.push_back(word); }};
  }
  // The name serves as label and as noted word, so selection and clicks can be checked against the
  // same string.
  MUI_click_Effect& Button(const Area& area, const std::string& name) {
    return Build::Button(area, {name}, Note(name));
  }
  // Comes after the controls are built; the eight frames give the pad time to select one of them.
  void PlugIn() {
    game.PushStick(leftStickX, 0);
    game.Step(8);
  }
  void Push(engine::PadElement button, double seconds = 0) {
    game.PressPad(button, seconds);
    game.Step(4);
  }

  // Top(), Left() and their like cut a piece off the area, so repeated calls of screen.Top(1) give
  // rows one below the other. A piece that is to be used twice has to be kept.
  Area screen = Build::Screen(*MUI_Input::GetCamera(), "Screen");
  std::vector<std::string> clicked;
};

TEST_F(PadNavigation, AHeldDirectionRepeatsAndTheListFollows) {
  Build::List list = Build::ScrollList(screen.Top(3));
  // Eight rows of 0.9 are 7.2 high in a view of 3, so the last ones are reached only if the list
  // scrolls along.
  for (int i = 0; i < 8; ++i) Build::Row(list.content.Top(0.9f), {std::to_string(i)}, Note("row"));
  Button(screen.Top(1), "below");
  PlugIn();
  EXPECT_EQ(SelectedByPad(), "0");
  // Shorter than the 0.5 seconds before the first repeat, so it moves by a single row.
  Push(down, 0.45);
  EXPECT_EQ(SelectedByPad(), "1");
  Push(down, 1);  // at once, after 0.5, 0.7 and 0.9 seconds
  EXPECT_EQ(SelectedByPad(), "5");
  EXPECT_TRUE(game.Tap("5"));
  EXPECT_THAT(clicked, ElementsAre("row")) << "it is in sight";
  // A touch takes the selection away, which is why the next press only wakes the pad.
  EXPECT_EQ(SelectedByPad(), "");

  Push(south);
  EXPECT_EQ(clicked.size(), 1u) << "the press that wakes the pad clicks nothing";
  EXPECT_THAT(UnreachedByPad(game), IsEmpty());
}

// A button marked isWayOn may be clicked by the very press that brings the selection back after a
// touch. Another main button is only selected by it, and takes a click once the player has had
// time to see the selection: two quick presses do nothing, one after 0.3 seconds buys.
TEST_F(PadNavigation, AfterATouchTheFirstPressGoesOnButBuysNothing) {
  Button(screen.Top(1), "other");
  // Kept, so that "buy" can stand exactly where "fly" stood.
  const Area place = screen.Top(1);
  Ref<SceneObject> fly = Build::MainButton(place, {.text = "fly", .isWayOn = true}, Note("fly")).Object();
  PlugIn();
  game.Tap("other");
  Push(south);
  EXPECT_THAT(clicked, ElementsAre("other", "fly"));

  fly->SetActive(false);
  Build::MainButton(place, {"buy"}, Note("buy"));
  game.Tap("other");
  clicked.clear();
  Push(south);
  Push(south);
  EXPECT_EQ(SelectedByPad(), "buy");
  EXPECT_THAT(clicked, IsEmpty()) << "a second press in haste has not seen it either";
  game.StepSeconds(0.3);
  Push(south);
  EXPECT_THAT(clicked, ElementsAre("buy"));
}

// Moving and letting go have different thresholds. At -0.6 nothing moves yet, at -1 the selection
// goes to b. Falling back to -0.4 still counts as held, so the next -1 does not move it; only
// after 0 does -1 lead on to c. A single threshold would let a trembling stick skip rows.
TEST_F(PadNavigation, TheStickNeedsAClearPush) {
  for (const char* name : {"a", "b", "c"}) Button(screen.Top(1), name);
  PlugIn();
  for (const auto& [push, expected] :
       {std::pair{-0.6f, "a"}, {-1.0f, "b"}, {-0.4f, "b"}, {-1.0f, "b"}, {0.0f, "b"}, {-1.0f, "c"}}) {
    game.PushStick(leftStickY, push);
    game.Step(2);
    EXPECT_EQ(SelectedByPad(), expected) << push;
  }
}

TEST_F(PadNavigation, OnlyTheWindowOnTopHasThePad) {
  ControllerSelectable::Shortcut(Button(screen.Top(1), "behind"), eAction::UI_Action_Context1);
  PlugIn();
  // The window's closing action needs the object before it exists, so it captures this reference,
  // which is filled right after the window is built.
  Ref<SceneObject> object;
  Area window = Build::Window(screen, {8, 6}, "Window", {&screen.Object(), [&object] { object->SetActive(false); }});
  object = window.Object();
  MUI_click_Effect& other = Button(window.Top(1), "other");
  Build::MainButton(window.Bottom(1), {"main"}, Note("main"));
  game.Step(4);
  // West is the shortcut of the button behind and must do nothing now. South then clicks the main
  // button, where the selection begins; the second up finds nothing above "other" and stays.
  for (const auto button : {west, south, up, up, south}) Push(button);
  EXPECT_THAT(clicked, ElementsAre("main", "other"));

  // A control that is disabled while selected hands the selection on.
  other.Disable();
  game.Step();
  EXPECT_EQ(SelectedByPad(), "main");
  Push(east);
  EXPECT_EQ(SelectedByPad(), "behind");
  Push(west);
  EXPECT_EQ(clicked.back(), "behind");
}

// With "beside" to the right, a push right has to last 0.5 seconds before it drives the slider, as
// it could be a tap that leaves. So 0.9 seconds drive for 0.4, at 0.75 a second: 0.3. To the left
// there is no neighbour, so 0.2 seconds drive in full and take 0.15 away again.
TEST_F(PadNavigation, ASliderIsDrivenByHoldingAndLeftByATap) {
  Area row = screen.Top(1);
  MUI_Slider& slider = Build::Slider(row.Left(5));
  Button(row.Left(3).Moved({0, -0.1f}), "beside");
  PlugIn();
  Push(right, 0.9);
  EXPECT_NEAR(slider.GetVal(), 0.4f * 0.75f, 0.04f);
  Push(left, 0.2);  // nothing stands there
  EXPECT_NEAR(slider.GetVal(), 0.15f, 0.05f);
  EXPECT_EQ(SelectedByPad(), "Slider");
  Push(right, 0.1);
  EXPECT_EQ(SelectedByPad(), "beside");
}

TEST_F(PadNavigation, AComboBoxOpensOnItsChoice) {
  Witness& witness = screen.Object().Add<Witness>();
  MUI_ComboBox& box = Build::ComboBox(screen.Top(1).Left(4), {"low", "middle", "high"}, {&witness, &Witness::Number});
  box.SetSelected(1);
  Button(screen.Top(1), "under the list");
  PlugIn();
  // The second down stays on "high", the last entry, instead of going on to the button under the
  // list.
  for (const auto button : {south, down, down, south}) Push(button);
  // Just one number arrives: SetSelected() above told the witness nothing.
  EXPECT_THAT(witness.Take(), ElementsAre("int 2"));
  // Moving within the open list chooses nothing; east closes it and index 2 remains.
  for (const auto button : {south, up, east}) Push(button);
  EXPECT_EQ(box.GetSelectedIndex(), 2);
  EXPECT_EQ(SelectedByPad(), "ComboBox");
  EXPECT_THAT(clicked, IsEmpty());
}

TEST_F(PadNavigation, PagesTurnAndHelpAndDropDownsKeepThePad) {
  UI::UIDropdown& choice = Build::Dropdown(screen.Top(1).Left(4));
  const auto leaf = [](const char* name) {
    return std::make_shared<UI::TreeViewItem>(name, AnyEnum(), UI::TreeValue());
  };
  choice.Build({leaf("one"), leaf("two")});
  const Build::Pages slides = Build::Slides(screen.Top(2), 2);
  const MUI_click_Effect& first = Button(slides.pages[0], "first page");
  Button(slides.pages[1], "second page");
  WindowHelper& help = Build::Help(screen, "overview", {{first, "explained"}});
  PlugIn();
  // The second down must stay inside the open list and not wander to the page below.
  for (const auto button : {south, down, down, south}) Push(button);
  EXPECT_TRUE(game.Shows("two") && !game.Shows("one"));
  EXPECT_THAT(clicked, IsEmpty());

  // The shoulders turn the pages, and the selection has to follow to the page that is shown, or
  // south would click a button out of sight.
  for (const auto button : {down, rightShoulder, south, leftShoulder}) Push(button);
  EXPECT_THAT(clicked, ElementsAre("second page"));
  EXPECT_EQ(slides.slide->CurrentIndex(), 0);

  help.Show();
  game.Step(4);
  Push(south);
  EXPECT_TRUE(game.Shows("explained"));
  Push(east);
  EXPECT_EQ(SelectedByPad(), "first page");
}

TEST_F(PadNavigation, ATextBoxIsFilledFromTheScreensKeyboard) {
  MUI_MultilineInputText& box = Build::TextBox(screen.Top(3));
  box.SetText("a");
  Build::Keyboard(screen);
  PlugIn();
  // South opens the keyboard, south again types its first key, q, and north finishes.
  for (const auto button : {south, south, north}) {
    Push(button);
    game.StepSeconds(0.3);
  }
  EXPECT_EQ(box.GetText(), "aq");
}

TEST_F(PadNavigation, TheSelectionIsWhereKeysTypeAndArrowsLeadOut) {
  MUI_InputText& line = Build::Field(screen.Top(1));
  ControllerSelectionWindow::StartOn(Button(screen.Top(1), "send"));
  engine::Pads::SetKeyboardIsPad(true);
  game.PressKey(engine::Key::down);
  game.Step(8);
  // Makes the field take keys, and the selection must go to it although the screen started on
  // "send".
  line.SetKeyboardInputActive(true);
  game.Step(2);
  // The keyboard is a pad here as well, so these letters must arrive as text and not move the
  // selection.
  game.Type("was");
  EXPECT_EQ(SelectedByPad(), line.Object().GetName());
  game.PressKey(engine::Key::down);
  EXPECT_EQ(SelectedByPad(), "send");
  EXPECT_FALSE(line.IsSelected());
  EXPECT_EQ(line.GetText(), "was");
}

// Right() cuts from the right edge, so "last" is outermost and "fly" stands nearer to the card.
// Down picks the nearer one although neither is below the card; another down has nowhere to go.
TEST_F(PadNavigation, DownLeadsToTheNextRowHoweverFarAside) {
  Button(screen.Top(1).Left(2), "card");
  Area row = screen.Top(1);
  Button(row.Right(2), "last");
  Button(row.Right(2), "fly");
  PlugIn();
  for (const auto& [button, reached] : {std::pair(down, "fly"), {down, "fly"}, {up, "card"}}) {
    Push(button);
    EXPECT_EQ(SelectedByPad(), reached);
  }
}

TEST_F(PadNavigation, AButtonOnARowIsNoTrap) {
  Button(screen.Top(1).Left(4), "above");
  const Area row = screen.Top(1).Left(4);
  Button(row, "row");
  // Cut from a copy, so this button lies on top of the row and the two overlap.
  Button(Area(row).Right(1), "on it");
  Button(screen.Top(1).Left(4), "below");
  PlugIn();
  EXPECT_THAT(UnreachedByPad(game), IsEmpty());
}

TEST_F(PadNavigation, ALongTextScrolls) {
  Build::List list = Build::ScrollList(screen.Top(3));
  // Nothing in the list can be selected, so down has to scroll: 9 units of text in a view of 3.
  Build::Frame(list.content.Top(9), FrameKind::row);
  PlugIn();
  Push(down, 1);
  EXPECT_TRUE(list.view->IsScrolledToBottom());
  game.PushStick(rightStickY, 1);
  game.StepSeconds(1);
  EXPECT_TRUE(list.view->IsScrolledToY(0));
}

TEST_F(PadNavigation, LinksOverruleTheSearchAndTheWalkTellsWhatIsCutOff) {
  SceneObject& first = Button(screen.Top(1), "first").Object();
  SceneObject& second = Button(screen.Top(1), "second").Object();
  SceneObject& third = Button(screen.Top(1), "third").Object();
  // The blocked link keeps down on the first button from stopping at the second, and the third
  // one's link leads up past it. The search alone would have found it from both sides.
  first.Add<ControllerNextBlockedSelection>().bottom = second;
  third.Add<ControllerNextSelection>().top = first;
  EXPECT_THAT(UnreachedByPad(game), ElementsAre("second"));
}

TEST_F(PadNavigation, ASignStaysOnTheScreen) {
  auto& corner = ControllerSelectable::Shortcut(Button(screen.Inside(-0.4f).At({-1, 0}, {3, 1}), "edge"),
                                                eAction::UI_Action_Context1);
  PlugIn();
  ASSERT_TRUE(corner.GetIconSubobject());
  // Half of the button's size of 3 by 1, so the sign sits on its upper right corner. The button is
  // centred on the screen's left edge, where its left corners are out of view.
  const Vec2 place(corner.GetIconSubobject()->Place().Position() - corner.Place().Position());
  EXPECT_LT(glm::distance(place, Vec2(1.5f, 0.5f)), 0.01f);
  Tap({0, 0});
  game.Step();
  EXPECT_FALSE(corner.GetIconSubobject());
}

}  // namespace
}  // namespace game
