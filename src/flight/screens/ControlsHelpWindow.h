// Lists what each button does in flight, for the pad in use or the keys, and leads to the screen that binds them anew.
// A running flight waits meanwhile.
#pragma once

#include "flight/pad/eAction.h"
#include "ui/common/Common.h"

namespace game {

class Area;

class ControlsHelpWindow : public Behaviour {
  BEHAVIOUR(ControlsHelpWindow, Behaviour)

 public:
  static ControlsHelpWindow& Create(Camera& camera);  // hidden: switch its object on

  void FillLines();
  void OnClose();
  void OnShowControlsSetup();

  void OnEnable() override;
  void OnDisable() override;
  void OnFrame() override;

  Ref<SceneObject> prefabLine;
  Ref<SceneObject> nextLine;        // stands one line lower, in the second column
  Ref<SceneObject> backToSettings;  // shown at the close, when the game was paused before

 private:
  struct Entry {
    eAction action;
    int dir;
  };

  static std::vector<Entry> Entries();
  void BuildLine(const Area& area);

  bool paused = false;
  std::vector<Ref<SceneObject>> lines;
  int labelsVersion = 0;
};

}  // namespace game
