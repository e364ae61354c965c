/*
 * Compares the game's language with a list of codes and, where the object is not wanted, either
 * destroys it or switches off its shown parts. The check at creation can only destroy; the one at
 * each enabling is repeated once in a late step. The parts switched off are remembered, and each
 * new check restores them before it decides afresh.
 */
#include "scenery/behaviours/showing/spare/ShowLanguageCondition.h"

#include "base/Text.h"
#include "core/services/Trl.h"
#include "scenery/behaviours/showing/ShownParts.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(ShowLanguageCondition) {
  table.Fields<&ShowLanguageCondition::showForLanguage, &ShowLanguageCondition::reverseShowCondition,
               &ShowLanguageCondition::destroyIfNotShow>();
}

void ShowLanguageCondition::OnCreate() {
  if (destroyIfNotShow && !IsVisible()) SceneObject::Destroy(&Object());
}

void ShowLanguageCondition::OnEnable() {
  UpdateShow();
  delayedUpdate = 1;
}

void ShowLanguageCondition::OnLateFrame() {
  if (delayedUpdate >= 1 && --delayedUpdate == 0) UpdateShow();
}

bool ShowLanguageCondition::IsVisible() const {
  const auto isInForce = [](const std::string& code) {
    return engine::ToLower(code) == engine::ToLower(Trl::GetLanguage());
  };
  // An empty list matches nothing, so the object then shows only with the condition reversed.
  return std::ranges::any_of(showForLanguage, isInForce) != reverseShowCondition;
}

void ShowLanguageCondition::UpdateShow() {
  const bool isVisible = IsVisible();
  if (!isVisible && destroyIfNotShow) return SceneObject::Destroy(&Object());
  ResetDisabled();
  if (isVisible) return;
  for (engine::Component* part : ShownParts(Object())) {
    // Parts that were off already are not noted, or ResetDisabled would switch on what something
    // else had hidden.
    if (!part->IsEnabled()) continue;
    part->SetEnabled(false);
    disabled.push_back(part);
  }
}

void ShowLanguageCondition::ResetDisabled() {
  for (const auto& part : disabled)
    if (part) part->SetEnabled(true);
  disabled.clear();
}

}  // namespace game
