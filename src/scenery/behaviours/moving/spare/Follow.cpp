/*
 * Copies the target's position each frame; without a target the object stays.
 */
#include "scenery/behaviours/moving/spare/Follow.h"

namespace game {

BEHAVIOUR_TABLE(Follow) {
  table.Fields<&Follow::target>();
}

void Follow::OnFrame() {
  if (target) Place().SetPosition(target->Place().Position());
}

}  // namespace game
