/*
 * Lists the wanted button as a field and Click as an operation.
 */
#include "scenery/behaviours/presenting/ForceButton.h"

namespace game {

BEHAVIOUR_TABLE(ForceButton) {
  table.Fields<&ForceButton::forceButton>();
  table.Operation<&ForceButton::Click>("Click");
}

}  // namespace game
