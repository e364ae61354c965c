// Beside a button of the flight's display: the pad's button or the key that does the same. It shows while a pad
// steers, for players who have switched it on in the settings.
#pragma once

#include "flight/pad/eAction.h"
#include "ui/common/Common.h"

namespace game {

class PadSign;

class ControllerShortcut : public Behaviour {
  BEHAVIOUR(ControllerShortcut, Behaviour)

 public:
  static ControllerShortcut& Create(SceneObject& button, Vec2 place, eAction action);

  void UpdateText();
  void SetEnabled(Renderer& renderer, bool enabled);
  void UpdateVisibleItem(Component& item) const;  // a renderer or collider that is off while the label is empty

  void OnEnable() override { delayedUpdate = 1; }
  void OnFrame() override;

  eAction action = eAction::none;
  bool affectedByUiTransparency = true;

 private:
  static bool CanShow();

  Ref<PadSign> glyphSubobject;  // made at first need
  int delayedUpdate = 0;        // frames
  int labelsVersion = 0;
  bool canShowControlsHelpers = false;
  bool rendererEnabled = false;
};

}  // namespace game
