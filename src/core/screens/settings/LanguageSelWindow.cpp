/*
 * Builds a button for each listed language by copying a template, and switches the game's language
 * when one is chosen. FillButtons runs at the start and keeps the list, which SetLanguage later
 * searches for the chosen code. A language marked as coming soon only brings up a notice;
 * otherwise the language is set, the highlight moves and the labels in the scene are translated
 * again.
 */
#include "core/screens/settings/LanguageSelWindow.h"

#include "base/Text.h"
#include "core/screens/settings/LanguageFlag.h"
#include "core/screens/settings/LanguageSelButton.h"
#include "core/services/GameConfig.h"
#include "core/services/Translate.h"
#include "core/services/Trl.h"
#include "flight/pad/ControllerInput.h"
#include "flight/pad/ControllerSelectionWindow.h"
#include "graphics/Text3D.h"
#include "mission/dialogue/Dialogue.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/text/MUI_CreateTextShadow.h"

namespace game {

BEHAVIOUR_TABLE(LanguageSelWindow) {
  table.Operation<&LanguageSelWindow::SetLanguage>("SetLanguage");
}

void LanguageSelWindow::FillButtons() {
  const Vec3 start = langButtonPrefab->Place().Position();
  // The two extra templates only mark the spacing: their distance from the first gives the column
  // and row steps, after which they are hidden.
  const float dx = langButtonPrefabDx->Place().Position().x - start.x;
  const float dy = langButtonPrefabDy->Place().Position().y - start.y;
  langButtonPrefabDx->SetActive(false);
  langButtonPrefabDy->SetActive(false);
  localizations = GameConfig::GetLocalizationsInfo(true);
  for (int i = 0; i < int(localizations.size()); ++i) {
    // With three columns, index 4 lands in column 1 of row 1, one step across and one step down.
    const Vec3 place = start + Vec3(dx * float(i % kColumns), dy * float(i / kColumns), 0);
    langButtons.push_back(AddButton(localizations[size_t(i)], place));
  }
  // The first copy stands exactly where the template does, so the template has to go.
  langButtonPrefab->SetActive(false);
  Highlight();
  if (auto* const list = langButtonPrefab->GetUpwards<MUI_ClippedScroll>()) list->AutoAdjustToContents(true);
}

LanguageSelButton& LanguageSelWindow::AddButton(const LocalizationInfo& language, Vec3 place) {
  SceneObject& object =
      SceneObject::CopyAt(*langButtonPrefab, place, langButtonPrefab->Place().Turn(), langButtonPrefab->Parent());
  object.SetName(language.languageCode);
  LanguageSelButton& button = *object.Get<LanguageSelButton>();
  button.click->Send("SetParam", language.languageCode);
  // Read from the fresh copy, before Highlight can paint it in the selected colour.
  textDefColor = button.text->GetColor();
  button.text->text = language.name;
  button.text->Object().Send(UiMessage::TextChanged);
  button.flag->SetMaterial(FindLanguageFlag(language.languageCode));
  return button;
}

void LanguageSelWindow::Highlight() {
  const std::string current = Trl::GetCurrentLanguageCode();
  for (const Ref<LanguageSelButton>& button : langButtons) {
    if (!button) continue;
    const bool isCurrent = engine::EqualIgnoringCase(button->Object().GetName(), current);
    button->selected->SetActive(isCurrent);
    if (isCurrent) ControllerSelectionWindow::StartOn(*button);
    button->text->SetColor(isCurrent ? colorSelected : textDefColor);
  }
}

// The pointer leads into localizations, so it lasts only until that list is filled again.
const LocalizationInfo* LanguageSelWindow::FindLanguage(const std::string& code) const {
  for (const LocalizationInfo& language : localizations)
    if (engine::EqualIgnoringCase(language.languageCode, code)) return &language;
  return nullptr;
}

void LanguageSelWindow::SetLanguage(std::string lan) {
  if (const LocalizationInfo* const language = FindLanguage(lan); language && language->availableSoon) {
    // A language may have a notice of its own; the general text stands in where there is none.
    const std::string ownNotice = "tTranslationInProgress_" + language->languageCode;
    Dialogue::Show(Trl::GetFormat(Trl::Has(ownNotice) ? ownNotice : "tTranslationInProgress", language->name));
    return;
  }
  Trl::SetLanguage(lan);
  Highlight();
  for (Translate* const label : SceneObject::FindAll<Translate>(engine::Search::all)) {
    // The shadow is told after its label has the new text, as it has to follow that text.
    label->TranslateText();
    if (auto* const shadow = label->Object().Get<MUI_CreateTextShadow>()) shadow->TextChanged();
  }
  if (GameConfig::instance) GameConfig::instance->CheckUpdateChangedLanguage(lan);
  ControllerInput::OnChangedLanguage();
}

}  // namespace game
