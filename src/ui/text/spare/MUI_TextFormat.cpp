/*
 * Puts a text into capitals on start if the flag is set, using the component found on creation.
 */
#include "ui/text/spare/MUI_TextFormat.h"

#include "base/Text.h"
#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(MUI_TextFormat) {
  table.Fields<&MUI_TextFormat::uppercase>();
}

void MUI_TextFormat::OnCreate() {
  tm = Object().Get<Text3D>();
}

void MUI_TextFormat::OnStart() {
  if (uppercase && tm) tm->text = engine::ToUpper(tm->text);
}

}  // namespace game
