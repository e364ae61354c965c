/*
 * Shows on a flight button which key or pad button triggers its action. OnFrame compares what was
 * last shown with the present state and calls UpdateText only on a difference, so the label is not
 * looked up in each frame. The sign itself is a copy of a template, made when there is first a
 * label to show.
 */
#include "flight/hud/ControllerShortcut.h"

#include "core/services/MUI_data.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/PadSign.h"
#include "flight/pilot/PlaneSteering.h"
#include "graphics/Renderer.h"
#include "scene/Templates.h"

namespace game {

BEHAVIOUR_TABLE(ControllerShortcut) {
  table.Fields<&ControllerShortcut::action, &ControllerShortcut::affectedByUiTransparency>();
}

ControllerShortcut& ControllerShortcut::Create(SceneObject& button, Vec2 place, eAction action) {
  SceneObject& object = SceneObject::Create("Shortcut", &button);
  object.SetLayer(button.Layer());
  object.Place().SetLocalPosition({place, -0.05f});
  auto& shortcut = object.Add<ControllerShortcut>();
  shortcut.action = action;
  return shortcut;
}

bool ControllerShortcut::CanShow() {
  return PlaneSteering::instance && PlaneSteering::instance->CanShowControlsHelpers();
}

void ControllerShortcut::OnFrame() {
  // While the countdown runs, changes are not looked at; UpdateText reads the newest state at its
  // end anyway.
  if (delayedUpdate > 0) {
    if (--delayedUpdate == 0) UpdateText();
  } else if (canShowControlsHelpers != CanShow() || labelsVersion != ControllerInput::LabelsVersion()) {
    UpdateText();
  }
}

void ControllerShortcut::UpdateText() {
  canShowControlsHelpers = CanShow();
  labelsVersion = ControllerInput::LabelsVersion();
  const bool isWanted = canShowControlsHelpers && MUI_data::Get(eCheck::_unused3);
  // Labels come from ControllerInput, so it is created first and asked five frames later. Until
  // then the sign stays as it was.
  if (isWanted && !ControllerInput::IsCreated()) {
    ControllerInput::ForceCreate();
    delayedUpdate = 5;
    return;
  }
  const std::optional<ControlLabel> label = isWanted ? ControllerInput::GetActionControlText(action) : std::nullopt;
  rendererEnabled = label.has_value();
  // The template must exist by now, as the result of Find is used unchecked.
  if (label && !glyphSubobject)
    glyphSubobject = SceneObject::Copy(*engine::Templates::Find(PadSign::kInFlight), &Object()).Get<PadSign>();
  if (!glyphSubobject) return;
  glyphSubobject->Show(label);
  glyphSubobject->Object().SetActive(rendererEnabled);
  glyphSubobject->Object().SetOpacity(affectedByUiTransparency ? MUI_data::GetFloat(eSlider::UItransparency) : 1);
}

void ControllerShortcut::SetEnabled(Renderer& renderer, bool enabled) {
  rendererEnabled = enabled;
  renderer.SetEnabled(enabled);
}

// Only ever switches off: an item that something else has enabled must not appear while the
// shortcut is hidden.
void ControllerShortcut::UpdateVisibleItem(Component& item) const {
  if (!rendererEnabled) item.SetEnabled(false);
}

}  // namespace game
