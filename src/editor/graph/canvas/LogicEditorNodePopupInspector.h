// The three buttons at a tapped node: view, copy and delete, and over them why it is marked. They keep their size
// whatever the zoom.
#pragma once

#include "editor/inspectors/framework/LevelEditorInspector.h"

namespace game {

class LogicEditorNode;
class MUI_click_Effect;

class LogicEditorNodePopupInspector : public LevelEditorInspector {
  BEHAVIOUR(LogicEditorNodePopupInspector, LevelEditorInspector)

 public:
  static LogicEditorNodePopupInspector& Create(SceneObject& holder);  // hidden

  using LevelEditorInspector::Show;
  void Show(Passed entity) override;  // a LogicEditorNode

  void OnEnable() override;
  void OnLateFrame() override;

 private:
  void ShowReason();
  void StandAtNode();

  Ref<SceneObject> reasonFrame;
  Ref<Text3D> reason;
  Ref<MUI_click_Effect> btnDelete;
  Ref<LogicEditorNode> node;
};

}  // namespace game
