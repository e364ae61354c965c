#include "mission/screens/MissionScene.h"

#include "core/flow/MUI_click_LoadScene_Fade.h"
#include "core/screens/SceneFrame.h"
#include "core/screens/settings/SettingsScreen.h"
#include "flight/pilot/PlaneSteering.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "mission/screens/FlightStandIn.h"
#include "mission/sound/Radio.h"
#include "scenery/space/SpaceBackdrop.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/visibility/MUI_HideObjectsWhenVisible.h"
#include "universe/screens/StarMap.h"
#include "universe/travel/BuildTravel.h"

namespace game {
namespace {

FlightStandIn& BuildDisplay(Area screen, SceneObject& settings, StarMap& map) {
  auto& flight = screen.Object().Add<FlightStandIn>();
  Area left = Build::Panel(screen.At({-1, 1}, {7.5f, 4.2f}));
  Area title = left.Top(0.5f, 0.15f);
  flight.day = Build::Label(title.Right(2), "", {Letters::row, Tone::accent, false, Build::kRight});
  flight.place = Build::Label(title, "", {Letters::title, Tone::text, true});
  Build::Rule(left.Top(0.02f, 0.2f));
  flight.questLog = Build::Paragraph(left, "");

  Area buttons = screen.At({1, -1}, {4.8f, 5.2f});
  Build::MainButton(buttons.Bottom(1.28f, 0.2f), {"tUI_StarMap", "hud/map"}, {&map, &StarMap::Show});
  flight.dockButton = Build::Button(buttons.Bottom(0.96f), {"tAI_AutoDock", "hud/dock"}, {flight, "Dock"}).Object();
  flight.fightButton = Build::Button(buttons.Bottom(0.96f),
                                     {.text = "Fight", .icon = "hud/weapon", .look = FrameLook::danger, .atLeft = true},
                                     {flight, "Fight"})
                           .Object();

  flight.wormholeButton =
      Build::Button(buttons.Bottom(0.96f), {"tWormhole", "map/wormhole"}, {flight, "Cross"}).Object();

  Area corner = screen.At({1, 1}, {4.8f, 2.04f});
  Build::Button(corner.Top(0.96f), {"tUI_Settings", "window/settings"},
                {&flight, SwitchScreens(screen.Object(), settings)});
  Build::Button(corner.Top(0.96f), {"tUI_MainMenu", "hud/menu"}, {&flight, MUI_click_LoadScene_Fade::LeaveToMenu});
  return flight;
}

}  // namespace

void BuildMissionScene() {
  Camera& camera = BeginScene(eMusic::ambient);
  SceneObject::Create("Steering").Add<PlaneSteering>();
  BuildTravelInFlight();
  SceneObject::Create("Radio").Add<Radio>();
  const SpaceBackdrop space = BuildSpaceBackdrop();
  const Area display = Build::Screen(camera, "Flight");
  const Area settings = Build::Screen(camera, "Settings");
  StarMap& map = StarMap::Create(camera);
  map.Object().Add<MUI_HideObjectsWhenVisible>().objects = {display.Object()};
  BuildDisplay(display, settings.Object(), map).planet = space.planet;
  BuildSettings(settings, SettingsPlace::flight, {.close = SwitchScreens(settings.Object(), display.Object())});
  settings.Object().SetActive(false);
  EndScene(camera);
}

}  // namespace game
