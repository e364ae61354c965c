// Asks for a name, and creates a project of that name.
#pragma once

#include "editor/EditorControls.h"
#include "ui/windows/Window.h"

namespace game {

class LevelEditorNewProject : public Window {
  BEHAVIOUR(LevelEditorNewProject, Window)

 public:
  void Furnish(const Area& page);
  using Window::Show;
  void Show() override;
  void Create();
  bool Validate(const std::string& name);

 private:
  Ref<MUI_InputText> inputName;
  ErrorLine validationLabel;
};

}  // namespace game
