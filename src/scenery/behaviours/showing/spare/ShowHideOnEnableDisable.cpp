/*
 * Makes one and the same change on being enabled, on being disabled or on both, as two flags
 * choose; with both off it does nothing.
 */
#include "scenery/behaviours/showing/spare/ShowHideOnEnableDisable.h"

#include "scenery/behaviours/ObjectLists.h"

namespace game {

BEHAVIOUR_TABLE(ShowHideOnEnableDisable) {
  table.Fields<&ShowHideOnEnableDisable::onEnable, &ShowHideOnEnableDisable::onDisable,
               &ShowHideOnEnableDisable::toShow, &ShowHideOnEnableDisable::toHide>();
}

void ShowHideOnEnableDisable::OnEnable() {
  if (onEnable) Apply();
}

void ShowHideOnEnableDisable::OnDisable() {
  if (onDisable) Apply();
}

void ShowHideOnEnableDisable::Apply() {
  // Hiding comes second, so an object in both lists ends up off.
  SetAllActive(toShow, true);
  SetAllActive(toHide, false);
}

}  // namespace game
