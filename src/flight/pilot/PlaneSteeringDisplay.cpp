// What the steering keeps up to date beside the ship: the display, the cursor, and the pause while the game is away.
#include "app/App.h"
#include "combat/hulls/EnergyShieldGenerator.h"
#include "combat/hulls/Hull.h"
#include "combat/weapons/Weapons.h"
#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/flow/PauseManager.h"
#include "core/services/MUI_data.h"
#include "core/services/Platform.h"
#include "core/testers/TestingHelper.h"
#include "device/Cursor.h"
#include "flight/hud/UI_Mission.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pilot/Accelerate.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/pilot/PlayerSquadron.h"
#include "mission/dialogue/Dialogue.h"
#include "mission/hud/HiddenUIWindow.h"
#include "scene/Time.h"

namespace game {

using engine::Cursor;
using engine::Time;

namespace {

constexpr Color colorShieldOn = Color::Hex(0x6DD3FF), colorShieldOff = Color::Hex(0x3E4580);

// Heat is refreshed in each call, the button only on a change. Without a cannon the heat stays as
// it was, which is why `UpdateUI` first sets it to 0 on a change.
void ShowWeapon(const Cannon* cannon, eUIMissionItem heat, eUIMissionItem button, bool onPlaneChange) {
  if (cannon) UI_Mission::UpdateTemperature(heat, cannon->GetTemperature(), true);
  if (onPlaneChange) UI_Mission::Show(button, cannon != nullptr);
}

void ShowAmmo(const PlaneBody& ship, bool rockets, bool back) {
  UI_Mission::UpdateText(rockets ? eUIMissionItem::ammoRocket : eUIMissionItem::ammoGun,
                         ship.weapons->GetAmmoCount(rockets, back), true);
}

}  // namespace

// --- The display.

PlaneSteering::eUI PlaneSteering::GetExpectedUIMode() {
  return Platform::mobile ? eUI::mobile : eUI::PC;
}

void PlaneSteering::SetUIMode(eUI mode, bool init) {
  if (mode == uiMode && !init) return;
  uiMode = mode;
  UI_Mission::Show(eUIMissionItem::PC, mode == eUI::PC);
  UI_Mission::Show(eUIMissionItem::touchScreen, mode != eUI::PC);
  UpdateUI(PlayerSquadron::GetPlaneBody(), true);
  UpdateAmmoTexts();
}

// The setup may have changed whether the mouse steers, and that decides whether the cursor is
// confined.
void PlaneSteering::AfterControlsSetupClosed() {
  UpdateLockedMouse();
  SetUIMode(GetExpectedUIMode(), false);
}

void PlaneSteering::UpdateInterfaceByMode() {
  UI_Mission::Show(eUIMissionItem::mode_regular, !backCannonsMode);
  UI_Mission::Show(eUIMissionItem::mode_back, backCannonsMode);
}

void PlaneSteering::UpdateUI(const PlaneBody* ship, bool onPlaneChange) {
  using enum eUIMissionItem;
  // The bar is given the damage, not the health: `ShowLostShip` passes 1 for an empty one.
  if (const Hull* hull = PlayerSquadron::GetPlayerShipHull())
    UI_Mission::UpdateTemperature(HP_bar, hull->GetDamage(), false);
  const EnergyShieldGenerator* const shield = PlayerSquadron::GetEnergyShieldGenerator();
  UI_Mission::UpdateTemperature(shield_bar, shield ? shield->GetPercentF() : 0, false);
  if (shield) UI_Mission::ChangeColor(shield_bar, shield->IsOn() ? colorShieldOn : colorShieldOff);
  UI_Mission::UpdateTemperature(tempBoost, Accelerate::GetTemperature(), true);
  // A new ship, or the other mode, may lack one of these weapons; its gauge would otherwise keep
  // the heat of the last one.
  if (onPlaneChange) {
    UI_Mission::UpdateTemperature(tempPlasma, 0, true);
    UI_Mission::UpdateTemperature(tempIon, 0, true);
  }
  // Null is allowed: hull, shield and boost are already up to date by now, and only the weapons
  // need the ship.
  if (!ship || !ship->weapons) return;
  const auto first = [&](eFireButtonType button) { return ship->weapons->GetFirstCannon(button, backCannonsMode); };
  ShowWeapon(first(eFireButtonType::plasma), tempPlasma, firePlasma, onPlaneChange);
  ShowWeapon(first(eFireButtonType::ion), tempIon, fireIon, onPlaneChange);
}

void PlaneSteering::ShowLostShip() {
  using enum eUIMissionItem;
  UI_Mission::UpdateTemperature(HP_bar, 1, false);
  UI_Mission::UpdateTemperature(shield_bar, 0, false);
  UI_Mission::UpdateTemperature(tempBoost, 1, true);  // it is hidden while the engine is cold
}

void PlaneSteering::UpdateUIStatic(const PlaneBody* ship, bool onPlaneChange) {
  if (instance) instance->UpdateUI(ship, onPlaneChange);
}

void PlaneSteering::UpdateAmmoTexts() {
  const PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  // `OnCreate` sets the display mode before it sets `instance`, so a first call may end here.
  // `BeginFlight` fills in the counts later.
  if (!instance || !ship) return;
  ShowAmmo(*ship, false, backCannonsMode);
  ShowAmmo(*ship, true, backCannonsMode);
  RefreshTextTransparency();
}

void PlaneSteering::UpdateAmmoTextsStatic() {
  if (instance) instance->UpdateAmmoTexts();
}

// A launch sets the counter to 2. The same late step shows the old number and leaves 1; the next
// one, when the shot has been made, shows the new number and leaves 0. With a single refresh the
// display would lag one shot behind.
void PlaneSteering::UpdateCounters(const PlaneBody& ship) {
  if (updateRocketAmmoCount > 0) {
    --updateRocketAmmoCount;
    ShowAmmo(ship, true, backCannonsMode);
  }
  if (updateGunAmmoCount > 0) {
    --updateGunAmmoCount;
    ShowAmmo(ship, false, backCannonsMode);
  }
}

void PlaneSteering::RefreshTextTransparency() {
  UI_Mission::SetTextColor(Color().WithAlpha(MUI_data::GetFloat(eSlider::UItransparency)));
}

// --- The cursor of desktop builds.

void PlaneSteering::UpdateLockedMouse() {
  // The mouse is held in the window only while it steers and time runs, so any pause lets it out.
  // As time scale, focus and mapping all count, each of their changes has to lead here.
  if ((Platform::winStandalone || Platform::linuxStandalone) && !Platform::editor)
    Cursor::SetConfined(ControllerInput::HaveAttachedMouseWithMappedFlySteering() && Time::Scale() != 0);
  UpdateCursorVisible();
}

void PlaneSteering::UpdateCursorVisible() {
  if (!Platform::PC || Platform::editor) return;
  const bool isFlying = Time::Scale() != 0 && ingameUI && ingameUI->IsActiveInHierarchy();
  // A hidden display normally brings the cursor back, but not under `HiddenUIWindow`, where the
  // flight goes on. A dialogue or the player's setting shows it in any case.
  const bool isWanted =
      (!isFlying && !HiddenUIWindow::IsVisible()) || Dialogue::IsVisible() || MUI_data::Get(eCheck::showCursor);
  // The last state is remembered because this runs in each late frame, and the system is to be
  // called only on a change.
  if (isWanted != std::exchange(cursorVisible, isWanted)) Cursor::SetVisible(isWanted);
}

// It needs no instance, so it can also be called when no steering object is left.
void PlaneSteering::ReleaseCursor() {
  if (!Platform::mobile && !Platform::console && !Platform::editor) Cursor::SetConfined(false);
  if (Platform::PC) Cursor::SetVisible(true);
}

// --- Pauses.

// A flight may begin while the player is away. Only the way to another scene is not held up.
void PlaneSteering::WatchPresence() const {
  PauseManager::SetPlayerAway((!engine::App::HasFocus() || isOverlayOpen) && !MUI_click_LoadScene_Fade::IsLoading());
}

void PlaneSteering::OnFocus(bool gained) {
  WatchPresence();
  if (gained) UpdateLockedMouse();
}

void PlaneSteering::OnBackground(bool into) {
  if (!into) UpdateLockedMouse();
}

void PlaneSteering::OnSteamOverlayActivated(bool pause) {
  // Set first, since `WatchPresence` reads it. It also keeps `WatchPause` from levelling a dive
  // while the overlay is open.
  isOverlayOpen = pause;
  WatchPresence();
}

void PlaneSteering::OnDestroy() {
  // The player's absence is kept in `PauseManager`, which outlasts this object. Left set, it would
  // have no late frame here to take it back.
  PauseManager::SetPlayerAway(false);
  ReleaseCursor();
}

void PlaneSteering::OnTestModePause() {
  // Read once beforehand: the next call changes the scale, and the camera's offset must follow the
  // same decision.
  const bool pause = Time::Scale() > 0;
  PauseManager::SetTimeScale(pause ? 0 : 1);
  if (TestingHelper::instance) TestingHelper::instance->SetEditCameraOffset(pause);
}

}  // namespace game
