/*
 * Shows enabling through the text's alpha alone, 1 or 0.5; without a text nothing happens.
 */
#include "ui/elements/spare/UILabel.h"

#include "graphics/Text3D.h"

namespace game::UI {

BEHAVIOUR_TABLE(UILabel) {
  table.Fields<&UILabel::textMesh>();
}

void UILabel::Toggle(bool enable) {
  if (textMesh) textMesh->SetColor(textMesh->GetColor().WithAlpha(enable ? 1.0f : 0.5f));
}

}  // namespace game::UI
