/*
 * Looks up the label's text as a key in the game's adapter and writes the translation over it.
 */
#include "online/account/spare/CloudSave_Translate.h"

#include "graphics/Text3D.h"
#include "online/cloud/CloudSave_GameInterface.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_Translate) {}

void CloudSave_Translate::TranslateText() {
  Text3D* const label = Object().Get<Text3D>();
  if (!label) return;
  // The key is kept from the first call, so a repeated call does not try to translate a
  // translation.
  if (oryginalText.empty()) oryginalText = label->text;
  // Without an adapter the key stays and translated remains false, so a later call can finish the
  // work.
  if (!CloudSave_GameInterface::instance) return;
  Write(label, CloudSave_GameInterface::instance->TranslateText(oryginalText));
  translated = true;
}

void CloudSave_Translate::TranslateFromStart() {
  oryginalText.clear();
  TranslateText();
}

}  // namespace game
