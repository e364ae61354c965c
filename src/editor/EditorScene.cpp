#include "editor/EditorScene.h"

#include "core/screens/SceneFrame.h"
#include "editor/EditorControls.h"
#include "editor/EditorScreens.h"
#include "editor/dialogue/LE_LI_Dialog.h"
#include "editor/graph/BuildLogicEditor.h"
#include "editor/inspectors/BuildInspectors.h"
#include "editor/map/BuildEditorMap.h"
#include "editor/projects/BuildProjectWindows.h"
#include "scenery/behaviours/presenting/Cap_FPS.h"
#include "state/player/Player.h"

namespace game {

// It has no Player: that would load the saved game anew, over the state of a test that the author may want to keep.
void BuildEditorScene() {
  if (!MUI_data::IsReady()) MUI_data::Init();
  Player::LoadCommon();
  MusicManager2::Create(eMusic::menu);
  SceneObject::Create("Frame rate").Add<Cap_FPS>();
  const EditorScreens screens(Build::UiCamera());

  LogicEditorManager& graph = BuildLogicEditor(screens);
  BuildInspectors(screens.panels);
  EditorControls::Add<LE_LI_Dialog>(screens.panels);
  BuildProjectWindows(screens, graph);
  BuildEditorMap(screens);  // last: its manager collects the panels, and shows the menu
  EndScene(screens.camera);
}

}  // namespace game
