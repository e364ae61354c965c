// The panel of a group: it is renamed, collapsed or dissolved here.
#pragma once

#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "editor/inspectors/framework/PanelRows.h"

namespace game {

class Area;
class NodeGroup;

class LogicEditorGroupMenu : public LevelEditorInspector {
  BEHAVIOUR(LogicEditorGroupMenu, LevelEditorInspector)

 public:
  void Furnish(const Area& room);

  using LevelEditorInspector::Show;
  void Show(NodeGroup& shown);
  void SetTitle(const std::string& title);
  void Accept();         // the name in the field
  void Hide() override;  // keeps a name that was typed, as all other panels do
  void OnPutAway() override;
  void Remove();
  void Collapse();

 private:
  bool KeepName();  // if it was changed
  bool TakeName();  // false when it is too short

  PanelHead head;
  Ref<SceneObject> validationError;
  Ref<MUI_InputText> input;
  Ref<NodeGroup> group;
};

}  // namespace game
