// Arranging and hiding the flight's controls.
#include "../ui/UiStage.h"
#include "app/App.h"
#include "data/Store.h"
#include "graphics/Camera.h"
#include "graphics/Screen.h"
#include "mission/hud/HiddenUIWindow.h"
#include "mission/hud/IngameUICustomize.h"
#include "mission/hud/IngameUIEditor.h"
#include "mission/screens/BuildArranging.h"
#include "scene/Time.h"
#include "ui/common/MUI_Input.h"

namespace game {
namespace {

using engine::Store;

// Tries out moving the flight's controls with a finger, storing their places, loading them again
// and hiding them. The fixture sets up a button, a rocket control and a bar on the screen, and
// Open builds the editor over them. The places go as text into the plain store, next to a checksum
// that decides whether they are used when loaded.
class Layout : public UiStage {
 protected:
  void Open() {
    editor = BuildArranging(*MUI_Input::GetCamera(), {&button.Object(), &rocket, &bar});
    editor->SetActive(true);
    game.Step(2);
  }
  static Vec2 PlaceOf(const SceneObject& item) { return Vec2(item.Place().Position()); }
  static std::string Stored() { return Store::Plain().GetText("UICustomizeSave"); }

  // The button shares its column, x 5, with the rocket and its row, y -4, with the bar. The
  // snapping test needs both.
  Witness& button = AddWitness("Fire", {5, -4});
  SceneObject& rocket = Add("LaunchRocket", {5, 4}, {1, 1});
  SceneObject& bar = Add("Bar", {-4, -4}, {3, 0.5f});
  Ref<SceneObject> editor;
};

TEST_F(Layout, AnItemIsWhereTheFingerLeftIt) {
  Open();
  Finger(1, {-4, -4});
  MoveFinger(1, {-3.6f, -4});  // all within one frame of a slow phone
  // The finger is down, moved and lifted without a step between. The place must come from the last
  // movement and not from where the finger was when a frame began.
  LiftFinger(1);
  game.Step(4);
  EXPECT_NEAR(PlaceOf(bar).x, -3.6f, 0.001f);
}

TEST_F(Layout, AnItemIsDraggedSnapsToItsLikeAndIsStored) {
  // Switched off before the editor opens: it must appear for arranging and be off again
  // afterwards.
  rocket.SetActive(false);
  Open();
  EXPECT_TRUE(rocket.IsActive()) << "also what this ship lacks can be placed";
  EXPECT_EQ(engine::Time::Scale(), 0);
  // Ends 0.12 from both lines. In x it snaps from 4.88 to the rocket's 5; in y it stays at -3.88,
  // since the bar on that row has another shape.
  Drag({5, -4}, {4.88f, -3.88f});  // near the rocket's column, and the row of the bar, which is of another shape
  game.Step();
  EXPECT_NEAR(PlaceOf(button.Object()).x, 5, 0.001f);
  EXPECT_NEAR(PlaceOf(button.Object()).y, -3.88f, 0.001f);
  // A drag in the editor must not press the button that is dragged.
  EXPECT_THAT(button.Take(), testing::IsEmpty());
  engine::App::TellBackground(true);  // where it may be ended
  // The button's number, then x and y. Controls that were not moved are left out.
  EXPECT_EQ(Stored(), "0;5.0000;-3.8800");
  engine::App::TellBackground(false);
  game.Tap("Rear guns");
  EXPECT_FALSE(rocket.IsActive());
  game.Tap("Front guns");

  game.PressKey(engine::Key::escape);
  EXPECT_FALSE(IngameUIEditor::IsEditing() || rocket.IsActive());
  EXPECT_EQ(engine::Time::Scale(), 1);
  EXPECT_EQ(Stored(), "0;5.0000;-3.8800");
  Tap({5, -3.88f});
  EXPECT_THAT(button.Take(), testing::Contains("Click"));

  // The arrangement was made for another screen size, so the button goes back to y -4 and the
  // stored text is emptied.
  engine::Screen::SetHeadlessSize(1200, 750);
  game.Step();
  EXPECT_NEAR(PlaceOf(button.Object()).y, -4, 0.001f);
  EXPECT_EQ(Stored(), "");
}

TEST_F(Layout, LoadsOnlyWhatFits) {
  Open();
  IngameUICustomize& layout = *editor->Get<IngameUIEditor>()->customize;
  const std::string here = layout.GetChecksum();
  // Number 1 is the bar, although it is handed over third. The second case skips the unknown 9 and
  // the entry that starts with x, and still uses 1;3;3. The third has a number left over and the
  // fourth another checksum, so both are refused whole and the bar stays at -4.
  const std::tuple<std::string, const char*, float> cases[] = {{here, "1;-2.5000;1.0000", -2.5f},
                                                               {here, "9;0;0;x;0;0;1;3;3", 3},
                                                               {here, "1;2;2;0", -4},
                                                               {"1;2;1;0;640;480;160", "1;2;2", -4}};
  for (const auto& [signature, places, x] : cases) {
    // Puts the bar back to -4 first, or a refused text would seem to have kept the place of the
    // case before.
    layout.Reset();
    Store::Plain().SetText("UICustomizeChecksum", signature);
    Store::Plain().SetText("UICustomizeSave", places);
    layout.Load();
    EXPECT_NEAR(PlaceOf(bar).x, x, 0.001f) << places;
    EXPECT_EQ(PlaceOf(button.Object()).x, 5);
  }
}

TEST_F(Layout, AHiddenDisplayPausesOnATapAndComesBackOnTwo) {
  HiddenUIWindow::Create(*MUI_Input::GetCamera(), {bar}).Object().SetActive(true);
  game.Step(2);
  EXPECT_TRUE(game.Shows("Double tap") && !bar.IsActive());
  Tap({0, 0});
  EXPECT_EQ(engine::Time::Scale(), 0);
  // The game's steps go on although time is paused, so the hint can vanish during the pause.
  game.StepSeconds(3);
  EXPECT_FALSE(game.Shows("Double tap"));
  game.PressPad(engine::PadElement::south);
  EXPECT_EQ(engine::Time::Scale(), 1);
  game.StepSeconds(1);
  Tap({0, 0});
  Tap({0, 0});
  EXPECT_TRUE(bar.IsActive() && !HiddenUIWindow::IsVisible());
  // One tap alone would pause; the pair must bring the display back and leave time running.
  EXPECT_EQ(engine::Time::Scale(), 1);
}

}  // namespace
}  // namespace game
