/*
 * Puts the shared frame at the place of moveTo, switches it on and switches off up to two other
 * objects.
 */
#include "core/screens/spare/MUI_click_Select.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_Select) {
  table.Fields<&MUI_click_Select::target, &MUI_click_Select::hideTarget, &MUI_click_Select::hideTarget2,
               &MUI_click_Select::moveTo>();
  table.Operation<&MUI_click_Select::Click>("Click");
}

void MUI_click_Select::Click() {
  if (!target) return engine::Log::Info(Object().GetName());
  // Filled in once and kept, so later clicks use the same place.
  if (!moveTo) moveTo = Object();
  constexpr Vec3 kNearer{0, 0, 0.5f};
  // Half a unit lower in z, so the frame does not lie at the item's own depth.
  target->Place().SetPosition(moveTo->Place().Position() - kNearer);
  target->SetActive(true);
  for (const Ref<SceneObject>& other : {hideTarget, hideTarget2})
    if (other) other->SetActive(false);
}

}  // namespace game
