/*
 * Builds the whole screen between BeginScene and EndScene. The buttons and two labels take their
 * strips from the window's edges first, and the paragraph gets the area that remains. Both labels
 * start empty, because GameSummary and FinalScore on them write the text themselves.
 */
#include "core/screens/FinishedScene.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/screens/FinalScore.h"
#include "core/screens/GameSummary.h"
#include "core/screens/SceneFrame.h"
#include "core/services/SceneName.h"
#include "graphics/Text3D.h"
#include "scenery/space/SpaceBackdrop.h"
#include "state/player/Player.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/game/ClickGameExit.h"

namespace game {

void BuildFinishedScene() {
  Camera& camera = BeginScene(eMusic::intro);
  BuildSpaceBackdrop({.view = SpaceBackdropOptions::View::intro});
  const Area screen = Build::Screen(camera, "The end");
  Area window = Build::Window(screen, {10.5f, 5.9f}, "tUI_TheEnd");
  Area buttons = window.Bottom(1.28f, 0.3f);
  Build::MainButton(buttons.Right(4), {.text = "tUI_GoOn", .icon = "window/play", .isWayOn = true},
                    {&screen.Object(), [] {
                       // Where the player is docked is asked at the click, not when the scene is
                       // built.
                       MUI_click_LoadScene_Fade::LoadScane(
                           Player::IsDockedToBase() ? SceneName::base : SceneName::mission, 1, false);
                     }});
  // Caption and destination both come from ClickGameExit, so the button says where it leads.
  Build::Button(buttons.Right(3.4f).Middle({3.4f, 0.96f}), {ClickGameExit::Caption()},
                {&screen.Object(), [] { MUI_click_LoadScene_Fade::LoadScane(ClickGameExit::Destination(), 1, false); }})
      .Object()
      .Add<MUI_backButton>();
  Build::Label(window.Top(0.5f, 0.2f), "", {Letters::row, Tone::accent}).Object().Add<GameSummary>();
  Build::Label(window.Bottom(0.5f, 0.2f), "").Object().Add<FinalScore>();
  Build::Paragraph(window, "tUI_TheEndInfo");
  EndScene(camera);
}

}  // namespace game
