/*
 * Offers Click as an operation that runs the functions in onClick.
 */
#include "ui/buttons/MUI_click_Action.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_Action) {
  table.Fields<&MUI_click_Action::onClick>();
  table.Operation<&MUI_click_Action::Click>("Click");
}

}  // namespace game
