/*
 * Builds the windows and joins them by presses that switch one screen off and another on. Pausing
 * and hiding the display are not done by the presses: Interrupts adds behaviours that follow the
 * screen's active state. NewScreen applies it to an empty screen, while BuildSettingsOf applies it
 * after the content is built. The presses hold references to the screens they switch, so they need
 * nothing from the FlightMenus object later.
 */
#include "mission/screens/FlightMenus.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/flow/PauseManager.h"
#include "core/flow/PauseWhenActive.h"
#include "core/screens/SceneFrame.h"
#include "core/screens/settings/SettingsScreen.h"
#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "mission/control/DefeatHint.h"
#include "mission/dialogue/Fade.h"
#include "scenery/behaviours/presenting/CampaignName.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/MUI_Sound.h"
#include "ui/game/ClickGameExit.h"
#include "ui/visibility/MUI_HideObjectsWhenVisible.h"

namespace game {
namespace {

constexpr Vec2 kMenuSize{10.4f, 4.15f}, kNoticeSize{9.4f, 4.3f};
constexpr float kMenuRow = 1.28f, kLeavingSeconds = 0.5f;
constexpr int kFailureSound = 14;

Press Closing(SceneObject& screen) {
  return {&screen, [closed = Ref<SceneObject>(screen)] { closed->SetActive(false); }};
}

// What opens in a game that is paused already leads back to the menu.
Press Leading(SceneObject& menu, SceneObject& target, bool staysPaused) {
  return {&menu, [left = Ref(menu), opened = Ref(target), staysPaused] {
            left->SetActive(false);
            // Switching the menu off ends its pause. The time scale therefore goes back to 0 after
            // that and before the target is switched on, which then finds the game paused.
            if (staysPaused) PauseManager::SetTimeScale(0);
            opened->SetActive(true);
          }};
}

void BuildExit(const Area& place) {
  // The button gets an empty press, since ClickGameExit does the leaving. It is given a loader
  // that sits on a child object and fades for half a second.
  SceneObject& button = Build::Button(place, {ClickGameExit::Caption(), "window/exit"}, {}).Object();
  auto& loader = SceneObject::Create("Loader", &button).Add<MUI_click_LoadScene_Fade>();
  loader.fadeTime = kLeavingSeconds;
  button.Add<ClickGameExit>().loader = loader;
}

// Every scene begins from the last save, and that was made on the way into this flight or in it.
void TryAgain() {
  // The hint is chosen only if the load reports success, so a refused press leaves the fade as it
  // was.
  if (MUI_click_LoadScene_Fade::LoadScane(SceneName::mission, Theme::Get().motion.sceneFade, false))
    Fade::Suggest(DefeatHint::Choose());
}

// A window in the colour of danger, with a warning sign for its mark.
Area AlarmWindow(const Area& screen, const std::string& title) {
  // No press for closing is passed on, so this window has to be left by its buttons.
  const Area content = Build::Window(screen, kNoticeSize, title);
  SceneObject& window = content.Object();
  window.Get<MeshRenderer>()->SetMaterial(Theme::FrameMaterial(FrameKind::window, FrameLook::danger));
  if (SceneObject* mark = window.Child("Mark")) {
    // The usual mark is only hidden, as its place is still needed: with the mark at x -4 the
    // warning sign is centred at -4.08. A window without a mark gets no sign.
    mark->SetActive(false);
    Build::Icon(Area(window, Vec2(0.46f), Vec2(mark->Place().LocalPosition()) - Vec2(0.08f, 0)), "window/warning",
                Tone::danger);
  }
  return content;
}

}  // namespace

Area FlightMenus::NewScreen(std::string_view name) const {
  const Area screen = Build::Screen(camera_, name);
  Interrupts(screen.Object());
  return screen;
}

void FlightMenus::Interrupts(SceneObject& screen) const {
  // The screen goes off before the behaviours are added; otherwise the flight would stop while its
  // windows are being built.
  screen.SetActive(false);
  // The screen may come from elsewhere and have this already.
  screen.GetOrAdd<PauseWhenActive>();
  screen.Add<MUI_HideObjectsWhenVisible>().objects = {display_};
}

void FlightMenus::BuildMenu(const Area& screen, const Ways& ways) {
  SceneObject& menu = screen.Object();
  Area window = Build::Window(screen, kMenuSize, "tUI_Paused", Closing(menu));
  // This is measured from the whole window and not from its content, so that the text can stand
  // beside the title.
  const Area besideTitle = Area(window.Object(), kMenuSize).At({1, 1}, {4.2f, 0.95f}).Moved({-1.2f, 0});
  Build::Label(besideTitle, "", {.tone = Tone::second, .side = engine::TextAlignment::right})
      .Object()
      .Add<CampaignName>();
  const std::vector<Area> below = window.Bottom(kMenuRow).Columns(2);
  Build::MainButton(below[1], {.text = "tUI_GoOn", .icon = "window/play", .isWayOn = true}, Closing(menu));
  BuildExit(below[0]);

  const std::pair<Face, SceneObject*> tiles[] = {{{"tUI_Settings", "window/settings"}, ways.settings},
                                                 {{"tUI_Controls", "window/gamepad"}, ways.controls},
                                                 {{"tUI_MoveButtons", "hud/layout"}, ways.arranging},
                                                 {{"tUI_HideDisplay", "window/hide"}, ways.hiddenDisplay}};
  const std::vector<Area> places = window.Columns(int(std::size(tiles)));
  // A way that is null leaves its column empty, and the others keep their places: without
  // arranging, the third is blank and hiding stays in the fourth. Of the four targets only the
  // controls are opened with the game held paused.
  for (size_t i = 0; i < places.size(); ++i)
    if (const auto& [face, target] = tiles[i]; target)
      Build::Tile(places[i], face, Leading(menu, *target, target == ways.controls)).SoundNumClick = int(UiSound::open);
}

SceneObject& FlightMenus::BuildSettingsOf(SceneObject& menu) const {
  const Area screen = Build::Screen(camera_, "Settings");
  // Closing the settings leads back to the menu and not straight into the flight.
  BuildSettings(screen, SettingsPlace::flight, {.close = SwitchScreens(screen.Object(), menu)});
  Interrupts(screen.Object());
  return screen.Object();
}

SceneObject& FlightMenus::BuildPadLost() const {
  const Area screen = NewScreen("Pad lost");
  Area window = Build::Window(screen, kNoticeSize, "tUI_Paused", Closing(screen.Object()));
  Build::MainButton(window.Bottom(kMenuRow).Right(4.4f), {.text = "tUI_GoOn", .icon = "window/play", .isWayOn = true},
                    Closing(screen.Object()));
  Build::Paragraph(window, "tUI_GamepadLost");
  return screen.Object();
}

FlightMenus::Failure FlightMenus::BuildFailure() const {
  const Area screen = NewScreen("Failure");
  Area window = AlarmWindow(screen, "tUI_FlightLost");
  const std::vector<Area> buttons = window.Bottom(kMenuRow).Columns(2);
  Build::MainButton(buttons[1], {.text = "tUI_TryAgain", .icon = "window/refresh", .isWayOn = true},
                    {&screen.Object(), TryAgain});
  BuildExit(buttons[0]);

  // The failure screen is inactive until it is needed, so the press that opens it sits on an
  // object of its own.
  SceneObject& opener = SceneObject::Create("Open the failure screen");
  Press(&opener, [failure = Ref<SceneObject>(screen.Object())] {
    // A second call while the screen is open, or one during a change of scene, neither plays the
    // sound again nor opens anything.
    if (failure->IsActive() || MUI_click_LoadScene_Fade::IsLoading()) return;
    MUI_Sound::Play(kFailureSound);
    failure->SetActive(true);
  }).AddTo(opener);
  // The paragraph starts empty and is handed out, so that the caller can fill in the reason.
  return {opener, Build::Paragraph(window, "")};
}

}  // namespace game
