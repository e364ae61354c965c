/*
 * Puts the flight scene together and wires its parts to each other; the parts themselves are built
 * elsewhere. BuildMissionScene makes the control objects first, then the world, then the display,
 * and at the end the windows, which need both the mission and the display. BuildFlightDisplay
 * returns a FlightDisplay with areas and buttons, and the small builders fill or decorate these.
 * What is needed again later is handed over as a reference: the mission gets the objectives' text,
 * the window for the hidden display and the failure controls, and the display's steering gets the
 * map, the help, the menu and the lost-pad message.
 */
#include "mission/screens/MissionScene.h"

#include "combat/targeting/ButtonMarks.h"
#include "combat/targeting/Radar.h"
#include "combat/targeting/RadarArrows.h"
#include "core/flow/PauseManager.h"
#include "core/screens/SceneFrame.h"
#include "flight/hud/BuildFlight.h"
#include "flight/pad/PadSign.h"
#include "flight/pilot/PlaneSteering.h"
#include "flight/screens/ControlsHelpWindow.h"
#include "graphics/MeshRenderer.h"
#include "graphics/Text3D.h"
#include "mission/control/Mission.h"
#include "mission/control/MissionGenerator.h"
#include "mission/control/ShowAutoDockButton.h"
#include "mission/effects/FlightWarmUp.h"
#include "mission/hud/HiddenUIWindow.h"
#include "mission/screens/BuildArranging.h"
#include "mission/screens/FlightMenus.h"
#include "mission/screens/GoalMark.h"
#include "mission/sound/Radio.h"
#include "mission/sound/Subtitles.h"
#include "quests/jobs/Quest.h"
#include "scenery/behaviours/moving/Speed.h"
#include "scenery/behaviours/presenting/ButtonsAlpha.h"
#include "scenery/behaviours/presenting/MusicMixer.h"
#include "scenery/light/ColorSetup.h"
#include "scenery/light/GraphicQuality.h"
#include "ui/builders/BuildParts.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/game/Message.h"
#include "ui/visibility/MUI_HideObjectsWhenVisible.h"
#include "ui/visibility/UI_Transparency.h"
#include "universe/docking/DockToBase_Button.h"
#include "universe/screens/PulsateMapButton.h"
#include "universe/screens/StarMap.h"
#include "universe/travel/BuildTravel.h"

namespace game {
namespace {

// Side of a button on the display, in the units of the areas; the flash of the map button and the
// testers' buttons are sized by it.
constexpr float kDisplayButton = 1;

void BuildWorld(Camera& uiCamera) {
  ColorSetup::Create(BuildChaseCamera(), uiCamera);
  SceneObject& settings = SceneObject::Create("Presentation");
  settings.Add<GraphicQuality>();
  settings.Add<FlightWarmUp>();
  settings.Add<UI_Transparency>();
  settings.Add<ButtonsAlpha>();
  settings.Add<MusicMixer>();
  Speed::Create();
  Radar::Create();
  SceneObject::Create("Radio").Add<Radio>();
}

// The returned text starts empty and goes to the mission. Whoever changes it need not care about
// plate and stroke, because GoalMark compares the text's size in each late frame and rescales
// both.
Text3D& BuildObjectives(Area place) {
  // The margin is that of one side. GoalMark adds 0.3 to the height of the text, which is twice
  // 0.15, so the two numbers have to change together.
  constexpr float kStroke = 0.055f, kMargin = 0.15f;
  auto& mark = place.Object().Add<GoalMark>();
  mark.plate = Build::Spot(place.At({-1, 1}, Vec2(0)).Moved({-kMargin, kMargin}), "Plate");
  // One unit square, with its centre half a unit to the right and down: the upper left corner lies
  // on the spot, and scaling the spot makes the plate grow only to the right and downwards.
  Build::Frame(Area(*mark.plate, Vec2(1), {0.5f, -0.5f}), FrameKind::chip)
      .SetMaterial(Theme::PlainMaterial(Theme::Get().colours.outline));
  mark.plate->Place().Move({0, 0, -parts::kControlDepth});  // behind the text
  mark.stroke = Build::Spot(place.Left(kStroke, 0.2f).At({0, 1}, Vec2(0)), "Stroke");
  // Centred half a unit below its spot, so that a scale of 3 in y makes it reach three units down
  // from the same top, while its width stays.
  Build::Frame(Area(*mark.stroke, {kStroke, 1}, {0, -0.5f}), FrameKind::chip)
      .SetMaterial(Theme::PlainMaterial(Build::ColourOf(Tone::accent)));
  // Takes what the stroke's strip has left of the area, so it has to come after the call of Left.
  mark.text = Build::Paragraph(place, "", {.overScene = true});
  return *mark.text;
}

// Its behaviour stands outside of the display, so that a line ends in time while that is hidden.
void BuildSubtitles(const Area& place) {
  SceneObject& bar = Build::Spot(place, "Radio line");
  Area line = place.On(bar);
  Build::Frame(line, FrameKind::button);
  line = line.Inside({0.22f, 0.05f});
  Build::Icon(line.Left(0.5f, 0.18f), "hud/radio", Tone::information);
  Text3D& name = Build::Label(line.Top(0.3f, 0), "", {Letters::label, Tone::information});
  Text3D& text = Build::Note(line, "", {place.Width() < 6 ? Letters::label : Letters::row});
  text.format.lineSpacing = 0.8f;  // two lines are larger for it
  bar.SetActive(false);
  auto& subtitles = SceneObject::Create("Subtitles").Add<Subtitles>();
  subtitles.subtitles[0] = text;
  subtitles.name = name;
  subtitles.nameHeight = name.Place().LocalPosition().y;
  subtitles.bar = bar;
}

// The button is watched once no enemy is left and docking is not forbidden.
void BuildDocking(SceneObject& button) {
  // The references form a chain: DockToBase_Button holds this inactive watcher as its button, and
  // the watcher's ShowAutoDockButton holds the button that is really seen.
  SceneObject& watcher = SceneObject::CreateInactive("Hangar watcher");
  watcher.Add<ShowAutoDockButton>().button = button;
  auto& docking = SceneObject::Create("Docking").Add<DockToBase_Button>();
  docking.button = watcher;
  docking.loadSceneButton = button;
}

// The button flashes while a fleet waits on the map, and the story can point at it.
void BuildMapHints(SceneObject& button, Message& bubble) {
  const Area place(button, Vec2(kDisplayButton));
  SceneObject& flash = Build::Frame(place, FrameKind::button, FrameLook::selected).Object();
  flash.Place().SetLocalPosition({0, 0, parts::kIconDepth / 2});  // behind the icon
  PadSign& sign = PadSign::Create(place.At({0, -1}, {1.7f, 0}), eAction::Map);
  sign.hidesFromFingers = true;
  flash.Add<PulsateMapButton>().padSign = sign.Object();

  // Below the power buttons and the one that docks.
  Area hint = Build::Panel(Area(button, {4.3f, 1}, {-0.5f, -3.15f}), FrameLook::hint).Inside({-0.1f, -0.22f});
  PadSign::Create(hint.At({-1, 0}, {1.7f, 0}).Moved({-1.75f, 0}), eAction::Map).hidesFromFingers = true;
  Build::Icon(hint.Left(0.48f), "hud/map");
  Build::Paragraph(hint, "tTutorial_Map", {.size = Letters::label});
  hint.Object().SetActive(false);
  bubble.mapTutorial = hint.Object();
}

void BuildTesterButtons(const Area& screen, Mission& mission) {
  // The width of 2.2 holds two buttons of width 1 and leaves 0.2 over.
  const Area place = screen.At({-1, 0}, {2.2f, kDisplayButton});
  Area row = place.On(Build::Spot(place, "For testers"));
  SceneObject& holder = SceneObject::CreateInactive("Pause");
  auto& pause = holder.Add<PauseManager>();
  Build::IconButton(row.Left(kDisplayButton), "hud/pause", {&pause, &PauseManager::DevPauseUnPause});
  Build::IconButton(row.Left(kDisplayButton), "hud/weapon", {&mission, &Mission::OnClickTestKillAllEnemies});
  pause.devPauseButton = row.Object();
  // The holder was created inactive and is switched on only here, so that PauseManager already has
  // its devPauseButton when it comes to life.
  holder.SetActive(true);
}

// The windows refer to each other, which sets the order: the menu's screen is made empty, the help
// and the hidden-display window follow, and BuildMenu fills the screen only when everything it
// links to exists.
void BuildWindows(Camera& camera, const FlightDisplay& display, Mission& mission) {
  const FlightMenus menus(camera, display.screen.Object());
  SceneObject& arranging = BuildArranging(camera, display.movable);  // before hints are hung on the buttons
  // Not Message::inst: that is set only once the display is shown.
  Message& bubble = *display.screen.Object().GetBelow<Message>(engine::Search::all);
  arranging.Add<MUI_HideObjectsWhenVisible>().objects = {bubble.Object()};
  StarMap& map = StarMap::Create(camera);
  menus.Interrupts(map.Object());
  BuildMapHints(display.mapButton, bubble);
  display.steering.map = map.Object();

  const Area menu = menus.NewScreen("Menu");
  ControlsHelpWindow& help = ControlsHelpWindow::Create(camera);
  help.backToSettings = menu.Object();
  display.steering.controlsHelp = help.Object();
  mission.hiddenUIWindow = HiddenUIWindow::Create(camera, {display.screen.Object()}).Object();
  FlightMenus::BuildMenu(menu, {.settings = &menus.BuildSettingsOf(menu.Object()),
                                .controls = &help.Object(),
                                .arranging = &arranging,
                                .hiddenDisplay = mission.hiddenUIWindow.Get()});
  display.steering.menu = menu.Object();
  Build::BackKey(display.screen, {&mission, SwitchScreens(display.screen.Object(), menu.Object())});
  display.steering.pausedMessage = menus.BuildPadLost();

  const FlightMenus::Failure failure = menus.BuildFailure();
  mission.failButton = failure.opener;
  mission.failText = failure.reason;
}

}  // namespace

void BuildMissionScene() {
  Camera& camera = BeginScene(eMusic::ambient);
  SceneObject& control = SceneObject::Create("Mission");
  control.Add<MissionGenerator>();
  auto& mission = control.Add<Mission>();
  BuildTravelInFlight();
  SceneObject::Create("Job").Add<Quest>();
  BuildWorld(camera);

  const FlightDisplay display = BuildFlightDisplay(camera);
  RadarArrows::Create(display.screen, display.movable, display.sticks);
  ButtonMarks::Create(display.screen, display.movable);
  mission.goalText = BuildObjectives(display.objectives);
  BuildSubtitles(display.subtitles);
  BuildDocking(display.dockButton);
  BuildTesterButtons(display.screen, mission);
  BuildWindows(camera, display, mission);
  EndScene(camera, DialogueForm::low);
}

}  // namespace game
