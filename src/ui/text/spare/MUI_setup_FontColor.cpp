/*
 * Copies a text's colour to its material on start, after setting the default material if it has
 * none.
 */
#include "ui/text/spare/MUI_setup_FontColor.h"

#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(MUI_setup_FontColor) {}

void MUI_setup_FontColor::OnStart() {
  Text3D* const text = Object().Get<Text3D>();
  if (!text) return;
  if (!text->GetMaterial()) text->SetMaterial(Text3D::DefaultMaterial());
  text->OwnMaterial()->SetColor(text->GetColor());
}

}  // namespace game
