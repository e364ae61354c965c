// The controls of the interface as a player uses them.
#include <SDL2/SDL_stdinc.h>

#include "app/GameDriver.h"
#include "base/Log.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/MeshRenderer.h"
#include "graphics/RenderFrame.h"
#include "graphics/RenderTexture.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "input/InputFeed.h"
#include "mission/dialogue/BuildBoxes.h"
#include "ui/KitGallery.h"
#include "ui/common/MUI_Input.h"
#include "ui/controls/MUI_ComboBox.h"
#include "ui/controls/MUI_Slider.h"
#include "ui/elements/Button.h"
#include "ui/fields/MUI_InputText.h"
#include "ui/fields/MUI_ScreenKeyboard.h"
#include "ui/game/Message.h"
#include "ui/help/WindowHelper.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/windows/MessageBox.h"

namespace game {
namespace {

using engine::GameDriver;
using testing::IsEmpty;

constexpr int kThumbWidth = 160, kThumbHeight = 90;

// Draws the current frame once more into a small texture. ReadBack has to follow the drawing,
// because it fetches the pixels that GetPixel reads afterwards. The check is an EXPECT because an
// ASSERT cannot be used in a function that returns a value.
std::unique_ptr<engine::RenderTexture> DrawThumbnail() {
  auto picture = std::make_unique<engine::RenderTexture>(kThumbWidth, kThumbHeight);
  EXPECT_TRUE(engine::RenderFrame::DrawTo(*picture));
  picture->ReadBack();
  return picture;
}

// Compares the green channel alone and ignores differences up to 0.02, about 5 of 255 steps. Both
// pictures must have the same size, as the loops go by the first one.
int CountChangedPixels(const engine::Texture& a, const engine::Texture& b) {
  int changed = 0;
  for (int y = 0; y < a.Height(); ++y)
    for (int x = 0; x < a.Width(); ++x) changed += std::abs(a.GetPixel(x, y).g - b.GetPixel(x, y).g) > 0.02f;
  return changed;
}

// Draws the gallery. To look at it: PICTURES=/tmp game_tests --gtest_filter='Sizes/KitPictures.*'
class KitPictures : public testing::TestWithParam<std::pair<int, int>> {};

TEST_P(KitPictures, ShowTheGallery) {
  const auto [width, height] = GetParam();
  // SDL reads this variable when its video part starts, so it must be set before the device is
  // opened. The offscreen driver needs no display.
  SDL_setenv("SDL_VIDEODRIVER", "offscreen", 1);
  ASSERT_TRUE(engine::GraphicsDevice::Open({.width = width, .height = height, .waitForDisplay = false}));
  KitGallery::Register();
  GameDriver game;
  game.Start(KitGallery::kScene);
  game.Step(3);
  auto before = std::make_unique<engine::RenderTexture>(kThumbWidth, kThumbHeight);
  // Each picture is compared with the one before it and then takes its place. The order of the
  // steps below therefore matters: a step that changes nothing visible fails, even if its own
  // picture is right.
  const auto showsSomethingNew = [&before, width = width](const char* name) {
    if (const char* folder = std::getenv("PICTURES"))
      engine::Screen::Capture(fmt::format("{}/kit_{}_{}.png", folder, name, width));
    auto now = DrawThumbnail();
    const int changed = CountChangedPixels(*before, *now);
    before = std::move(now);
    // 160 * 90 / 200 is 72, so at least 73 pixels must differ. A few flickering ones are not
    // enough.
    return changed > kThumbWidth * kThumbHeight / 200;
  };
  Vec2 pressed;
  ASSERT_TRUE(game.PixelOf(*game.Find("Normal"), pressed));
  // The finger stays down while the picture is taken, so that it shows a pressed button among the
  // others.
  engine::InputFeed::FingerDown(1, pressed);
  game.Step();
  EXPECT_TRUE(showsSomethingNew("all"));
  engine::InputFeed::FingerUp(1);
  game.Step(2);
  game.Tap("Settings");
  game.Step();
  game.StepSeconds(0.3);
  EXPECT_TRUE(showsSomethingNew("window"));
  game.Tap("Close");
  game.Tap("More");
  game.StepSeconds(0.3);
  Message::Show("Fly to the marked ship.");
  // The chosen entry is also the caption of the closed drop-down, so this tap opens the tree for
  // the picture.
  game.Tap("Fuel rods");
  EXPECT_TRUE(showsSomethingNew("more"));
  game.Tap("Your story");
  // Cyrillic and Chinese letters in one text show whether the fonts cover both and how a long text
  // breaks into lines.
  game.Type("Конвой ждёт у ворот, и путь снова открыт для всех. 船队在星门等待，航道已经重新开放了。");
  game.Tap("Explain");
  game.Step(2);
  EXPECT_TRUE(showsSomethingNew("help"));
  // The help is hidden first, so that the next tap can reach the window's "Close" underneath.
  SceneObject::FindFirst<WindowHelper>()->Hide();
  game.Tap("Close");
  game.Tap("Danger");
  game.Step(2);
  EXPECT_TRUE(showsSomethingNew("question"));
  // Puts the question away without an answer, so the next taps reach the gallery again.
  MessageBox::instance->Object().SetActive(false);
  game.Tap("Your name");
  game.Type("Captain Ilse");
  game.Step(2);
  EXPECT_TRUE(showsSomethingNew("typing"));
  game.Tap("High");
  game.Step(2);
  EXPECT_TRUE(showsSomethingNew("choice"));
  const Ref<KitGallery> gallery = SceneObject::FindFirst<KitGallery>();
  // The keyboard is opened directly for the name field, as no button of the gallery does it.
  gallery->keyboard->Show(gallery->name.Get(), "Your name", nullptr);
  game.Step(2);
  EXPECT_TRUE(showsSomethingNew("keyboard"));
  EXPECT_THAT(game.Errors(), IsEmpty());
}
// The shapes are 16:9, 20:9 and 4:3. The file names contain only the width, so a new size needs a
// width that is not used yet, or it overwrites pictures.
INSTANTIATE_TEST_SUITE_P(Sizes, KitPictures,
                         testing::Values(std::pair(1280, 720), std::pair(2400, 1080), std::pair(1024, 768)));

class Kit : public testing::Test {
 protected:
  // The scene must be registered before Start can find it by name, and the gallery exists only
  // after Start.
  Kit() {
    KitGallery::Register();
    game.Start(KitGallery::kScene);
    gallery = SceneObject::FindFirst<KitGallery>();
  }
  // Runs after each test of this fixture, so an error in the log fails a test whose own
  // expectations all hold.
  void TearDown() override { EXPECT_THAT(game.Errors(), IsEmpty()); }

  // Members are destroyed in reverse order, so the reference to the gallery goes before the game
  // that holds the scene.
  GameDriver game{1280, 720};
  Ref<KitGallery> gallery;
};

TEST_F(Kit, ButtonsCallTheScreen) {
  for (const char* const button : {"Normal", "Callback", "Accent", "Undock", "Repair"}) {
    EXPECT_TRUE(game.Tap(button));
    // The exchange reads the count and sets it back to 0, so every button has to add exactly one
    // by itself.
    EXPECT_EQ(1, std::exchange(gallery->clicks, 0)) << button;
  }
  game.Tap("Disabled");
  EXPECT_EQ(0, gallery->clicks);
}

TEST_F(Kit, RowsTabsAndSlidersTellWhatWasChosen) {
  game.Tap("Rust Harbour");
  EXPECT_EQ(1, gallery->chosenRow);
  game.Drag("Rust Harbour", {0, 200});
  EXPECT_TRUE(game.Shows("Old Depot"));
  // The drag began on a row, but it scrolled the list and must not count as a choice.
  EXPECT_EQ(1, gallery->chosenRow);
  game.Tap("Old Depot");
  EXPECT_EQ(4, gallery->chosenRow);
  game.Tap("Jobs");
  EXPECT_EQ(2, gallery->tab);

  EXPECT_TRUE(game.Shows("60%"));
  // 720 pixels show 13.33 units, which makes 54 pixels per unit. The sliders' column is 5.2 units
  // or about 281 pixels wide, so the 40% that are missing take 112 pixels at most. A drag of 200
  // goes past the end, and the value must stop at 1.
  game.Drag("Slider", {200, 0});
  EXPECT_EQ(1, gallery->sliderValue);
  EXPECT_TRUE(game.Shows("100%"));
}

TEST_F(Kit, FieldsAreTypedIntoAndChoicesMade) {
  // The closed box shows its current choice, so a tap on that word opens the list.
  game.Tap("High");
  game.Tap("Low");
  EXPECT_EQ(0, gallery->chosenRow);
  EXPECT_FALSE(game.Shows("Medium"));

  game.Tap("Your name");
  game.Type("Ilse");
  // A tap elsewhere ends the typing; the text must stay in the field.
  game.Tap("Normal");
  EXPECT_EQ("Ilse", gallery->name->GetText());

  gallery->keyboard->Show(gallery->name.Get(), "Your name", nullptr);
  game.Step(2);
  // The q is deleted again, and the w still comes out as a capital: shift holds for more than one
  // key. ENTER then closes the keyboard.
  for (const char* const key : {"SHIFT", "q", "BACKSPACE", "w", "ENTER"}) game.Tap(key);
  EXPECT_EQ("IlseW", gallery->name->GetText());
  EXPECT_FALSE(gallery->keyboard->Object().IsActive());
}

TEST_F(Kit, AQuestionWaitsForItsAnswer) {
  for (const bool answer : {true, false}) {
    game.Tap("Danger");
    EXPECT_TRUE(game.Shows("saved game"));
    // A tap beside the question must neither close it nor reach the button behind it. The count of
    // 0 at the end proves the second part for both rounds.
    game.Tap("Normal");
    EXPECT_TRUE(MessageBox::IsOpen());
    // Button 2 is the yes and button 3 the no. They are tapped by the names of their objects, so
    // the test does not depend on the captions.
    game.Tap(MessageBox::instance->buttons[answer ? 2 : 3]->GetName());
    EXPECT_FALSE(MessageBox::IsOpen());
    EXPECT_EQ(answer, MessageBox::yes);
  }
  EXPECT_EQ(0, gallery->clicks);
}

TEST_F(Kit, AWindowCoversWhatIsBehindIt) {
  game.Tap("Settings");
  ASSERT_TRUE(game.Shows("Options"));
  game.Tap("Normal");
  EXPECT_EQ(0, gallery->clicks);
  // The setting may start out either way, so the test compares it with what it was before.
  const bool before = MUI_data::Get(eCheck::autoFire);
  game.Tap("autoFire");  // all of the row is the switch
  EXPECT_NE(before, MUI_data::Get(eCheck::autoFire));
  game.Tap("Close");
  EXPECT_FALSE(game.Shows("Options"));
  game.Tap("Settings");
  game.PressKey(engine::Key::escape);
  EXPECT_FALSE(game.Shows("Options"));
  game.Tap("Normal");
  // This is 1 and not 2: the tap made while the window was open has not been kept for later.
  EXPECT_EQ(1, gallery->clicks);
}

TEST_F(Kit, ANarrowerWindowShowsAllOfIt) {
  Vec2 before, after;
  ASSERT_TRUE(game.PixelOf(*game.Find("weapons"), before));
  engine::Screen::SetHeadlessSize(900, 720);
  game.Step(2);
  ASSERT_TRUE(game.PixelOf(*game.Find("weapons"), after));
  // The place is compared as a share of the width. A caption at pixel 1152 of 1280 is at 0.9 and
  // has to appear near pixel 810 of 900.
  EXPECT_NEAR(before.x / 1280, after.x / 900, 0.01f);
  game.Tap("Normal");
  EXPECT_EQ(1, gallery->clicks);
}

TEST_F(Kit, ListsWorkInAWindowThatBecameNarrow) {
  const Area screen = Build::Screen(*MUI_Input::GetCamera(), "Above");
  Build::List list = Build::ScrollList(screen.Middle({8, 4}));
  int chosen = -1;
  // Nine rows of 0.9 need 8.1 units in a list 4 high. The first four take 3.6 and are in view
  // without scrolling, so the loop below taps just those.
  for (int i = 0; i < 9; ++i)
    Build::Row(list.content.Top(0.9f), {fmt::format("Row {}", i)}, {list.view, [&chosen, i] { chosen = i; }});
  MUI_ComboBox& box = Build::ComboBox(screen.At({0, 1}, {4, 1}), {"Low", "Medium", "High", "Highest"}, {});
  BuildHintBubble(screen);
  game.Step(2);
  // First tall and narrow, then wide again, so the controls must follow a change in both
  // directions.
  for (const Vec2 size : {Vec2(500, 900), Vec2(1280, 720)}) {
    engine::Screen::SetHeadlessSize(int(size.x), int(size.y));
    game.Step(2);
    for (int i = 0; i < 4; ++i) {
      game.Tap(fmt::format("Row {}", i));
      EXPECT_EQ(chosen, i) << size.x;
    }
    box.Click();
    const Bounds plate = box.listBkg->Get<Renderer>()->WorldBounds();
    const Bounds last = game.Find("Highest")->Get<Renderer>()->WorldBounds();
    // The last entry must lie wholly within the plate behind the list, or the plate was not fitted
    // to the new size.
    EXPECT_TRUE(last.min.y > plate.min.y && last.max.y < plate.max.y) << size.x;
    box.Close();
    Message::Show("The window has another size.");
    game.Step();
    // The text must begin to the right of its background's left edge, also when the window has
    // changed since the last message.
    EXPECT_GT(Message::inst->text->WorldBounds().min.x, Message::inst->bkg->Get<Renderer>()->WorldBounds().min.x);
  }
}

TEST_F(Kit, TheEditorsControlsWork) {
  game.Tap("More");
  game.StepSeconds(0.3);
  // The first tap opens the drop-down by its current choice, the second unfolds the group, and the
  // third picks a leaf. After that the list is closed, so the other leaf of the group is gone from
  // view.
  for (const char* const row : {"Fuel rods", "Goods", "Ice"}) game.Tap(row);
  EXPECT_TRUE(game.Shows("Ice") && !game.Shows("Fresh air"));

  EXPECT_TRUE(game.Shows("Page 1") && !game.Shows("Page 2"));
  game.Drag("Page 1", {-250, 0});
  // The slide needs time to come to rest; until then parts of both pages could be visible.
  game.StepSeconds(2);
  EXPECT_TRUE(game.Shows("Page 2") && !game.Shows("Page 1"));

  const auto iconColour = [&] { return gallery->locked->icon->GetMaterial()->GetColor(); };
  // A locked button keeps the colour of normal text and only takes its opacity from the theme.
  EXPECT_EQ(iconColour(), Build::ColourOf(Tone::text).WithAlpha(Theme::Get().motion.disabledOpacity));
  gallery->locked->Toggle(true);
  EXPECT_EQ(iconColour(), Build::ColourOf(Tone::text));
}

TEST_F(Kit, TheBackKeyAnswersAQuestionWithNo) {
  game.Tap("Settings");
  // The window is open below the question, and one press of the key must close the question alone.
  // For Show and ShowYesNo alike the result is a no.
  for (const auto open : {MessageBox::Show, MessageBox::ShowYesNo}) {
    open("Really?");
    game.Step();
    game.PressKey(engine::Key::escape);
    EXPECT_TRUE(!MessageBox::IsOpen() && !MessageBox::yes && game.Shows("Options"));
  }
}

TEST_F(Kit, AListScrollsAgainHoweverItsSliderWasLetGo) {
  using engine::InputFeed;
  // The contents are 1 + 1 + 4 = 6 units high in a list of 3, so there is something to scroll.
  Build::List list = Build::ScrollList(Build::Screen(*MUI_Input::GetCamera(), "Above").Middle({8, 3}));
  MUI_Slider& slider = Build::Slider(list.content.Top(1));
  Build::Button(list.content.Top(1), {"Below"}, {});
  Build::Button(list.content.Top(4), {"Far below"}, {});
  list.view->AutoAdjustToContents(true);
  game.Step(3);
  for (const bool isCancelled : {true, false}) {
    Vec2 knob;
    ASSERT_TRUE(game.PixelOf(slider.Object(), knob));
    InputFeed::FingerDown(1, knob);
    game.Step(2);
    // While the knob is held, the slider has the finger to itself. If this were still set after
    // the release, the list could not be dragged.
    ASSERT_TRUE(MUI_Input::movable);
    // The two ways to lose the knob without a normal release: the system takes the touch away, or
    // a second finger comes down.
    isCancelled ? InputFeed::FingerCancelled(1) : InputFeed::FingerDown(2, knob + Vec2(-200, 30));
    game.Step(2);
    InputFeed::FingerUp(1);
    // In the cancelled round finger 2 was never down, so lifting it must do no harm.
    InputFeed::FingerUp(2);
    game.Step(2);
    EXPECT_FALSE(MUI_Input::movable);
  }
  const float before = slider.Place().Position().y;
  game.Drag("Below", {0, 60});
  // The slider lies in the list's content, so a change of its height shows that the list has
  // scrolled.
  EXPECT_NE(slider.Place().Position().y, before);
}

}  // namespace
}  // namespace game
