/*
 * Lists the button's four references in its behaviour table; it has no logic.
 */
#include "core/screens/settings/LanguageSelButton.h"

namespace game {

BEHAVIOUR_TABLE(LanguageSelButton) {
  table.Fields<&LanguageSelButton::flag, &LanguageSelButton::click, &LanguageSelButton::selected,
               &LanguageSelButton::text>();
}

}  // namespace game
