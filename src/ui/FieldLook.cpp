/*
 * Checks in every late frame whether the one-line or multi-line field on its object is being typed
 * into, and changes the frame's material to match.
 */
#include "ui/FieldLook.h"

#include "graphics/Renderer.h"
#include "ui/MUI_InputText.h"
#include "ui/MUI_MultilineInputText.h"
#include "ui/Theme.h"

namespace game {

BEHAVIOUR_TABLE(FieldLook) {}

void FieldLook::OnLateFrame() {
  const MUI_InputText* const line = Object().Get<MUI_InputText>();
  const MUI_MultilineInputText* const box = Object().Get<MUI_MultilineInputText>();
  const bool isTyping = (line && line->IsSelected()) || (box && box == MUI_MultilineInputText::GetCurrent());
  // isLit starts false, so an unused field keeps its first material.
  if (isTyping == isLit) return;
  isLit = isTyping;
  const FrameLook look = isTyping ? FrameLook::typing : FrameLook::field;
  Object().Get<Renderer>()->SetMaterial(Theme::FrameMaterial(FrameKind::row, look));
}

}  // namespace game
