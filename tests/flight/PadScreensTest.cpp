// The game's screens, worked by a player who never touches them.
#include "PadWalk.h"
#include "core/screens/Scenes.h"
#include "core/services/MUI_data.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerMap.h"
#include "input/Pads.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/dialogue/Fade.h"
#include "scene/Scenes.h"
#include "state/player/Player.h"
#include "ui/fields/MUI_InputText.h"

namespace game {
namespace {

using engine::PadElement;
using testing::ElementsAre;
using testing::IsEmpty;

// Runs the game's registered scenes, starting in the menu with a pad attached. The scenes have to
// be registered before Start() can name one, and the destructor fails a test that logged an error.
class PadScreens : public testing::Test {
 protected:
  PadScreens() {
    RegisterScenes();
    game.PushStick(PadElement::leftStickX, 0);
    game.Start("menu");
    game.StepSeconds(0.5);
  }
  ~PadScreens() override { EXPECT_THAT(game.Errors(), IsEmpty()); }

  // Waits longer than the 0.3 seconds for which a newly shown selection may refuse a click, so
  // presses in a row all count.
  void Press(PadElement button) {
    game.PressPad(button);
    game.StepSeconds(0.35);
  }
  // A failed ASSERT returns from this helper only; the test that called it goes on.
  void OpenRemapping() {
    ASSERT_TRUE(ChooseByPad(game, "tUI_Settings"));
    ASSERT_TRUE(ChooseByPad(game, "tUI_Controls"));
    ASSERT_TRUE(ControllerInput::IsRemapScreenOpen());
  }
  // Reads the stored map anew, so it shows what was saved and not what the screen displays.
  // PadElement::count stands for an action without a button.
  static PadElement Stored(eAction action) {
    const ControllerMap map = ControllerMap::Stored();
    const engine::Binding* const binding = map.Find({action}, engine::InputSource::pad);
    return binding ? PadElement(binding->element) : PadElement::count;
  }

  engine::GameDriver game;
};

TEST_F(PadScreens, EachWindowOfTheMenuIsReachedAndLeftAgain) {
  EXPECT_EQ(SelectedByPad(), "Start");
  EXPECT_THAT(UnreachedByPad(game), IsEmpty());
  for (const char* button : {"tUI_Campaigns", "English", "tUI_Credits"}) {
    SCOPED_TRACE(button);
    ASSERT_TRUE(ChooseByPad(game, button));
    // The menu's own buttons must be gone while a window is open, or the walk below would count
    // them too.
    EXPECT_FALSE(game.Find("Start"));
    EXPECT_THAT(UnreachedByPad(game), IsEmpty());
    Press(PadElement::east);
    // Closing puts the selection back on the button that opened the window, from where the next
    // round walks on.
    EXPECT_EQ(SelectedByPad(), button);
  }
}

TEST_F(PadScreens, ABegunCampaignStartsOnFlyingAndNotOnDeletingItsSave) {
  // The save makes the campaign a begun one, so that there is something to delete. That the delete
  // button shows is checked first; without it, the selection starting on flying would prove
  // little.
  Player::Save();
  ASSERT_TRUE(ChooseByPad(game, "tUI_Campaigns") && ChooseByPad(game, "First Watch"));
  EXPECT_TRUE(game.Shows("Delete save"));
  EXPECT_EQ(SelectedByPad(), "tUI_Fly");
  EXPECT_THAT(UnreachedByPad(game), IsEmpty());
}

TEST_F(PadScreens, EveryRowOfTheSettingsIsReached) {
  ASSERT_TRUE(ChooseByPad(game, "tUI_Settings"));
  EXPECT_THAT(UnreachedByPad(game), ElementsAre("Mission code"));  // the testers' hidden taps

  // Remembered, as the test asks only that the value flips, whichever it was.
  const bool wasInverted = MUI_data::Get(eCheck::invertAxisY);
  ASSERT_TRUE(ChooseByPad(game, "tinvertAxisY"));
  EXPECT_NE(MUI_data::Get(eCheck::invertAxisY), wasInverted);
  EXPECT_FALSE(game.Shows("Subtitles") || game.Shows("Voices")) << "nothing is recorded";
}

TEST_F(PadScreens, TheNameIsTypedOnTheScreensKeyboard) {
  ASSERT_TRUE(ChooseByPad(game, "tUI_Settings"));
  ASSERT_TRUE(ChooseByPad(game, "tUI_PlayerName"));
  EXPECT_THAT(UnreachedByPad(game), ElementsAre("Field"));  // the line that shows what is typed
  for (const char* key : {"a", "d", "x"}) ASSERT_TRUE(ChooseByPad(game, key));
  // West deletes the x and north accepts, which leaves "ad" and brings the selection back to the
  // name.
  Press(PadElement::west);
  Press(PadElement::north);
  EXPECT_EQ(SelectedByPad(), "tUI_PlayerName");
  EXPECT_EQ(SceneObject::Find("tUI_PlayerName")->Get<MUI_InputText>()->GetText(), "ad");
}

TEST_F(PadScreens, ANewGameIsStartedAndItsStoryRead) {
  ASSERT_TRUE(ChooseByPad(game, "Start"));
  ASSERT_TRUE(game.StepUntil([] { return engine::Scenes::Current() == "choose_steering"; }));
  EXPECT_THAT(UnreachedByPad(game), IsEmpty());
  EXPECT_EQ(SelectedByPad(), "tUI_Fly");
  Press(PadElement::south);
  ASSERT_EQ(engine::Scenes::Current(), "intro");
  ASSERT_TRUE(game.StepUntil([this] { return game.Find("tSkipIntro") != nullptr; }));
  ASSERT_TRUE(ChooseByPad(game, "tSkipIntro"));
  ASSERT_TRUE(game.StepUntil(Dialogue::IsVisible, 20));
  // Each press turns a page at most. The limit of 40 makes a story that never ends fail below
  // instead of hanging the test.
  for (int page = 0; page < 40 && Dialogue::IsVisible(); ++page) Press(PadElement::south);
  EXPECT_FALSE(Dialogue::IsVisible());
}

TEST_F(PadScreens, AButtonIsBoundAnewAndAClashIsSwapped) {
  OpenRemapping();
  // The button of the ship list, which the next steps take from its action so that it is free for
  // Boost.
  const PadElement free = Stored(eAction::PlanesList);
  ASSERT_TRUE(SelectByPad(game, "Ship list"));
  Press(PadElement::west);  // clear
  ASSERT_EQ(Stored(eAction::PlanesList), PadElement::count);
  ASSERT_TRUE(ChooseByPad(game, "Boost"));
  Press(free);
  EXPECT_EQ(Stored(eAction::Accelerate), free);
  EXPECT_EQ(SelectedByPad(), "Boost") << "the new button must not move the selection";

  Press(PadElement::south);
  // East belongs to the rear guns. The clash is only reported at first, and Boost keeps its button
  // until the player chooses to replace; then the two actions swap, and the rear guns get the
  // button Boost had.
  Press(PadElement::east);
  EXPECT_TRUE(game.Shows("already"));
  EXPECT_EQ(Stored(eAction::Accelerate), free);
  ASSERT_TRUE(ChooseByPad(game, "tRIreplace"));
  EXPECT_EQ(Stored(eAction::Accelerate), PadElement::east);
  EXPECT_EQ(Stored(eAction::SwitchBackCannons), free);

  Press(PadElement::north);
  // The question about resetting starts on cancel, so a press in haste loses nothing.
  EXPECT_EQ(SelectedByPad(), "tRIcancel");
  ASSERT_TRUE(ChooseByPad(game, "tRIreset"));
  EXPECT_EQ(ControllerMap::Stored(), ControllerMap::Defaults());
  Press(PadElement::east);
  EXPECT_FALSE(ControllerInput::IsRemapScreenOpen());
  EXPECT_EQ(SelectedByPad(), "tUI_Controls");
}

TEST_F(PadScreens, NobodyLocksThemselvesOut) {
  OpenRemapping();
  ASSERT_TRUE(SelectByPad(game, "OK"));
  // Clearing the button for "OK" is refused, as the pad could then confirm nothing any more.
  Press(PadElement::west);  // clear
  EXPECT_TRUE(game.Shows("Nothing was changed"));
  Press(PadElement::south);

  ASSERT_TRUE(ChooseByPad(game, "Power to shield"));  // it has no button to give in exchange
  // South is taken by "OK". A swap would leave "OK" with nothing, because this action has no
  // button of its own, so the clash is refused.
  Press(PadElement::south);
  EXPECT_TRUE(game.Shows("Nothing was changed"));
  Press(PadElement::east);
  EXPECT_EQ(ControllerMap::Stored(), ControllerMap::Defaults());

  Press(PadElement::south);  // and waiting is the pad's way to cancel
  EXPECT_TRUE(game.Shows("Press the new button"));
  // While the screen listens, a pressed button is taken as the new one, so cancelling has to work
  // by letting the time run out.
  game.StepSeconds(5.1);
  EXPECT_FALSE(game.Shows("Press the new button"));
}

}  // namespace
}  // namespace game
