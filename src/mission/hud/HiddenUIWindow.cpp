/*
 * Clears the display for an undisturbed view, for as long as its own object is active. Create
 * builds it switched off; OnEnable hides the given windows and shows a hint, and OnDisable brings
 * the windows back. The double tap, the back key and Close all leave by switching the object off,
 * so OnDisable is the one place that restores things.
 */
#include "mission/hud/HiddenUIWindow.h"

#include "core/flow/PauseManager.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectable.h"
#include "graphics/Text3D.h"
#include "scene/Time.h"
#include "state/player/Player.h"
#include "ui/builders/BuildParts.h"
#include "ui/common/Show.h"

namespace game {

using engine::Time;

BEHAVIOUR_TABLE(HiddenUIWindow) {
  table.Fields<&HiddenUIWindow::infoBox, &HiddenUIWindow::infoText, &HiddenUIWindow::hideWindows>();
}

namespace {

constexpr double kHiddenInfoSeconds = 3, kDoubleTapSeconds = 0.6;

}  // namespace

HiddenUIWindow& HiddenUIWindow::Create(Camera& camera, std::vector<Ref<SceneObject>> hideWindows) {
  const Area screen = Build::Screen(camera, "Hidden display");
  // Switched off before the behaviour is added, so that OnEnable does not run before the fields
  // below are filled.
  screen.Object().SetActive(false);
  auto& window = screen.Object().Add<HiddenUIWindow>();
  window.hideWindows = std::move(hideWindows);

  SceneObject& taps = Build::Spot(screen, "Taps");
  parts::Touchable(taps, parts::kWholeScreen);
  Press(&window, &HiddenUIWindow::OnClickCollider).AddTo(taps);
  auto& forPad = taps.Add<ControllerSelectable>();
  forPad.action = eAction::UI_Action_OK;
  forPad.disableSelection = true;
  forPad.showActionIcon = false;
  Build::BackKey(screen, {&window, [&window] { window.Object().SetActive(false); }});

  const Area hint = Build::Panel(screen.At({0, -1}, {8, 1.6f}), FrameLook::hint);
  hint.Object().Place().Move({0, 0, -0.1f});
  Press(&window, &HiddenUIWindow::OnClickHideInfoBox).AddTo(hint.Object());
  window.infoBox = hint.Object();
  window.infoText = Build::Paragraph(hint, "", {.side = Build::kMiddle});
  return window;
}

void HiddenUIWindow::Close() {
  if (instance) instance->Object().SetActive(false);
}

void HiddenUIWindow::OnEnable() {
  instance = this;
  Show(infoBox, true);
  // Unscaled time, because a tap can stop the game's clock and the hint must still go away.
  hideInfoTime = Time::Unscaled() + kHiddenInfoSeconds;
  const std::string key = Player::IsInBase() ? "tSettingsHideUIInfoBase" : "tSettingsHideUIInfoMission";
  Write(infoText, Trl::Get(ControllerInput::HaveUIInputFromJoystick() ? key + "_Pad" : key));
  for (const Ref<SceneObject>& window : hideWindows) Show(window, false);
}

void HiddenUIWindow::OnDisable() {
  for (const Ref<SceneObject>& window : hideWindows) Show(window, true);
  // A tap may have paused the flight; without this it would stay paused after the window is gone.
  if (Time::Scale() == 0) PauseManager::SetTimeScale(1);
}

void HiddenUIWindow::OnFrame() {
  if (hideInfoTime <= 0 || Time::Unscaled() <= hideInfoTime) return;
  // Zero means that the hint has been dealt with, until OnEnable sets a new time.
  hideInfoTime = 0;
  Show(infoBox, false);
}

void HiddenUIWindow::OnClickCollider() {
  if (Time::Unscaled() - clickTime < kDoubleTapSeconds) return Object().SetActive(false);
  clickTime = Time::Unscaled();
  if (!Player::IsInBase()) PauseManager::SetTimeScale(Time::Scale() == 0 ? 1 : 0);
}

void HiddenUIWindow::OnClickHideInfoBox() {
  // Only lets the time run out; OnFrame then hides the box.
  hideInfoTime = Time::Unscaled();
}

}  // namespace game
