/*
 * Switches two lists of objects on or off at the start, and again whenever the hide-all flag is
 * set anew.
 */
#include "ui/visibility/MUI_setup_ShowHide.h"

namespace game {

BEHAVIOUR_TABLE(MUI_setup_ShowHide) {
  table
      .Fields<&MUI_setup_ShowHide::objectToShow, &MUI_setup_ShowHide::objectToHide, &MUI_setup_ShowHide::hideAllCall>();
  table.Operation<&MUI_setup_ShowHide::MUISetupHideAll>("MUISetupHideAll");
}

void MUI_setup_ShowHide::OnStart() {
  for (const Ref<SceneObject>& object : objectToShow)
    if (object) object->SetActive(!hideAllCall);
  for (const Ref<SceneObject>& object : objectToHide)
    if (object) object->SetActive(false);
}

void MUI_setup_ShowHide::MUISetupHideAll(bool hide) {
  // The flag is kept, so a call made before the start still counts when OnStart runs.
  hideAllCall = hide;
  OnStart();
}

}  // namespace game
