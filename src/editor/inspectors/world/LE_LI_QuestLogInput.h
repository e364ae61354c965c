// The field for a line of the quest log, with the button that stores it. It drops the characters that saves cannot
// hold.
#pragma once

#include "editor/EditorControls.h"
#include "editor/inspectors/framework/LevelEditorInspector.h"
#include "ui/builders/Build.h"

namespace game {

class LE_LI_QuestLogInput : public LevelEditorInspector {
  BEHAVIOUR(LE_LI_QuestLogInput, LevelEditorInspector)

 public:
  static LE_LI_QuestLogInput& Embed(const Area& area, const Press& save);

  void SetText(const std::string& text);
  std::string GetText() const;
  void Toggle(bool on);  // the button

 private:
  void DropSeparators(const std::string& typed);

  Ref<SceneObject> btn;
  Ref<MUI_MultilineInputText> input;
  ErrorLine signsDropped;
};

}  // namespace game
