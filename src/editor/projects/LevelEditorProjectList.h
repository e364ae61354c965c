// Lists the stored projects, and opens the one that is tapped.
#pragma once

#include <optional>

#include "ui/builders/Build.h"
#include "ui/windows/Window.h"

namespace game {

class LevelEditorProjectList : public Window {
  BEHAVIOUR(LevelEditorProjectList, Window)

 public:
  void Furnish(const Area& page);
  using Window::Show;
  void Show() override;
  void Build(std::optional<std::vector<std::string>> ids);  // none: all that are stored
  void Select(int idx);

 private:
  Ref<MUI_ClippedScroll> scroll;
  Ref<SceneObject> emptyInfo;
  std::vector<std::string> projects;
};

}  // namespace game
