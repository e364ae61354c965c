/*
 * Creates the storyteller first and hands it the backdrop, the template paragraph, the button and
 * the caption as they are built. BaseLoaderFromMenu uses the last three without a check, so they
 * must be set here; stars and planet may be missing.
 */
#include "core/screens/IntroScene.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/screens/BaseLoaderFromMenu.h"
#include "core/screens/SceneFrame.h"
#include "graphics/Text3D.h"
#include "scenery/space/SpaceBackdrop.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/text/MUI_setup_TextArea.h"

namespace game {

void BuildIntroScene() {
  Camera& camera = BeginScene(eMusic::intro);
  const Area screen = Build::Screen(camera, "Intro");
  auto& story = screen.Object().Add<BaseLoaderFromMenu>();
  const SpaceBackdrop space = BuildSpaceBackdrop({.view = SpaceBackdropOptions::View::intro});
  story.bkgStars = space.stars;
  story.mr = space.planet;
  story.planet = space.sunlight;

  Text3D& paragraph = Build::Paragraph(screen.Middle({10.5f, 4}).Moved({0, 0.1f}), " ", {.overScene = true});
  // Taken off the template, so that the copies made for each paragraph lack it too.
  SceneObject::DestroyNow(paragraph.Object().Get<MUI_setup_TextArea>());  // long texts take more lines
  story.paragraph = paragraph;

  const Area button = screen.At({1, -1}, {3.4f, 0.96f});
  // The same press serves for skipping and for starting; the story only changes the caption.
  story.startButton = Build::Button(button, {.text = "tSkipIntro", .look = FrameLook::accent, .isWayOn = true},
                                    {&story, &BaseLoaderFromMenu::StartNow})
                          .Object();
  story.tmStart = story.startButton->GetBelow<Text3D>(engine::Search::all);
  // Going back leaves for the menu and does not skip the story.
  Build::BackKey(screen, {&story, MUI_click_LoadScene_Fade::LeaveToMenu});
  EndScene(camera);
}

}  // namespace game
