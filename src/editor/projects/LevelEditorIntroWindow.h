// Edits the pages that a campaign shows before its first flight. It works on a copy until it is closed, or the game
// is.
#pragma once

#include "editor/EditorControls.h"
#include "ui/windows/Window.h"

namespace game {

class LevelEditorIntroWindow : public Window {
  BEHAVIOUR(LevelEditorIntroWindow, Window)

 public:
  static constexpr size_t maxPages = 10;

  void Furnish(const Area& screen);
  using Window::Show;
  void Show() override;
  void AddPage();
  void RemovePage(int idx);
  void Apply();
  void OnPutAway() override;

  Ref<Window> wndOverview;

 private:
  void Store();
  void TakeTexts();
  void BuildPages();
  void CheckLengths();

  Ref<MUI_ClippedScroll> scroll;
  Ref<SceneObject> btnAdd;
  ErrorLine tooLong;
  std::vector<Ref<MUI_MultilineInputText>> fields;
  std::vector<std::string> intro;
};

}  // namespace game
