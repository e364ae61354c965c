/*
 * Tests how windows follow each other, how lists are filled and how the message box asks. Windows
 * remember who opened them, and a static pointer tells which one is active. Lists copy a template
 * row into a holder and report each copy to a callback. The message box is driven by taps on its
 * buttons, and its answer is read from static fields.
 */
#include "core/services/MUI_data.h"
#include "graphics/Text3D.h"
#include "ui/UiStage.h"
#include "ui/windows/MessageBox.h"
#include "ui/windows/Window.h"
#include "ui/windows/spare/ClickToggleWindow.h"

namespace game {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class WindowTest : public UiStage {
 protected:
  // The window starts switched off, so that Show is what brings it up.
  static Window& MakeWindow(std::string_view name) {
    Window& window = SceneObject::Create(name).Add<Window>();
    window.Object().SetActive(false);
    return window;
  }
};

TEST_F(WindowTest, HidingReturnsToTheWindowBefore) {
  Window &list = MakeWindow("List"), &details = MakeWindow("Details"), &picker = MakeWindow("Picker");
  list.Show();
  details.Show(std::string("ship"), &list);
  picker.Show(&details);
  EXPECT_EQ(Window::Active, &picker);
  picker.Hide();
  EXPECT_EQ(Window::Active, &details);
  details.Hide();
  EXPECT_EQ(Window::Active, &list) << "a window with data keeps its own caller";

  Window::SwitchWindow(list, picker, 5);
  EXPECT_FALSE(list.IsVisible());
  // Details is hidden already, but it was shown with the list as its caller, and hiding it again
  // must lead back there.
  details.Hide();
  EXPECT_EQ(Window::Active, &list) << "hiding another one must show the caller again";
}

TEST_F(WindowTest, ListsFillRowsFromATemplate) {
  SceneObject& holder = Window::CreateHolder(SceneObject::Create("Parent"), true);
  SceneObject& item = SceneObject::CreateInactive("Item", &holder);
  // The template gives the place of the first copy. Its depth of 5 is not taken over: the callback
  // expects 0.
  item.Place().SetLocalPosition({10, 2, 5});
  Witness& sample = item.Add<Witness>();
  std::vector<std::string> built;
  const WindowFilterItemBuilt note = [&](int index, int listIndex, Component& copy) {
    const Vec3 place = copy.Place().LocalPosition();
    built.push_back(fmt::format("{}/{} {} {}", index, listIndex, place.x, place.y));
    EXPECT_TRUE(copy.IsActive() && place.z == 0);
  };
  const auto build = [&](int items, int cols, GridAlignment alignment, const WindowFilter& filter) {
    built.clear();
    return Window::BuildListGrid(items, cols, 4, 1, alignment, holder, item, sample, filter, note);
  };
  // Items 1 and 4 are left out and leave no gaps, because the place follows the second index. Item
  // 5 is the fourth in the list, so with three columns it starts the second row, at 10 and 2 - 1.
  EXPECT_EQ(build(7, 3, GridAlignment::Side, [](int i) { return i != 1 && i != 4; }), 5);
  EXPECT_THAT(built, ElementsAre("0/0 10 2", "2/1 14 2", "3/2 18 2", "5/3 10 1", "6/4 14 1"));
  // Two columns 4 apart are centred on 10, hence 8 and 12. Two rows 1 apart are centred on 2 - 0.5
  // + 0.5, hence 1.5 for the upper one when the grid hangs from 2 by half a row.
  EXPECT_EQ(build(3, 2, GridAlignment::Center, {}), 3);
  EXPECT_THAT(built, ElementsAre("0/0 8 1.5", "1/1 12 1.5", "2/2 8 0.5"));
  EXPECT_EQ(build(0, 2, GridAlignment::Side, {}) + build(5, 0, GridAlignment::Side, {}), 0);
  Window::EmptyHolder(holder, 1);
  EXPECT_EQ(holder.ChildCount(), 1);
}

TEST_F(WindowTest, MessageBoxWaitsForItsAnswer) {
  const Area screen = Build::Screen(*camera, "Boxes");
  Build::QuestionBox(screen);
  game.Step();
  EXPECT_FALSE(MessageBox::IsOpen());
  MessageBox::Show("The tanks are full.");
  game.StepSeconds(0.5);
  EXPECT_TRUE(game.Shows("The tanks are full.") && game.Shows("OK") && !game.Shows("Yes"));
  game.Tap("OK");
  EXPECT_FALSE(MessageBox::IsOpen() || MessageBox::yes);
  for (const bool answer : {true, false}) {
    MessageBox::ShowYesNo("Sell her?");
    game.StepSeconds(0.5);
    // The second round starts after a yes, so asking again must clear the old answer before a
    // button is tapped.
    EXPECT_TRUE(MessageBox::IsOpen() && !MessageBox::yes && !game.Shows("OK"));
    game.Tap(answer ? "Yes" : "No");
    EXPECT_FALSE(MessageBox::IsOpen());
    EXPECT_EQ(MessageBox::yes, answer);
  }
  EXPECT_THAT(game.Errors(), IsEmpty());
}

}  // namespace
}  // namespace game
