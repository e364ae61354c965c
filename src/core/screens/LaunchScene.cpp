/*
 * Builds two separate first screens. The launch scene sets up settings, sound, configuration and
 * tester tools, and shows the title while StartApplication counts its frames before going on. The
 * scene for a second running game creates none of these and offers just a message and the way out.
 */
#include "core/screens/LaunchScene.h"

#include "app/App.h"
#include "core/flow/StartApplication.h"
#include "core/screens/SceneFrame.h"
#include "core/services/GameConfig.h"
#include "core/services/SceneName.h"
#include "core/testers/TestingHelper.h"
#include "graphics/Camera.h"
#include "net/DataPrivacy.h"
#include "scene/Scenes.h"
#include "scenery/light/TestShader.h"
#include "ui/builders/Build.h"
#include "ui/common/MUI_Init.h"
#include "ui/common/MUI_Sound.h"

namespace game {
namespace {

void ShowTitle() {
  Camera& camera = Build::UiCamera();
  camera.clear = Camera::Clear::color;
  camera.background = Color::Hex(0x04070C);
  BuildDrawing(Build::Screen(camera, "Title").Middle({8.86f, 1.52f}), "logo");
}

}  // namespace

void BuildLaunchScene() {
  // Kept, because StartApplication soon loads another scene.
  SceneObject::Create("MUI_data").Add<MUI_Init>().Object().KeepAcrossScenes();  // first: everything reads the settings
  MUI_Sound::Create();
  // Whoever wrote a downloaded configuration, or the save that it came with, must not decide whom the game trusts.
  SceneObject::Create("GameConfig").Add<GameConfig>().serverUrl = GameConfig::GetBuiltInValue("ServerUrl");
  engine::DataPrivacy::SetPage(GameConfig::GetBuiltInValue("DataPrivacyUrl"));
  SceneObject::Create("TestingHelper").Add<TestingHelper>();
  TestShader::Create();
  SceneObject::Create("Start").Add<StartApplication>();
  ShowTitle();
}

void BuildSecondGameScene() {
  Camera& camera = Build::UiCamera();
  camera.clear = Camera::Clear::color;
  camera.background = Color::Hex(0x04070C);
  const Area screen = Build::Screen(camera, "Already running");
  // One press for both the button and the back key, so they do the same.
  const Press quit(&screen.Object(), [] { engine::App::Quit(); });
  BuildDrawing(screen.Middle({8.86f, 1.52f}).Moved({0, 2.6f}), "logo");
  // The logo reaches down to 2.6 - 0.76 = 1.84 and the panel up to -0.8 + 1.8 = 1, which leaves
  // 0.84 between them.
  Area panel = Build::Panel(screen.Middle({8.86f, 3.6f}).Moved({0, -0.8f}), FrameLook::dense).Inside(0.12f);
  // The button takes its strip first; the paragraph fills the rest of the panel.
  Build::Button(panel.Bottom(0.96f).Right(3), {.text = "tUI_Exit", .look = FrameLook::accent, .isWayOn = true}, quit);
  Build::Paragraph(panel, "tAlreadyRunning");
  Build::BackKey(screen, quit);
}

}  // namespace game
