/*
 * Builds the choice between virtual joystick and tilt as two cards in one window. The cards' parts
 * are handed to WindowChooseSteering, which shows the setting on them and is told when one is
 * switched.
 */
#include "core/screens/SteeringScene.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/screens/SceneFrame.h"
#include "core/screens/WindowChooseSteering.h"
#include "core/screens/settings/SteeringCard.h"
#include "core/services/SceneName.h"
#include "flight/pad/ControllerInput.h"
#include "scenery/space/SpaceBackdrop.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/buttons/MUI_click_LoadScene.h"
#include "ui/controls/CloudSave_Checkbox.h"

namespace game {

void BuildSteeringScene() {
  Camera& camera = BeginScene(eMusic::menu);
  BuildSpaceBackdrop();
  const Area screen = Build::Screen(camera, "Steering");
  auto& choice = screen.Object().Add<WindowChooseSteering>();
  // Leaving to the menu this way skips Confirm, so the question is not marked as answered and can
  // come again.
  Area window =
      Build::Window(screen, {12.5f, 4.9f}, "tUI_SteeringTitle", {&choice, MUI_click_LoadScene_Fade::LeaveToMenu});

  Area below = window.Bottom(1.28f, 0.4f);
  // Cut off before the label is made, which then gets the rest of the strip.
  const Area go = below.Right(4, 0.6f);
  if (ControllerInput::HaveUIInputFromJoystick()) Build::Label(below, "tUI_SteeringPad", {Letters::row, Tone::second});
  // The button has two actions: it confirms the choice and loads the intro.
  Build::MainButton(go, {.text = "tUI_Fly", .icon = "window/play", .isWayOn = true},
                    {&choice, &WindowChooseSteering::Confirm})
      .Object()
      .Add<MUI_click_LoadScene>()
      .sceneName = SceneName::intro;

  const std::vector<Area> cards = window.Columns(2, 0.24f);
  const SteeringCard stick = BuildSteeringCard(cards[0], Steering::joystick);
  const SteeringCard tilt = BuildSteeringCard(cards[1], Steering::tilt);
  choice.checkboxVJ = stick.choice;
  choice.vjOn = stick.on;
  choice.vjOff = stick.off;
  choice.checkboxAcc = tilt.choice;
  choice.accOn = tilt.on;
  choice.accOff = tilt.off;
  // The new state is ignored: switching a box counts as choosing its card.
  stick.choice->onSwitched.Add(&choice, [&choice](bool) { choice.OnClickVirtualJoystick(); });
  tilt.choice->onSwitched.Add(&choice, [&choice](bool) { choice.OnClickAccelerometer(); });
  EndScene(camera);
}

}  // namespace game
