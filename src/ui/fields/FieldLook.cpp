/*
 * Compares, late in the frame, whether the text field above is selected with the look last set,
 * and swaps the frame's material only when the two differ.
 */
#include "ui/fields/FieldLook.h"

#include "graphics/Renderer.h"
#include "ui/fields/TextField.h"
#include "ui/services/Theme.h"

namespace game {

BEHAVIOUR_TABLE(FieldLook) {}

void FieldLook::OnStart() {
  field = Object().GetUpwards<TextField>();
  frame = Object().Get<Renderer>();
}

void FieldLook::OnLateFrame() {
  const bool isTyping = field && field->IsSelected();
  if (isTyping == isLit || !frame) return;
  isLit = isTyping;
  frame->SetMaterial(Theme::FrameMaterial(FrameKind::row, isTyping ? FrameLook::typing : FrameLook::field));
}

}  // namespace game
