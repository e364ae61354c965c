/*
 * Builds the objects of the map and wires them to one LevelEditorManager. BuildEditorMap() hands
 * the manager its four screens, then adds the header, the system map and the galaxy map's
 * controls, each of which stores in the manager what it has to reach later. The two maps have a
 * layer each, so that one can be hidden without the other, and each layer holds the button that
 * leads to the other map.
 */
#include "editor/map/BuildEditorMap.h"

#include "editor/EditorControls.h"
#include "editor/EditorScreens.h"
#include "editor/map/LevelEditorFleetOnMap.h"
#include "editor/map/LevelEditorFleetShipDrawer.h"
#include "editor/map/LevelEditorLocationChooser.h"
#include "editor/map/LevelEditorManager.h"
#include "editor/map/StarsForPad.h"
#include "flight/pad/ControllerSelectable.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "ui/buttons/MUI_backButton.h"
#include "ui/buttons/MUI_click_Effect.h"
#include "ui/scrolling/MUI_Scroll.h"
#include "universe/screens/MapShapes.h"
#include "universe/screens/MapViews.h"
#include "universe/screens/RestoreMapScroll.h"
#include "universe/screens/SpaceMapInitializer.h"
#include "universe/screens/ZoomGalaxy.h"
#include "universe/screens/ZoomMap.h"

namespace game {
namespace {

constexpr float kMapButton = 0.96f, kRoomForPanels = 5.7f;
constexpr Vec2 kSwitchButton{3.1f, kMapButton};

// The screen's own area, whose sides follow the window's, for an object that can be hidden.
Area LayerOf(const Area& screen, std::string_view name) {
  return screen.On(MapNode(screen.Object(), name));
}

// Both layers use the same place and the same pad button for their switch. The button is a child
// of its layer, so hiding the layer takes its switch away too.
void BuildViewSwitch(const Area& layer, const Face& face, const Press& press) {
  ControllerSelectable::Shortcut(Build::Button(layer.At({-1, -1}, kSwitchButton), face, press),
                                 eAction::UI_Action_Context2);
}

void BuildMapHeader(Area screen, LevelEditorManager& manager) {
  Area top = screen.Top(kMapButton);
  Build::IconButton(top.Left(kMapButton, 0.55f), "window/back", {&manager, &LevelEditorManager::Back})
      .Object()
      .Add<MUI_backButton>();
  // The back button has taken its strip by now, so these 6 units begin beside it. The project's
  // name gets the lowest 0.42 of them and the title the rest.
  top = top.Left(6);
  manager.projectName =
      EditorControls::TypedLine(top.Bottom(0.42f, 0), {Letters::label, Tone::second, false, Build::kLeft, true});
  manager.title = Build::Label(top, "", {Letters::title, Tone::text, true, Build::kLeft, true});
}

void BuildSystemMap(const Area& screen, LevelEditorManager& manager) {
  const Area layer = LayerOf(screen, "Star system");
  manager.map = layer.Object();
  BuildViewSwitch(layer, {.text = "tUI_Galaxy", .icon = "map/galaxy"},
                  {&manager, [] { LevelEditorManager::SetMapType(LevelEditorManager::MapType::Galaxy); }});

  // The field is 5.7 narrower than the screen and its centre lies 2.85 to the left, so the left
  // edges still meet and the whole gain is a free strip on the right for the panels.
  const Area field(layer.Object(), screen.Size() - Vec2(kRoomForPanels, 1.4f), {-kRoomForPanels / 2, -0.1f});
  const SystemView system(layer.Object(), field);
  // The level screen must already carry its ControllerSelectionWindow here, as the result is used
  // without a check.
  auto& navigation = *screen.Object().Get<ControllerSelectionWindow>();
  navigation.spaceMap = true;
  navigation.mapRoom = field.Size();
  SceneObject& map = system.zoom.Object();
  manager.holder = map;
  auto& fleets = map.Add<LevelEditorFleetOnMap>();
  map.Add<SpaceMapInitializer>();
  fleets.selection = MapNode(MapNode(map, "Signs"), "Selection");
  fleets.selection->SetTag(ZoomMap::kSign);
  MapShapes::Brackets(*fleets.selection, 0.86f, Theme::Get().colours.accent);

  auto& chooser = EditorControls::Add<LevelEditorLocationChooser>(screen);
  chooser.holder = MapNode(map, "Places");
  chooser.fleetMap = fleets;
  // The cover is found by its name below the chooser, so the chooser must be built first, and a
  // new name for that child has to be changed here as well.
  fleets.cover = chooser.Object().Child("Map surface");
  chooser.mapScroll = system.content.Get<MUI_Scroll>();
}

void BuildGalaxyMap(const Area& screen, LevelEditorManager& manager) {
  const Area layer = LayerOf(screen, "Galaxy's controls");
  manager.galaxyControls = layer.Object();
  layer.Object().Add<StarsForPad>();
  BuildViewSwitch(layer, {.text = "tUI_StarSystem", .icon = "map/star"},
                  {&manager, &LevelEditorManager::HideGalaxyMap});
  const GalaxyView galaxy;
  manager.galaxyMap = galaxy.view;
  manager.galaxyZoom = galaxy.scroll->galaxyZoom;
}

}  // namespace

void BuildEditorMap(const EditorScreens& screens) {
  screens.level.Object().SetActive(false);  // there is no galaxy yet
  // The object stays inactive until everything below is done, so the manager does not start while
  // its references are still empty.
  SceneObject& object = SceneObject::CreateInactive("LevelEditorManager");
  auto& manager = object.Add<LevelEditorManager>();
  manager.levelUI = screens.level.Object();
  manager.logicUI = screens.logic.Object();
  manager.menuUI = screens.menu.Object();
  manager.editorUI = screens.panels.Object();
  BuildMapHeader(screens.level, manager);
  BuildSystemMap(screens.level, manager);
  BuildGalaxyMap(screens.level, manager);
  EditorControls::Add<LevelEditorFleetShipDrawer>(screens.panels);
  object.SetActive(true);
}

}  // namespace game
