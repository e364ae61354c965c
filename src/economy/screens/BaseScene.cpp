#include "economy/screens/BaseScene.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/screens/BaseMenu.h"
#include "core/screens/BaseWindow.h"
#include "core/screens/GameSummary.h"
#include "core/screens/SceneFrame.h"
#include "core/screens/settings/SettingsScreen.h"
#include "core/services/Trl.h"
#include "core/touch/BaseCamera.h"
#include "economy/hangar/PlayerShipsInBase.h"
#include "economy/hangar/RefuelAll.h"
#include "economy/screens/CashCounter.h"
#include "economy/screens/UnockButton.h"
#include "graphics/Camera.h"
#include "graphics/Text3D.h"
#include "mission/sound/Radio.h"
#include "quests/screens/QuestLogWindow.h"
#include "scenery/light/ColorSetup.h"
#include "scenery/light/GraphicQuality.h"
#include "scenery/space/SpaceBackdrop.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/visibility/MUI_HideObjectsWhenVisible.h"
#include "universe/docking/IsDocked.h"
#include "universe/screens/StarMap.h"
#include "universe/travel/BuildTravel.h"

namespace game {
namespace {

constexpr float kButtonsWidth = 4;

// The camera turns round the place where the ship stands.
Camera& BuildCamera() {
  SceneObject& pivot = SceneObject::Create("Camera pivot");
  pivot.Place().SetLocalEuler({12, 150, 0});
  BaseCamera& base = pivot.Add<BaseCamera>();
  Camera& camera = BuildSceneCamera(&pivot);
  camera.Place().SetLocalPosition({0, 0, -20});
  base.cam = camera.Object();
  return camera;
}

void BuildShip(Area screen, PlayerShipsInBase& ships) {
  const float betweenPanels = screen.Width() - 2 * (kButtonsWidth + 0.2f);
  Area place = screen.At({0, -1}, {std::min(5.4f, betweenPanels), 1.6f});
  const Writing middle{Letters::title, Tone::text, true, Build::kMiddle, true};
  ships.tm = Build::Label(place.Top(0.5f, 0.1f), "", middle);
  Build::IconButton(place.Left(0.96f), "window/previous", {ships, "ShowPrewPlane"});
  Build::IconButton(place.Right(0.96f), "window/next", {ships, "ShowNextPlane"});
  ships.tmState = Build::Label(place, "", {Letters::label, Tone::second, false, Build::kMiddle, true});
}

void BuildRefuelButton(const Area& place) {
  SceneObject& button = Build::Button(place, {"tUI_Refuel", "base/refuel"}, {}).Object();
  button.Add<RefuelAll>().price = Build::Badge(Area(button, place.Size()), "999 " + Trl::credits_letter());
}

void BuildMenu(Area screen, SceneObject& settings, StarMap& map) {
  auto& menu = screen.Object().Add<BaseMenu>();
  menu.menuWindow = screen.Object();
  Area left = Build::Panel(screen.At({-1, 1}, {5.2f, 4.6f}));
  Build::Label(left.Top(0.5f, 0.1f), "", {Letters::title, Tone::text, true}).Object().Add<GameSummary>().withCampaign =
      false;
  Build::Rule(left.Top(0.02f, 0.2f));
  Text3D& tasks = Build::Paragraph(left, "");
  tasks.Object().Add<QuestLogWindow>().tm = tasks;

  Area corner = screen.At({1, 1}, {kButtonsWidth, 4.2f});
  Build::Credits(corner.Top(0.5f, 0.2f), "").Object().Add<CashCounter>();
  Build::Button(corner.Top(0.96f), {"tUI_StarMap", "hud/map"}, {&map, &StarMap::Show});
  Build::Button(corner.Top(0.96f), {"tUI_Settings", "window/settings"},
                {&menu, SwitchScreens(screen.Object(), settings)});
  Build::Button(corner.Top(0.96f), {"tUI_MainMenu", "hud/menu"}, {&menu, MUI_click_LoadScene_Fade::LeaveToMenu});
  Area departure = screen.At({1, -1}, {kButtonsWidth, 2.44f});
  BuildRefuelButton(departure.Top(0.96f));
  Build::MainButton(departure.Bottom(1.28f), {"tUI_Undock", "base/undock"}, {}).Object().Add<UnockButton>();
}

}  // namespace

void BuildBaseScene() {
  Camera& camera = BeginScene(eMusic::menu);
  SceneObject::Create("Hangar").Add<IsDocked>();
  BuildTravelInBase();
  SceneObject::Create("Radio").Add<Radio>();
  Camera& sceneCamera = BuildCamera();
  BuildSpaceBackdrop({.view = SpaceBackdropOptions::View::base, .camera = &sceneCamera});
  ColorSetup::Create(sceneCamera, camera).Object().Add<GraphicQuality>();
  auto& ships = SceneObject::Create("Ships").Add<PlayerShipsInBase>();
  ships.hangarPos = SceneObject::Create("Stand");

  const Area menu = Build::Screen(camera, "Base");
  const Area settings = Build::Screen(camera, "Settings");
  StarMap& map = StarMap::Create(camera);
  map.Object().Add<BaseWindow>();
  map.Object().Add<MUI_HideObjectsWhenVisible>().objects = {menu.Object()};
  BuildMenu(menu, settings.Object(), map);
  BuildShip(menu, ships);
  BuildSettings(settings, SettingsPlace::base, {.close = SwitchScreens(settings.Object(), menu.Object())});
  settings.Object().Add<BaseWindow>();
  settings.Object().SetActive(false);
  EndScene(camera);
}

}  // namespace game
