// What players read of a project before they play it: name, tagline, intro and its background, and whether it is
// published. Every change is stored at once.
#pragma once

#include "editor/EditorControls.h"
#include "ui/windows/Window.h"

namespace game {

class LevelEditorIntroWindow;

class LevelEditorProjectOverview : public Window {
  BEHAVIOUR(LevelEditorProjectOverview, Window)

 public:
  void Furnish(const Area& page, const Area& above);  // its boxes are built into the screen above
  using Window::Show;
  void Show() override;
  void Repaint();

  bool Validate(const std::string& name);
  void UpdateName();
  void UpdateTagline();
  void ToggleLeaderboard(bool toggle);
  void PrevBkg() { StepBackground(-1); }
  void NextBkg() { StepBackground(1); }
  void PrevPlanet() { StepPlanet(-1); }
  void NextPlanet() { StepPlanet(1); }
  void OnSwitchReadyToPublish(bool on);
  void OnPutAway() override;

  Ref<LevelEditorIntroWindow> introWindow;

 private:
  void FurnishSwitches(Area& area);
  void FurnishNameBox(const Area& above);
  void FurnishTaglineBox(const Area& above);
  Routine DeleteCopy();
  void StepBackground(int by);
  void StepPlanet(int by);
  static std::string WhyNotToPublish();  // "" when nothing is in the way
  static std::string WayToPlayers();     // what the author shall know of it, if anything
  void ShowInfo(const std::string& text);
  void Store();
  void StoreTagline();

  Ref<SceneObject> nameWindow, taglineWindow;
  Ref<Text3D> nameField, taglineField, introField;
  Ref<MUI_InputText> inputName;
  ErrorLine validationLabel;
  Ref<MUI_MultilineInputText> inputTagline;
  Ref<SceneObject> taglinePlaceholder, introPlaceholder;
  Ref<SceneObject> deleteButton;  // for copies, which the game makes unasked
  Stepper introBkg, planet;
  Ref<CloudSave_Checkbox> readyCheckbox, cbLeaderboard;
  Ref<SceneObject> infoWnd;
  Ref<Text3D> infoText;
  bool showNotLoggedInfo = true;
};

}  // namespace game
