#include "editor/EditorScene.h"

#include "core/screens/SceneFrame.h"
#include "editor/EditorScreens.h"
#include "editor/graph/BuildLogicEditor.h"
#include "editor/inspectors/BuildInspectors.h"
#include "editor/map/BuildEditorMap.h"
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

  // The canvas and the panels are built here, before the map: its manager collects the panels.
  BuildLogicEditor(screens);
  BuildInspectors(screens.panels);
  BuildEditorMap(screens);
  EndScene(screens.camera);
}

}  // namespace game
