/*
 * Builds the whole map screen once, hidden, and then switches it between the star system and the
 * galaxy. Create cuts the screen into areas and hands them to the Build methods, which keep
 * references to what is shown or hidden later. ShowGalaxy does the switching for the buttons, for
 * Back and for OnEnable, so the map opens with the system each time. While the map is enabled the
 * cameras of the scene behind it are off, and OnDisable turns them on again.
 */
#include "universe/screens/StarMap.h"

#include "core/flow/PauseWhenActive.h"
#include "core/services/Trl.h"
#include "economy/screens/base/BuildHangar.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "flight/pilot/PlaneCamera.h"
#include "graphics/Camera.h"
#include "mission/dialogue/ScreenCurtain.h"
#include "physics/BoxCollider.h"
#include "quests/screens/QuestMapPath.h"
#include "scenery/light/ColorSetup.h"
#include "state/player/Player.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/common/Show.h"
#include "ui/game/Message.h"
#include "ui/scrolling/MUI_Scroll.h"
#include "ui/text/MUI_setup_LineBreak.h"
#include "ui/visibility/MUI_HideObjectsWhenVisible.h"
#include "universe/galaxy/MapText.h"
#include "universe/galaxy/SpaceMap.h"
#include "universe/galaxy/StarSystem.h"
#include "universe/screens/FleetInitializer.h"
#include "universe/screens/FleetMapPath.h"
#include "universe/screens/FleetWindow.h"
#include "universe/screens/FlightSettingsWindow.h"
#include "universe/screens/GalaxyMap.h"
#include "universe/screens/JumpLocationsInitializer.h"
#include "universe/screens/MapLayout.h"
#include "universe/screens/MapShapes.h"
#include "universe/screens/MapViews.h"
#include "universe/screens/PlayerMapPath.h"
#include "universe/screens/RestoreMapScroll.h"
#include "universe/screens/SpaceMapInitializer.h"
#include "universe/screens/SpaceMapPlayerIcon.h"
#include "universe/screens/ZoomGalaxy.h"
#include "universe/screens/ZoomMap.h"

namespace game {
namespace {

constexpr float kWindowWidth = 4.65f, kNarrowWindow = 4.3f, kNarrowScreen = 14, kJumpWindowHeight = 3.8f,
                kBetweenWindows = 0.16f;
constexpr float kHeader = 0.95f;
constexpr float kBesideBack = 0.55f;  // a key cap under the button is wider than it
constexpr float kPlayerZoom = 3;
constexpr Vec2 kUnderButtons{4.15f, 0.55f};  // of the map's room, at its lower left

// The map hides it wholly.
void DrawSceneBehind(bool drawn) {
  // Either the flight's camera or the hangar's picture may be missing, so each is looked up and
  // tested by itself.
  if (Camera* camera = PlaneCamera::t ? PlaneCamera::t->Get<Camera>() : nullptr) camera->SetEnabled(drawn);
  // Its last picture would lie over the galaxy.
  if (!ColorSetup::instance) return;
  if (ColorSetup::instance->quad) ColorSetup::instance->quad->Get<Renderer>()->SetEnabled(drawn);
  const ColorSetup& picture = *ColorSetup::instance;
  for (const Ref<Camera>& camera : {picture.cam, picture.cam2, picture.cam3})  // the hangar's three
    if (camera) camera->SetEnabled(drawn);
}

// Two rings around the place.
SceneObject& PlayerSign(SceneObject& parent, float depth) {
  SceneObject& sign = MapNode(parent, "Player", {0, 0, depth});
  MapShapes::Icon(sign, "map/selected", Vec3(0), 1.05f, Theme::Get().colours.text);
  return sign;
}

}  // namespace

BEHAVIOUR_TABLE(StarMap) {
  table.Operation<&StarMap::Show>("Show");
  table.Operation<&StarMap::Hide>("Hide");
}

StarMap& StarMap::Create(Camera& camera) {
  Area screen = Build::Screen(camera, "Star map");
  SceneObject& object = screen.Object();
  // The object is switched off before the map is added, so nothing is shown while its parts are
  // still being built.
  object.SetActive(false);
  StarMap& map = object.Add<StarMap>();
  object.Add<PauseWhenActive>();
  object.Get<ControllerSelectionWindow>()->spaceMap = true;

  Area free = screen.On(Build::Spot(screen, "Controls"));
  // The windows are cut from the right first, and the system and the header share what is left. A
  // free width of 13 is below 14 and gives windows of 4.3 instead of 4.65.
  const Area windows = free.Right(free.Width() < kNarrowScreen ? kNarrowWindow : kWindowWidth);
  // The order matters: BuildSystem sets zoom, and through BuildSigns also jumpPos and selection,
  // all of which BuildWindows passes on. BuildHeader cuts pieces from the free area, so the system
  // has to be measured before it.
  map.BuildSystem(free);
  map.BuildWindows(windows);
  map.BuildHeader(free);
  map.BuildGalaxy();
  return map;
}

void StarMap::BuildSystem(const Area& place) {
  // The field is lower than the place and shifted down to leave room for the header. With a height
  // of 10 it is 8.55 high, ending 1.025 below the top and 0.425 above the bottom.
  const Area field(place.Object(), place.Size() - Vec2(0.2f, kHeader + 0.5f), place.Center() - Vec2(0, 0.3f));
  // ShowGalaxy arranges the layout for this same size, and the gamepad's window gets it too, so
  // all three agree on what is seen.
  room = field.Size();
  Object().Get<ControllerSelectionWindow>()->mapRoom = room;
  const SystemView built(Object(), field);
  built.view.SetTag(ScreenCurtain::kScenery);
  built.sky.Add<BoxCollider>().SetSize({1, 1, 0});  // what lies behind cannot be touched
  system = built.view;
  scroll = built.content.Add<RestoreMapScroll>();
  zoom = built.zoom;

  SceneObject& map = zoom->Object();
  map.Add<SpaceMapInitializer>();
  map.Add<JumpLocationsInitializer>();
  map.Add<FleetInitializer>();
  BuildSigns(map);
}

void StarMap::BuildSigns(SceneObject& map) {
  const Color accent = Theme::Get().colours.accent;
  SceneObject& signs = MapNode(map, "Signs");
  SceneObject& player = PlayerSign(signs, 0.35f);
  MapShapes::Icon(player, "map/player", {0, -0.72f, 0}, 0.3f, Theme::Get().colours.text);
  player.Add<SpaceMapPlayerIcon>();
  // This node and "Job" get no picture here. They are the ends to which the paths below lead.
  SceneObject& objective = MapNode(signs, "Objective");
  SceneObject& selected = MapNode(signs, "Selection", {0, 0, 0.31f});
  SceneObject& job = MapNode(signs, "Job");
  MapShapes::Brackets(selected, 0.86f, Theme::Get().colours.text);
  SceneObject& meeting = MapNode(signs, "Meeting", {0, 0, 0.3f});
  MapShapes::Brackets(meeting, 0.86f, accent);
  // The signs are two levels below the map, where ZoomMap looks for the tag. What hangs on them,
  // such as the player's icon, keeps its size along with them.
  for (SceneObject* sign : signs.Children()) sign->SetTag(ZoomMap::kSign);
  selected.SetActive(false);
  // BuildWindows hands both nodes to the windows, which is why the signs are built first.
  selection = selected;
  jumpPos = meeting;

  MapPath& toObjective = MapShapes::Path(map, "To objective", Theme::Get().colours.text.WithAlpha(0.5f), false);
  auto& objectivePath = toObjective.Object().Add<FleetMapPath>();
  objectivePath.start = player;
  objectivePath.destination = objective;
  auto& jobPath = MapShapes::Path(map, "To job", Theme::Get().colours.hot, false).Object().Add<QuestMapPath>();
  jobPath.start = player;
  jobPath.destination = job;
  // All three paths begin at the player's sign. This one ends at the node that the jump window
  // also holds as jumpPos.
  auto& route = MapShapes::Path(map, "Route", accent, true).Object().Add<PlayerMapPath>();
  route.start = player;
  route.destination = meeting;
}

void StarMap::BuildWindows(const Area& area) {
  windows = Build::Spot(area, "Windows");
  Area rest(*windows, area.Size());
  // The jump window takes the lower part with a gap above it, and the fleet's window gets the
  // rest: a height of 9 leaves 5.04.
  const Area below = rest.Bottom(kJumpWindowHeight, kBetweenWindows);
  SceneObject& jump = Build::Spot(below, "Jump");
  auto& jumpWindow = jump.Add<FlightSettingsWindow>();
  jumpWindow.BuildIn(Area(jump, below.Size()));
  jumpWindow.jumpPos = jumpPos;
  jump.SetActive(false);

  SceneObject& fleet = Build::Spot(rest, "Fleet");
  auto& window = fleet.Add<FleetWindow>();
  window.size = rest.Size();
  window.jumpWindow = jumpWindow;
  window.selection = selection;
  SceneObject& help = Build::Panel(rest.At({0, 1}, {rest.Width(), 1.3f}), FrameLook::hint).Object();
  const Area words(help, {rest.Width() - 0.6f, 1.1f});
  helpText = Build::Label(words, "", {Letters::row});
  helpText->Object().Add<MUI_setup_LineBreak>().wantedWidth = words.Width();
  // The help lies at the top of the fleet window's own area, so it has to give way while that
  // window is visible.
  fleet.Add<MUI_HideObjectsWhenVisible>().objects = {help};
  fleet.SetActive(false);
  fleetWindow = window;
  // The two initializers were added with the system, before this window existed, so they learn of
  // it only here.
  zoom->Object().Get<JumpLocationsInitializer>()->fleetWindow = window;
  zoom->Object().Get<FleetInitializer>()->fleetWindow = window;
}

void StarMap::BuildHeader(Area& area) {
  Area top = area.Top(kHeader);
  auto& back = Build::IconButton(top.Left(kHeader, kBesideBack), "window/back", {this, &StarMap::Back});
  back.Object().Add<MUI_backButton>();
  back.Object().Add<ControllerSelectable>().iconLocation = ControllerSelectable::eIconLocation::Bottom;
  // The button's action keeps its own copy of this reference, as the local one ends with the
  // method.
  const Ref<SceneObject> parked = BuildParkedShips(Area(Object(), area.Size()));
  toParkedShips =
      Build::IconButton(top.Right(kHeader), "hud/ships", {this, [parked] { game::Show(parked, true); }}).Object();
  toParkedShips->Add<ControllerSelectable>().action = eAction::UI_Action_Context3;
  // The back button and the ships button are already cut off at the sides. This takes the lower 46
  // percent of what is left, and the title gets the remainder.
  Area below = top.Bottom(top.Height() * 0.46f, 0);
  title = Build::Label(top, "", {Letters::title, Tone::text, true, Build::kLeft, true});
  const Writing values{Letters::row, Tone::second, false, Build::kLeft, true};
  auto& day = Object().Add<MapText>();
  day.text = Build::Label(below.Left(2.9f, 0.3f), "", values);
  // Two MapText components sit on the same object, and the score flag tells the second from the
  // first.
  auto& score = Object().Add<MapText>();
  score.text = Build::Label(below, "", values);
  score.score = true;

  Area bottom = area.Bottom(0.96f);
  // Both toggles lie on this one spot and answer to the same gamepad action. That works because
  // ShowGalaxy leaves just one of them active.
  const Area first = bottom.Left(3.1f);
  toGalaxy =
      Build::Button(first, {.text = "tUI_Galaxy", .icon = "map/galaxy"}, {this, &StarMap::ToggleGalaxy}).Object();
  toSystem =
      Build::Button(first, {.text = "tUI_StarSystem", .icon = "map/star"}, {this, &StarMap::ToggleGalaxy}).Object();
  for (const Ref<SceneObject>& toggle : {toGalaxy, toSystem})
    toggle->Add<ControllerSelectable>().action = eAction::UI_Action_Context2;
  Build::IconButton(bottom.Left(0.96f), "map/center", {this, &StarMap::ShowPlayer});
  const Area place = bottom.Left(5.4f).Moved({0.15f, 0});
  galaxyInfo = Build::Spot(place, "About the lines");
  Area info(*galaxyInfo, place.Size());
  // The icon takes the colour of the links, so that the text beside it explains the lines on the
  // map.
  Build::Icon(info.Left(0.42f, 0.18f), "map/wormhole").SetMaterial(Theme::IconMaterial(GalaxyView::kLinkColour));
  Build::Paragraph(info.Inside({0, 0.06f}), "tUI_GalaxyInfo", {.size = Letters::label, .overScene = true});
}

void StarMap::BuildGalaxy() {
  const GalaxyView built;
  galaxy = built.view;
  galaxyScroll = built.scroll;
  SceneObject& player = PlayerSign(built.stars->Object(), 0);
  // In the system this icon is below the rings, here it is above them. The half turn keeps the
  // same side of it towards the place.
  MapShapes::Icon(player, "map/player", {0, 0.8f, 0}, 0.3f, Theme::Get().colours.text)
      .Place()
      .SetLocalEuler({0, 0, 180});
  built.stars->playerPos = player;
}

void StarMap::OnEnable() {
  DrawSceneBehind(false);
  if (Message::inst) game::Show(Message::inst->mapTutorial, false);  // the player has found the map
  const bool canJump = !Player::IsInBase();  // jumps begin in flight, after all that undocking asks
  if (fleetWindow) fleetWindow->showJumpButton = canJump;
  Write(helpText, Trl::Get(canJump ? "tUI_MapHelp" : "tUI_MapHelpDocked"));
  // However the map was left, it opens with the system.
  ShowGalaxy(false);
}

void StarMap::OnDisable() {
  DrawSceneBehind(true);
  if (fleetWindow) fleetWindow->Hide();
  if (galaxy) galaxy->SetActive(false);
}

void StarMap::Back() {
  // The first step back only leaves the galaxy; the next one closes the map.
  if (galaxy && galaxy->IsActive()) return ShowGalaxy(false);
  Hide();
}

void StarMap::ToggleGalaxy() {
  ShowGalaxy(galaxy && !galaxy->IsActive());
}

void StarMap::ShowGalaxy(bool isGalaxy) {
  if (!system || !galaxy) return;
  // The fleet's window is hidden in both directions, so no choice made in the system outlasts the
  // switch.
  if (fleetWindow) fleetWindow->Hide();
  galaxy->SetActive(isGalaxy);
  if (isGalaxy) galaxyScroll->galaxyZoom->ShowAll();
  game::Show(galaxyInfo, isGalaxy);
  auto& navigation = *Object().Get<ControllerSelectionWindow>();
  navigation.spaceGalaxyMap = isGalaxy;
  // Only the galaxy has an area of its own for the gamepad; the system clears it again.
  navigation.mapArea = isGalaxy ? galaxy->GetBelow<MUI_Scroll>(engine::Search::all) : nullptr;
  if (isGalaxy) navigation.SetDefaultFirstSelected(toSystem.Get());
  if (!isGalaxy) MapLayout::Arrange(room, kUnderButtons);  // all that appears with the system takes its place anew
  // When this turns the system on again, the planets and the player's sign ask MapLayout for their
  // places in OnEnable, so Arrange has to come before it.
  system->SetActive(!isGalaxy);
  if (windows) windows->SetActive(!isGalaxy);
  game::Show(toParkedShips, !isGalaxy && !Player::GetDockedShips().empty());  // stars have that corner in the galaxy
  if (toGalaxy) toGalaxy->SetActive(!isGalaxy);
  if (toSystem) toSystem->SetActive(isGalaxy);
  const StarSystemPtr ss = SpaceMap::GetCurrentStarSystem();
  // Without a current system the title is left empty.
  if (title) title->text = isGalaxy ? Trl::Get("tUI_Galaxy") : ss ? ss->GetMyName() : "";
}

void StarMap::ShowPlayer() {
  if (galaxy && galaxy->IsActive()) {
    galaxyScroll->Scroll();
  } else if (zoom && scroll) {
    // Process adds half of what it is given, hence the factor 2: from a zoom of 1.5 it gets 3, and
    // 1.5 + 3 * 0.5 is 3. Scrolling comes after it, since the zoom also changes how far the map
    // can be scrolled.
    zoom->Process((kPlayerZoom - zoom->GetZoom()) * 2);
    scroll->Scroll();
  }
}

}  // namespace game
