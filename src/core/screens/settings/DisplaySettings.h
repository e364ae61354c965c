// The part of the settings window that a desk needs: size, full screen, monitor and quality of the picture. Changes are
// collected and applied together; another monitor takes a restart. It sits beside WindowSettings on the same object and
// does nothing where its controls are missing, as on phones.
#pragma once

#include "graphics/Screen.h"
#include "ui/common/Common.h"

namespace game {

class CloudSave_Checkbox;

class DisplaySettings : public Behaviour {
  BEHAVIOUR(DisplaySettings, Behaviour)

 public:
  // A value with its arrows; the greyed ones stand in their place where there is no further value.
  struct Row {
    Ref<Text3D> label, value;
    Ref<SceneObject> prev, next, prev_off, next_off;
  };

  void OnSwitchFullscreen(bool on);
  void OnPrevResolution() { StepResolution(-1); }
  void OnNextResolution() { StepResolution(1); }
  void OnPrevMonitor() { StepMonitor(-1); }
  void OnNextMonitor() { StepMonitor(1); }
  void OnPrevQuality() { StepQuality(-1); }
  void OnNextQuality() { StepQuality(1); }
  void OnApplyResolutionChanges();

  void OnEnable() override { ReadAnew(); }

  Ref<CloudSave_Checkbox> checkboxFullScreen;
  Row resolution, monitor, quality;
  Ref<SceneObject> buttonApplyResolution;

 private:
  struct Choice {
    int fullScreen = -1;  // all: -1 is not yet read
    int width = -1, height = -1;
    int monitor = -1;
    int quality = -1;
  };

  void ReadAnew();  // forgets what was not applied
  void Refill();
  void ListResolutions();
  static void ShowRow(const Row& row, const std::string& text, int index, int count);
  void StepResolution(int step);
  void StepMonitor(int step);
  void StepQuality(int step);
  void OnMonitorAnswer(bool restart);
  void Save() const;
  Routine Apply();

  std::vector<engine::Screen::Mode> currentResolutions;
  int currentResolutionIndex = -1;
  Choice current;
  bool isScreenChosen = false;  // a change of quality alone leaves the window as the player has dragged it
  bool resolutionChanged = false;
  int restartNewMonitorIndex = -1;  // waits for the player's answer
};

}  // namespace game
