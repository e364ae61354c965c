// The editor's menu: seven entries at the left, and the window of the chosen one beside them. Until a project is open
// only New and Load work.
#pragma once

#include <array>

#include "ui/builders/Build.h"
#include "ui/windows/Window.h"

namespace game {

class Project;

class LevelEditorMenu : public Window {
  BEHAVIOUR(LevelEditorMenu, Window)

 public:
  enum class WindowType { Overview, New, Load, Test, Logic, Map, NationConfig };
  static constexpr size_t kEntries = 7;

  static void OpenWindow(WindowType type);
  static void ShowMain();
  // Does it at once when all is saved; else it asks whether to save first, and the author may also stay.
  static void LeaveProject(const Callback<>& then);

  Area Furnish(Area screen);  // returns the place of the windows
  void FurnishQuestion(const Area& screen);
  void ShowWindow(int idx);
  void SetupProject(const Project& p);
  void UpdateName(const std::string& name);
  void ToggleItems(bool toggle);

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

  static inline Ref<LevelEditorMenu> instance;

  std::array<Ref<Window>, kEntries> windows;
  std::array<Callback<>, kEntries> doors;  // of the entries that lead elsewhere
  Ref<Camera> backdrop;                    // shows space behind the menu

 private:
  void Exit();
  void Answer(bool save);

  Ref<Text3D> projectLabel;
  Ref<UI::RadioGroup> btnGroup;
  Ref<MUI_click_Effect> firstEntry;
  Ref<SceneObject> saveQuestion;
  Callback<> afterQuestion;
  uint32_t backdropLayers = 0;
  int currentIdx = -1;
};

}  // namespace game
