/*
 * Swaps the key in a label for its text. The first translation moves the key into oryginalText and
 * later ones look it up from there, so the label can be translated again after a switch of
 * language.
 */
#include "core/services/Translate.h"

#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "ui/services/UiMessage.h"

namespace game {

BEHAVIOUR_TABLE(Translate) {
  table.Fields<&Translate::oryginalText>();
  table.Operation<&Translate::TranslateText>("TranslateText");
  table.Operation<&Translate::TranslateText>("OnPrepareScreenshot");
  table.Operation<&Translate::TranslateFromStart>("TranslateFromStart");
  table.Operation<&Translate::TranslateTextIfNotTranslated>("TranslateTextIfNotTranslated");
}

void Translate::TranslateText() {
  auto* text = Object().Get<engine::Text3D>();
  if (!text) return;
  if (oryginalText.empty()) oryginalText = text->text;
  text->text = Trl::Get(oryginalText);
  Object().Send(UiMessage::TextChanged);
}

// With the old key forgotten, TranslateText takes what the label now shows as the key.
void Translate::TranslateFromStart() {
  oryginalText.clear();
  TranslateText();
}

void Translate::TranslateTextIfNotTranslated() {
  if (oryginalText.empty()) TranslateText();
}

}  // namespace game
