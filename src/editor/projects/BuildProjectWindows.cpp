/*
 * Puts the editor's menu together: its backdrop, the pages beside its entries, and the windows for
 * the intro, for tests and for saving. It fills the two tables that LevelEditorMenu::ShowWindow
 * reads, one of pages and one of calls that lead elsewhere. It also ties the windows to each other
 * and to the graph.
 */
#include "editor/projects/BuildProjectWindows.h"

#include "editor/EditorScreens.h"
#include "editor/graph/model/LogicEditorManager.h"
#include "editor/graph/windows/LogicEditorNationSetupWindow.h"
#include "editor/map/LevelEditorManager.h"
#include "editor/projects/LevelEditorIntroWindow.h"
#include "editor/projects/LevelEditorMenu.h"
#include "editor/projects/LevelEditorNewProject.h"
#include "editor/projects/LevelEditorProjectList.h"
#include "editor/projects/LevelEditorProjectOverview.h"
#include "editor/projects/LevelEditorTestingLoader.h"
#include "editor/projects/LevelEditorTestingSaver.h"
#include "scenery/space/SpaceBackdrop.h"

namespace game {

void BuildProjectWindows(const EditorScreens& screens, LogicEditorManager& graph) {
  using enum LevelEditorMenu::WindowType;
  using Mode = LevelEditorManager::Mode;
  SceneObject& object = screens.menu.Object();
  // The menu's OnCreate reads the backdrop and the entry group and opens a page, so the object
  // stays off while these are being set up.
  object.SetActive(false);
  auto& menu = object.Add<LevelEditorMenu>();
  menu.backdrop = BuildSpaceBackdrop().camera;
  menu.backdrop->Sees(LevelEditorManager::kPreviewLayer, false);
  const Area page = menu.Furnish(screens.menu);
  menu.FurnishQuestion(screens.windows);

  auto& overview = EditorControls::Add<LevelEditorProjectOverview>(page, screens.windows);
  overview.introWindow = EditorControls::Add<LevelEditorIntroWindow>(screens.windows);
  // The way back: Apply of the intro window shows the overview again.
  overview.introWindow->wndOverview = overview;
  menu.windows[size_t(Overview)] = overview;
  menu.windows[size_t(New)] = EditorControls::Add<LevelEditorNewProject>(page);
  menu.windows[size_t(Load)] = EditorControls::Add<LevelEditorProjectList>(page);
  menu.windows[size_t(NationConfig)] = EditorControls::Add<LogicEditorNationSetupWindow>(page, screens.windows);
  // Test, Logic and Map have a door and no window. ShowWindow looks for a door first.
  menu.doors[size_t(Test)] = &LevelEditorTestingLoader::StartTest;
  menu.doors[size_t(Logic)] = [] { LevelEditorManager::SwitchUI(Mode::Logic); };
  menu.doors[size_t(Map)] = [] { LevelEditorManager::SwitchUI(Mode::Level); };

  EditorControls::Add<LevelEditorTestingLoader>(screens.windows);
  auto& saver = EditorControls::Add<LevelEditorTestingSaver>(screens.windows);
  graph.showSaveLastGame = {&saver, &LevelEditorTestingSaver::Show};
}

}  // namespace game
