/*
 * Click works on copies of both lists and skips references whose object is gone. As hiding comes
 * first, an object in both lists ends up active.
 */
#include "ui/buttons/MUI_click_ShowHideObjects.h"

namespace game {

BEHAVIOUR_TABLE(MUI_click_ShowHideObjects) {
  table.Fields<&MUI_click_ShowHideObjects::objectToShow, &MUI_click_ShowHideObjects::objectToHide>();
  table.Operation<&MUI_click_ShowHideObjects::Click>("Click");
  table.Operation<&MUI_click_ShowHideObjects::SetObjectToShow>("SetObjectToShow");
}

void MUI_click_ShowHideObjects::Click() {
  const auto toHide = objectToHide, toShow = objectToShow;  // one of them may take this button along
  for (const Ref<SceneObject>& object : toHide)
    if (object) object->SetActive(false);
  for (const Ref<SceneObject>& object : toShow)
    if (object) object->SetActive(true);
}

void MUI_click_ShowHideObjects::SetObjectToShow(SceneObject* obj) {
  // Changes nothing when the list is empty or its first object is gone, so it never adds an entry.
  if (!objectToShow.empty() && objectToShow.front()) objectToShow.front() = obj;
}

}  // namespace game
