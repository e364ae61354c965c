/*
 * Gives UIElement an empty table: no fields or operations are listed.
 */
#include "ui/elements/UIElement.h"

namespace game::UI {

BEHAVIOUR_TABLE(UIElement) {}

}  // namespace game::UI
