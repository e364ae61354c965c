/*
 * Gives testers their shortcuts: killing enemies, servicing ships, wiping saves, hiding parts of
 * the picture and taking screenshots. One instance lives across scenes and holds the flags and
 * lists by which a switch is undone. The screenshot run builds on the hiding methods: it steps
 * through the test resolutions, takes pictures with and without the interface, and then puts back
 * the state noted at its start.
 */
#include "core/testers/TestingHelper.h"

#include "app/App.h"
#include "combat/hulls/EnergyShieldGenerator.h"
#include "combat/hulls/HullManager.h"
#include "combat/weapons/Weapons.h"
#include "core/flow/PauseManager.h"
#include "core/services/DevLog.h"
#include "core/services/GameConfig.h"
#include "core/services/Platform.h"
#include "core/services/SceneName.h"
#include "core/services/Trl.h"
#include "data/Files.h"
#include "data/Store.h"
#include "economy/hangar/PlaneShadowHangar.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/PlaneBody.h"
#include "graphics/Camera.h"
#include "graphics/Renderer.h"
#include "graphics/Screen.h"
#include "online/cloud/CloudSave_UserSession.h"
#include "scene/Scenes.h"
#include "scene/Time.h"
#include "scenery/light/ColorSetup.h"
#include "state/player/Player.h"
#include "state/player/PlayerShip.h"
#include "ui/layout/MUI_setup_Scaler.h"
#include "ui/services/MUI_Screen.h"

namespace game {

using engine::Frames;
using engine::SceneObject;
using engine::Screen;

BEHAVIOUR_TABLE(TestingHelper) {
  table.Operation<&TestingHelper::TakeScreenshot>("TakeScreenshot");
  table.Operation<&TestingHelper::NextResolution>("NextResolution");
  table.Operation<&TestingHelper::TakeScreenshotAllRes>("TakeScreenshotAllRes");
}

namespace {

// Labels and rows that depend on conditions follow at once.
void PrepareInterface() {
  // Translate answers this message by translating its label again, which brings a new language
  // onto the screen.
  if (SceneObject* const camera = SceneObject::Find("MUI_Camera")) camera->Broadcast("OnPrepareScreenshot");
}

void SetDisplayFor(bool pc) {
  if (PlaneSteering::instance)
    PlaneSteering::instance->SetUIMode(pc ? PlaneSteering::eUI::PC : PlaneSteering::eUI::mobile, false);
}

void Service(PlayerShip& ship) {
  ship.FinishRepair();
  ship.ReloadAll();
  ship.missingFuel = 0;
}

}  // namespace

// A yes for an account is remembered in wasTesterAccountLoggedIn and so outlasts a logout, while a
// no is worked out afresh at each call.
bool TestingHelper::IsTesterAccountLoggedIn() {
  if (Platform::editor || Platform::testerBuild || wasTesterAccountLoggedIn) return true;
  if (!CloudSave_UserSession::IsLoggedIn()) return false;
  // The accounts are a setting of the installation, not of the game.
  const std::string id = std::to_string(CloudSave_UserSession::logged_account_id);
  const auto testers = GameConfig::GetConfigValues("TesterAccount");
  wasTesterAccountLoggedIn = std::ranges::find(testers, id) != testers.end();
  return wasTesterAccountLoggedIn;
}

void TestingHelper::OnCreate() {
  // A further copy, as a newly loaded scene may bring, removes itself and leaves the first in
  // charge.
  if (instance) return SceneObject::Destroy(&Object());
  instance = this;
  Object().KeepAcrossScenes();
}

void TestingHelper::OnDestroy() {
  // The removed copy comes through here as well and must not clear the entry of the first.
  if (instance == this) instance = nullptr;
}

void TestingHelper::OnQuit() {
  DevLog::Log("Quit");
}

// --- Cheats.

void TestingHelper::KillEnemies() {
  constexpr float kDeadly = 100000;
  for (const engine::Ref<Hull>& hull : HullManager::All())
    if (hull && hull->IsAlive() && hull->party == eParty::enemy) hull->HitNoArmor(kDeadly);
}

void TestingHelper::ReloadAll() {
  if (Player::IsInBase()) {
    for (const PlayerShipPtr& ship : Player::GetShipsInCurrentBase()) Service(*ship);
    PlayerShipsInBase::RefreshPlayerPlane();
    return;
  }
  // In flight the ship's record is not all: hull, shield and weapons belong to the flying plane
  // and are restored there. Planes that are gone, have no player ship or count as jumped out are
  // passed over.
  for (const engine::Ref<PlaneBody>& body : PlayerSquadron::GetPlanes()) {
    const PlayerShipPtr ship = body ? body->GetPlayerPlane() : nullptr;
    if (!ship || PlayerSquadron::IsJumpedOut(body->Object())) continue;
    Service(*ship);
    if (auto* hull = body->Object().Get<Hull>()) hull->RepairHull();
    if (auto* shield = body->Object().Get<EnergyShieldGenerator>()) shield->RepairShield();
    body->weapons->ReloadAll();
  }
  PlaneSteering::UpdateAmmoTextsStatic();
}

void TestingHelper::TestResetAll() {
  engine::Scenes::Load(SceneName::menu);
  // This object is kept across scenes, so the routine goes on while the menu replaces the present
  // scene.
  Run(ResetAll());
}

engine::Routine TestingHelper::ResetAll() {
  DevLog::Log("RESET ALL");
  Player::DeleteAllSaves(true);
  co_await engine::Seconds(0.5);
  Player::DeleteAllSaves(false);
  engine::Store::Plain().DeleteAll();
  engine::Store::Protected().DeleteAll();
  // Writes the emptied stores out before the game quits.
  engine::Store::Flush();
  engine::App::Quit();
}

// --- Hiding things.

void TestingHelper::HideUI(bool hide) {
  if (uiHidden == hide) return;
  uiHidden = hide;
  if (!hide) {
    for (const engine::Ref<SceneObject>& object : std::exchange(hiddenUI, {}))
      if (object) object->SetActive(true);
    return;
  }
  const SceneObject* const camera = SceneObject::Find("MUI_Camera");
  if (!camera) return;
  hiddenUI.clear();
  // Just the children that are active now are noted, so showing the interface again does not
  // switch on those that were off before.
  for (SceneObject* const child : camera->Children())
    if (child->IsActive() && !ColorSetup::IsQuad(*child)) hiddenUI.emplace_back(child);
  for (const engine::Ref<SceneObject>& object : hiddenUI) object->SetActive(false);
}

void TestingHelper::HideObject(Hidden& what, bool hide) {
  if (what.isHidden == hide) return;
  what.isHidden = hide;
  // The reference found at hiding serves for showing again; the name is looked up anew when there
  // is none or its object has gone.
  if (!what.object) what.object = SceneObject::Find(what.name);
  if (what.object) what.object->SetActive(!hide);
}

void TestingHelper::HideAll(bool hide) {
  HideUI(hide);
  HideCrosshair(hide);
  HideCrosshairAim(hide);
  objectsIconsHidden = hide;
}

void TestingHelper::SwitchShowOnlyPlane(bool only, bool shadow) {
  showOnlyPlane = only;
  showOnlyPlaneShadow = shadow;
  // Each call first undoes the last one, so changing the shadow option starts from all renderers
  // that were hidden here being visible again.
  for (const engine::Ref<engine::Renderer>& renderer : std::exchange(onlyPlaneHiddenRenderers, {}))
    if (renderer) renderer->SetEnabled(true);
  constexpr engine::Color kGrey{0.58203125f, 0.58203125f, 0.58203125f, 1};
  const engine::Ref<SceneObject> ship = PlayerShipsInBase::currentShip;
  if (only && !ship) return;
  for (engine::Renderer* const renderer : SceneObject::FindAll<engine::Renderer>()) {
    // Renderers that are already off are not noted, or the undo would switch them on.
    if (!only || !renderer->IsEnabled() || renderer->Object().IsWithin(*ship)) continue;
    if (ColorSetup::IsQuad(renderer->Object()) || (shadow && renderer->Object().Get<PlaneShadowHangar>())) continue;
    renderer->SetEnabled(false);
    onlyPlaneHiddenRenderers.emplace_back(renderer);
  }
  for (engine::Camera* const camera : SceneObject::FindAll<engine::Camera>()) {
    if (camera->orthographic) continue;
    if (only) defCameraColor = camera->background;
    camera->background = only ? kGrey : defCameraColor;
  }
}

// --- Pictures.

void TestingHelper::PrepareScreenShotNum(bool) {
  // TakeScreenshot does not raise the number itself, so the pictures taken up to the next call
  // here share it.
  ++screenNum;
}

// With number 7, German and a window of 1920x1080 outside the test sizes, the name is
// "Screenshot_0007_DE_1920x1080_UI.png", or "Screenshot_0007_1920x1080_NoUI.png" with the
// interface hidden. When only the plane is shown, its object's name is used, so a second picture
// of the same ship gets the same name.
std::string TestingHelper::ScreenshotName() const {
  const SceneObject* const ship = PlayerShipsInBase::planeBody ? &PlayerShipsInBase::planeBody->Object() : nullptr;
  if (showOnlyPlane && ship) return ship->GetName() + ".png";
  const int index = MUI_setup_Scaler::currTestResolutionsIndex;
  const std::string size = index >= 0 ? MUI_setup_Scaler::testResolutions[size_t(index)].screenshotName
                                      : fmt::format("{}x{}", MUI_Screen::width(), MUI_Screen::height());
  const std::string language = uiHidden ? "" : Trl::GetLanguage() + "_";
  return fmt::format("Screenshot_{:04}_{}{}_{}.png", screenNum, language, size, uiHidden ? "NoUI" : "UI");
}

void TestingHelper::TakeScreenshot() {
  Screen::Capture(engine::Files::Data().Path(ScreenshotName()), MUI_setup_Scaler::testResolutionDownscale);
}

void TestingHelper::SetTestResolution(int index) {
  constexpr int kWidest = 3840;
  // On a display narrower than 3840 the window gets half the size and Capture the factor 2: a test
  // size of 2560x1440 runs in a window of 1280x720.
  MUI_setup_Scaler::testResolutionDownscale = Screen::DisplaySize(0).width < kWidest ? 2 : 1;
  MUI_setup_Scaler::currTestResolutionsIndex = index;
  const auto& size = MUI_setup_Scaler::testResolutions[size_t(index)];
  const int factor = MUI_setup_Scaler::testResolutionDownscale;
  Screen::SetMode(size.width / factor, size.height / factor, false);
  SetDisplayFor(size.PC);
}

void TestingHelper::NextResolution() {
  const int count = int(MUI_setup_Scaler::testResolutions.size());
  // Without a test resolution the index is -1, so the first step leads to 0; after the last one it
  // starts over.
  SetTestResolution((MUI_setup_Scaler::currTestResolutionsIndex + 1) % count);
}

// Takes the pictures with the interface first, in the base one for each test language, and then a
// single one without it. The waits let the new language and the refreshed labels reach the screen
// before the capture, and give the capture a frame before the next change.
engine::Routine TestingHelper::TakeBothScreenshots() {
  for (const bool hide : {false, true}) {
    HideAll(hide);
    for (const std::string& language : MUI_setup_Scaler::testScreenshotLanguages) {
      Trl::SetLanguage(language);
      co_await Frames(2);
      PrepareInterface();
      co_await Frames(3);
      TakeScreenshot();
      co_await Frames(1);
      if (hide || !Player::IsInBase()) break;  // one language is enough
    }
  }
}

engine::Routine TestingHelper::TakeScreenshotAllRes() {
  if (PlaneSteering::instance && PlaneSteering::instance->testModePauseButton)
    PlaneSteering::instance->testModePauseButton->SetActive(false);
  // All this is noted before the first picture, because the run overwrites it.
  const bool wasUiHidden = uiHidden, wereIconsHidden = objectsIconsHidden;
  const bool wasCrosshairHidden = crosshair.isHidden, wasAimHidden = crosshairAim.isHidden;
  const int width = MUI_Screen::width(), height = MUI_Screen::height();
  const bool wasFullScreen = Screen::IsFullScreen();
  // Without a PlaneSteering the value does not matter, as SetDisplayFor then does nothing.
  const bool wasForPC = !PlaneSteering::instance || PlaneSteering::instance->GetUIMode() == PlaneSteering::eUI::PC;
  const float timeScale = engine::Time::Scale();
  const std::string language = Trl::GetLanguage();
  // With time standing still, the pictures of all sizes show the same moment. A game that already
  // stands still is left alone here and below, so its pause is not lifted at the end.
  if (timeScale != 0) PauseManager::SetTimeScale(0);

  for (int i = 0; i < int(MUI_setup_Scaler::testResolutions.size()); ++i) {
    SetTestResolution(i);
    const auto& size = MUI_setup_Scaler::testResolutions[size_t(i)];
    engine::Log::Info(fmt::format("Resolution changed to {}x{} {}", size.width, size.height, size.screenshotName));
    co_await Frames(1);
    // The next resolution must not be set while pictures of this one are still being taken, so the
    // loop waits for the routine to end.
    const engine::RoutineHandle pictures = Run(TakeBothScreenshots());
    while (pictures.IsRunning()) co_await Frames(1);
  }

  if (timeScale != 0) PauseManager::SetTimeScale(timeScale);
  // Back to no test resolution: later names carry the true size of the window, and captures are
  // not scaled.
  MUI_setup_Scaler::currTestResolutionsIndex = -1;
  MUI_setup_Scaler::testResolutionDownscale = 1;
  co_await Frames(4);
  Screen::SetMode(width, height, wasFullScreen);
  co_await Frames(2);
  SetDisplayFor(wasForPC);
  HideUI(wasUiHidden);
  HideCrosshair(wasCrosshairHidden);
  HideCrosshairAim(wasAimHidden);
  objectsIconsHidden = wereIconsHidden;
  // Each test language was also stored as the player's choice, so this puts back the stored one
  // together with the texts. The labels follow with PrepareInterface.
  Trl::SetLanguage(language);
  co_await Frames(2);
  PrepareInterface();
}

}  // namespace game
