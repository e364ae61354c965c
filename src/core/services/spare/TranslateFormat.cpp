/*
 * Shows the text of a key with param in place of "{0}". The key is kept in oryginalText at the
 * first translation, so Translate can build the label anew from the format after param or the
 * language has changed.
 */
#include "core/services/spare/TranslateFormat.h"

#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "ui/services/UiMessage.h"

namespace game {

BEHAVIOUR_TABLE(TranslateFormat) {
  table.Fields<&TranslateFormat::param, &TranslateFormat::oryginalText>();
  table.Operation<&TranslateFormat::Translate>("Translate");
  table.Operation<&TranslateFormat::TranslateFromStart>("TranslateFromStart");
}

void TranslateFormat::Translate() {
  auto* text = Object().Get<engine::Text3D>();
  if (!text) return;
  if (oryginalText.empty()) oryginalText = text->text;
  text->text = Trl::GetFormat(oryginalText, param);
  Object().Send(UiMessage::TextChanged);
}

void TranslateFormat::TranslateFromStart() {
  oryginalText.clear();
  Translate();
}

}  // namespace game
