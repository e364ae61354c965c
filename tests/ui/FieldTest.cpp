// Text fields, the on-screen keyboard and drop-down lists.
#include <numeric>

#include "device/Clipboard.h"
#include "device/SystemKeyboard.h"
#include "graphics/Camera.h"
#include "graphics/Text3D.h"
#include "input/InputFeed.h"
#include "scene/Time.h"
#include "ui/UiStage.h"
#include "ui/controls/MUI_ComboBox.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/fields/MUI_MultilineInputText.h"
#include "ui/fields/MUI_ScreenKeyboard.h"
#include "ui/fields/MUI_Show_ScreenKeyboard.h"
#include "ui/fields/spare/MUI_InputLimitText.h"

namespace game {
namespace {

using engine::Key;
using engine::SystemKeyboard;
using testing::ElementsAre;
using testing::IsEmpty;

// Types, taps and pastes into text fields and drop-down lists and compares the stored text with
// what is drawn. GetText gives the whole text, while textMesh holds the part that is visible at
// the moment. MakeField and Edit step frames because a field has to start before it can be used
// and takes input some time after it is activated. Input reaches a field in three ways: as
// hardware keys and characters, through the simulated system keyboard, or from the game's own
// keyboard, which hands its result back.
class FieldTest : public UiStage {
 protected:
  Area screen = Build::Screen(*camera, "Form");

  // The frame lets the new field start and show its tip, which the tests then use to find and tap
  // it.
  MUI_InputText& MakeField(const std::string& tip) {
    MUI_InputText& field = Build::Field(screen.Top(0.92f).At({-1, 0}, {4, 0.92f}), tip);
    game.Step();
    return field;
  }
  void Edit(MUI_InputText& field) {
    field.SetKeyboardInputActive(true);
    game.Step(2);
  }
};

TEST_F(FieldTest, NamesAreTypedAndCorrected) {
  MUI_InputText& field = MakeField("Your name");
  EXPECT_TRUE(game.Shows("Your name"));
  game.Tap("Your name");
  ASSERT_TRUE(field.IsSelected());
  game.Step();
  // The first letter takes two bytes in UTF-8, so cursor moves and deletions must go by
  // characters. After one step left, "sz" and a backspace leave an s before the last a.
  game.Type("Łuka");
  EXPECT_EQ(field.GetText(), "Łuka");
  EXPECT_FALSE(game.Shows("Your name"));
  game.PressKey(Key::left);
  game.Type("sz\b");
  EXPECT_EQ(field.GetText(), "Łuksa");
  game.PressKey(Key::home);
  // Deleting at the start must remove both bytes of the first letter. Insert then pastes the
  // clipboard at the end, giving "uksa-2".
  game.PressKey(Key::del);
  game.PressKey(Key::end);
  engine::Clipboard::SetText("-2");
  game.PressKey(Key::insert);
  EXPECT_EQ(field.GetText(), "uksa-2");
  game.Type("\n");
  game.Step(2);
  EXPECT_FALSE(field.IsSelected());
  game.Type("x");
  EXPECT_EQ(field.GetText(), "uksa-2");
  EXPECT_THAT(game.Errors(), IsEmpty());
}

TEST_F(FieldTest, LongTextsScrollWithTheCursor) {
  MUI_InputText& field = MakeField("Name");
  field.SetText("a very long name that fills the field more than once");
  // An idle field shows the beginning of its text. Once it is edited the cursor stands at the end,
  // so the visible part moves there.
  EXPECT_TRUE(field.textMesh->text.starts_with("a very"));
  Edit(field);
  EXPECT_TRUE(field.textMesh->text.ends_with("once"));
  EXPECT_LE(field.textMesh->WorldBounds().Size().x, 3.5f);
  game.PressKey(Key::home);
  EXPECT_TRUE(field.textMesh->text.starts_with("a very"));
  const Vec3 begin = field.textMesh->WorldBounds().min;
  // The tap goes to the middle of the visible text, where the "!" will be in sight if the cursor
  // landed there.
  game.TapAt(Vec2(camera->WorldToScreen(begin + Vec3(field.textMesh->WorldBounds().Size().x / 2, 0.1f, 0))));
  game.Type("!");
  EXPECT_NE(field.textMesh->text.find('!'), std::string::npos) << "a tap must put the cursor there";
  // The dots replace the drawn text after UpdateText and leave the stored one alone. The 52
  // letters and the "!" make the 53 bytes counted at the end; dots take three bytes apiece and
  // would give another size.
  field.passwordInput = true;
  field.UpdateText();
  EXPECT_TRUE(field.textMesh->text.starts_with("••••"));
  field.CloseKeyboard();
  EXPECT_EQ(field.GetText().size(), 53u);
}

TEST_F(FieldTest, OneFieldAtATimeIsTypedInto) {
  MUI_InputText &name = MakeField("Name"), &mail = MakeField("Mail");
  engine::Time::SetScale(0);  // as in a paused game
  Edit(mail);
  // Mail was made last, so Tab has to wrap round to the first field. The change must not wait on
  // game time, which stands still here.
  game.PressKey(Key::tab);
  game.StepSeconds(0.2);
  EXPECT_TRUE(name.IsSelected() && !mail.IsSelected());
  game.Type("Ada");
  EXPECT_EQ(name.GetText(), "Ada");
  game.TapAt({900, 50});
  EXPECT_FALSE(name.IsSelected()) << "a press elsewhere ends the typing";
}

TEST_F(FieldTest, ThePhonesKeyboardEditsACopy) {
  SystemKeyboard::Simulate();
  MUI_InputText& field = MakeField("Name");
  field.SetText("Ada");
  // The cancelled round comes first because both rounds expect to start from "Ada". Cancelling
  // drops "Grace", finishing takes it over.
  for (const bool isDone : {false, true}) {
    Edit(field);
    // The keyboard may come up later than the two frames in Edit, so more time passes before it is
    // fetched.
    game.StepSeconds(0.4);
    const auto keyboard = SystemKeyboard::Current();
    ASSERT_TRUE(keyboard);
    EXPECT_EQ(keyboard->Text(), "Ada");
    keyboard->SetText("Grace");
    keyboard->End(isDone ? SystemKeyboard::Status::done : SystemKeyboard::Status::cancelled);
    game.Step(2);
    EXPECT_EQ(field.GetText(), isDone ? "Grace" : "Ada");
    EXPECT_FALSE(field.IsSelected());
  }
}

TEST_F(FieldTest, TheGamesOwnKeyboardFillsAField) {
  SystemKeyboard::Simulate();  // only phones open it by a tap
  MUI_InputText& field = MakeField("Name");
  MUI_ScreenKeyboard& keyboard = Build::Keyboard(Build::Screen(*camera, "Keyboard"));
  auto& opener = SceneObject::Create("Opener", &field.Object()).Add<MUI_Show_ScreenKeyboard>();
  opener.keyboard = keyboard;
  opener.inputField = field;
  opener.inputLabel = "Ship's name";
  field.onlySoftwareKeyboard = true;
  game.Tap("Name");
  game.Step();
  EXPECT_TRUE(game.Shows("Ship's name") && game.Shows("q"));
  const auto press = [&](std::initializer_list<const char*> keys) {
    for (const char* const key : keys) game.Tap(key);
    game.Step();
  };
  // SHIFT stays on until tapped again, giving "QW" and then "e". The space is taken back at once.
  // On the symbol page q gives 1, and # with SHIFT; back on the letters r is small again.
  press({"SHIFT", "q", "w", "SHIFT", "e", " ", "BACKSPACE", "SYMBOLS", "q", "SHIFT", "q", "SYMBOLS", "r"});
  EXPECT_EQ(keyboard.inputText->GetText(), "QWe1#r");
  EXPECT_TRUE(game.Shows("#12"));
  press({"ENTER"});
  EXPECT_EQ(field.GetText(), "QWe1#r");
  EXPECT_FALSE(keyboard.Object().IsActive());
  game.Tap("QWe1#r");
  press({"q"});
  // The q typed just before lives in the keyboard's own field, so cancelling leaves the target as
  // it was.
  keyboard.CancelKeyboard();
  EXPECT_EQ(field.GetText(), "QWe1#r");
  EXPECT_THAT(game.Errors(), IsEmpty());
}

TEST_F(FieldTest, TheGamesOwnKeyboardKeepsLineBreaks) {
  MUI_MultilineInputText& box = Build::TextBox(screen.Top(2).At({-1, 0}, {4.2f, 2}), "Story");
  MUI_ScreenKeyboard& keyboard = Build::Keyboard(Build::Screen(*camera, "Keyboard"));
  box.SetText("One\nTwo");
  keyboard.Show(box, "Story");
  game.Step();
  game.Tap("s");
  game.Step();
  // For this box the keyboard writes through at each key, before ENTER. Cancelling must therefore
  // put back the text as it was at Show.
  EXPECT_EQ(box.GetText(), "One\nTwos") << "the game may be closed now";
  keyboard.CancelKeyboard();
  EXPECT_EQ(box.GetText(), "One\nTwo");
  keyboard.Show(box, "Story");
  game.Step();
  game.Tap("s");
  game.Step();
  // ENTER on this keyboard closes the editing; it must not add a line break to the story.
  game.Tap("ENTER");
  EXPECT_EQ(box.GetText(), "One\nTwos");
}

TEST_F(FieldTest, LongTextsWrapWhileTheyAreTyped) {
  MUI_MultilineInputText& box = Build::TextBox(screen.Top(2).At({-1, 0}, {4.2f, 2}), "Story");
  auto& counter = box.Object().Add<MUI_InputLimitText>();
  game.Step();
  EXPECT_EQ(box.GetMaxLines(), 3);
  box.SetText("The first lane is open again\nGo");
  // Lines keep their trailing space or line break, so joining them gives the text back unchanged.
  // Cursor positions rely on that.
  EXPECT_THAT(box.GetLines(), ElementsAre("The first lane is open ", "again\n", "Go"));
  game.Tap("Story");
  box.SetKeyboardInputActive(true, false);
  game.Step(2);
  game.PressKey(Key::up);
  game.PressKey(Key::end);
  // Up and End leave the cursor behind the space that ends the wrapped first line, so the dash
  // lands directly before "again".
  game.Type("-");
  EXPECT_TRUE(box.GetText().starts_with("The first lane is open -again")) << box.GetText();
  game.Type("\b");
  // The end of a wrapped line and the start of the next are the same place in the text. After the
  // backspace End works on the second line, so the "!" goes before its line break.
  game.PressKey(Key::end);
  game.Type("!");
  EXPECT_EQ(box.GetText(), "The first lane is open again!\nGo");
  // The new break would make four lines where three fit, so "Go" is cut from the stored text as
  // well.
  game.PressKey(Key::enter);
  EXPECT_EQ(box.GetText(), "The first lane is open again!\n") << "what does not fit goes";
  counter.limit = 10;
  box.LimitCharacters = 10;
  // The limit counts characters, not bytes: the ten that remain take eleven bytes because of the
  // first letter.
  box.SetText("Ünder the limit");
  EXPECT_EQ(box.GetText(), "Ünder the ");
  EXPECT_THAT(game.Errors(), IsEmpty());
}

TEST_F(FieldTest, WhatComesInOneSlowFrameIsTakenInFull) {
  MUI_InputText &name = MakeField("Name"), &mail = MakeField("Mail");
  // Text and key are queued before the frame runs, so both arrive together. The text has to be
  // taken in before the key moves the cursor or the focus.
  const auto typeAndPress = [this](std::string_view text, Key key) {
    engine::InputFeed::Text(text);
    engine::InputFeed::KeyDown(key);
    game.StepSeconds(0.2);
    engine::InputFeed::KeyUp(key);
    game.Step();
  };
  Edit(name);
  typeAndPress("Ada", Key::tab);
  EXPECT_EQ(name.GetText(), "Ada");
  EXPECT_TRUE(mail.IsSelected());
  MUI_MultilineInputText& box = Build::TextBox(screen.Top(2).At({-1, 0}, {4.2f, 2}), "Story");
  // Mail is still being edited here. Activating the box has to end that, or both would take the x.
  box.SetKeyboardInputActive(true, false);
  game.Step(2);
  typeAndPress("x", Key::left);
  EXPECT_EQ(box.GetText(), "x");
  EXPECT_FALSE(mail.IsSelected());
}

TEST_F(FieldTest, WhatIsTypedRightAfterTabGoesToTheNextField) {
  MUI_InputText &name = MakeField("Name"), &mail = MakeField("Mail"), &code = MakeField("Code");
  const auto tab = [] {
    engine::InputFeed::KeyDown(Key::tab);
    engine::InputFeed::KeyUp(Key::tab);
  };
  Edit(name);
  // "Ada", Tab and "Ke" arrive before a single frame has run, so "Ke" must wait until the next
  // field is ready. "st" and "rel" come during and after the change and must follow in order,
  // giving "Kestrel".
  engine::InputFeed::Text("Ada");
  tab();
  engine::InputFeed::Text("Ke");
  game.Step(2);
  engine::InputFeed::Text("st");
  game.StepSeconds(0.2);
  engine::InputFeed::Text("rel");
  game.Step(2);
  tab();
  game.Step(2);
  engine::InputFeed::Text("7\n");
  game.StepSeconds(0.2);
  EXPECT_EQ(name.GetText() + " " + mail.GetText() + " " + code.GetText(), "Ada Kestrel 7");
  EXPECT_FALSE(code.IsSelected()) << "Return ended the typing";

  Edit(name);
  tab();
  game.Step(2);
  // The second Tab comes two frames after the first, when the change to mail may still be under
  // way. It must count from mail, not from name, to end at code.
  tab();
  game.StepSeconds(0.2);
  EXPECT_TRUE(code.IsSelected()) << "two quick presses pass a field";
}

TEST_F(FieldTest, AStoryOutlivesItsFoldedWindow) {
  MUI_MultilineInputText& box = Build::TextBox(screen.Top(2).At({-1, 0}, {4.2f, 2}), "Story");
  SceneObject& window = *box.Object().Parent();
  // At scale 0 there is no area to measure, and limiting the text to what fits would erase it. The
  // rounds cover a window not yet opened, an open one and one folded again.
  for (const float scale : {0.0f, 1.0f, 0.0f}) {  // also before it was ever unfolded
    window.Place().SetLocalScale(scale);
    box.SetText("One\nTwo\nThree");
    game.Step(2);
    EXPECT_EQ(box.GetText(), "One\nTwo\nThree");
  }
}

TEST_F(FieldTest, AChoiceIsMadeFromADropDownList) {
  Witness& owner = SceneObject::Create("Owner").Add<Witness>();
  const Area area = screen.Top(0.96f);
  MUI_ComboBox& quality =
      Build::ComboBox(area.At({-1, 0}, {4, 0.96f}), {"Low", "Medium", "High"}, {&owner, &Witness::Number});
  MUI_ComboBox& other = Build::ComboBox(area.At({1, 0}, {4, 0.96f}), {"Left", "Right"}, {});
  game.Step();
  EXPECT_EQ(quality.GetSelectedIndex(), 0);
  other.Click();
  // Opening one list must close the other, so that two are not open at once.
  game.Tap("Low");
  game.Step();
  EXPECT_TRUE(quality.IsOpen() && !other.IsOpen());
  game.Tap("High");
  EXPECT_EQ(quality.GetSelectedIndex(), 2);
  EXPECT_THAT(owner.Take(), ElementsAre("int 2"));
  EXPECT_TRUE(!quality.IsOpen() && game.Shows("High") && !game.Shows("Medium"));

  quality.SetSelectedTextFormat("[{0}]");
  EXPECT_TRUE(game.Shows("[High]"));
  // With several choices allowed a click toggles its item and leaves the list open: item 1 is
  // clicked once and ends selected, item 2 twice and ends unselected.
  quality.SetMultiSelection(true, false, "Several");
  quality.Click();
  quality.OnClickItem(1);
  quality.OnClickItem(2);
  quality.OnClickItem(2);
  EXPECT_TRUE(quality.IsOpen() && quality.IsSelectedItem(1) && !quality.IsSelectedItem(2));
  EXPECT_THAT(game.Errors(), IsEmpty());
}

TEST_F(FieldTest, EveryScriptIsWrapped) {
  MUI_MultilineInputText& box = Build::TextBox(screen.Top(4).At({-1, 0}, {4.2f, 4}), "Story");
  game.Step();
  // The second and third texts have no spaces and the last is one run of 40 digits, so lines must
  // also break where there is no gap between words.
  for (const std::string text :
       {"Конвой ждёт у ворот, и путь снова открыт", "船队在星门等待，航道已经重新开放了。请尽快出发。",
        "せんだんはゲートでまっています。こうろはひらいています。", "1234567890123456789012345678901234567890"}) {
    box.SetText(text);
    game.Step();
    EXPECT_GT(box.GetLines().size(), 1u) << text;
    // Joining the lines must give the exact text: a break may neither swallow a character nor add
    // one.
    EXPECT_EQ(std::accumulate(box.GetLines().begin(), box.GetLines().end(), std::string()), text);
    EXPECT_LT(engine::TextLayout::Size(box.visualText(), box.textMesh->format).x, 3.7f) << text;
  }
}

TEST_F(FieldTest, TypingBeginsWhereTheFingerPoints) {
  MUI_MultilineInputText& box = Build::TextBox(screen.Top(2).At({-1, 0}, {4.2f, 2}), "Story");
  box.SetText("One\nTwo");
  game.Step(2);
  Vec2 pixel;
  ASSERT_TRUE(game.PixelOf(box.textMesh->Object(), pixel));
  // The spot is level with the first line and far to the right of its three letters, so the cursor
  // goes to the end of "One", not to the end of the text.
  game.TapAt(pixel + Vec2(150, 20));
  game.Type("!");
  EXPECT_EQ(box.GetText(), "One!\nTwo");

  box.CloseKeyboard();
  // Without the limit the box may hold more than it can show, here 21 lines. The same tap must
  // still hit the first line, so the text has to be shown from its top.
  box.limitTextToArea = false;
  std::string tail;
  for (int i = 0; i < 20; ++i) tail += "\nmore";
  box.SetText("One" + tail);
  game.Step(2);
  game.TapAt(pixel + Vec2(150, 20));
  game.Type("!");
  EXPECT_EQ(box.GetText(), "One!" + tail);
}

TEST_F(FieldTest, AWindowForOneTextIsTypedIntoAtOnce) {
  MUI_InputText& name = Build::Field(screen.Top(0.92f).At({-1, 0}, {4.2f, 0.92f}));
  name.typesAtOnce = true;
  SceneObject& window = *name.Object().Parent();
  // No tap is made: switching the window on starts the typing. The second round adds "c" to the
  // "Ab" that was kept, so the cursor must start at the end.
  for (const char* text : {"Ab", "Abc"}) {
    window.SetActive(false);
    window.SetActive(true);
    game.Step(2);
    game.Type(name.GetText().empty() ? "Ab" : "c");
    EXPECT_EQ(name.GetText(), text);
  }
}

TEST_F(FieldTest, ACursorIsPlacedBeforeEditingBegins) {
  MUI_MultilineInputText& box = Build::TextBox(screen.Top(2).At({-1, 0}, {4.2f, 2}), "Story");
  game.Step();
  for (const bool skipFrame : {false, true}) {
    box.SetText("One\nTwo");
    // The position lies to the right and below the first line, which means the end of "Two".
    // Activating the field must keep this cursor, with or without a skipped frame.
    box.SetCursorPosition({3, -0.7f});
    box.SetKeyboardInputActive(true, skipFrame);
    game.Step(3);
    game.Type("!");
    EXPECT_EQ(box.GetText(), "One\nTwo!") << skipFrame;
    box.CloseKeyboard();
  }
}

}  // namespace
}  // namespace game
