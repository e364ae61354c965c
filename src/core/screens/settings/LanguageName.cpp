/*
 * Each time it is enabled, looks up the current language code in the configured list and writes
 * that entry's name; without a match the old text stays.
 */
#include "core/screens/settings/LanguageName.h"

#include "base/Text.h"
#include "core/services/GameConfig.h"
#include "core/services/Trl.h"
#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(LanguageName) {}

void LanguageName::OnEnable() {
  const std::string code = Trl::GetCurrentLanguageCode();
  for (const LocalizationInfo& language : GameConfig::GetLocalizationsInfo(false))
    if (engine::EqualIgnoringCase(language.languageCode, code)) Object().Get<Text3D>()->text = language.name;
  Object().Send(UiMessage::TextChanged);
}

}  // namespace game
