/*
 * Switches the listed objects off when enabled and on when disabled, whatever state they had
 * before; unset entries are passed over.
 */
#include "ui/visibility/MUI_HideObjectsWhenVisible.h"

namespace game {

BEHAVIOUR_TABLE(MUI_HideObjectsWhenVisible) {
  table.Fields<&MUI_HideObjectsWhenVisible::objects>();
}

void MUI_HideObjectsWhenVisible::OnEnable() {
  for (const Ref<SceneObject>& object : objects)
    if (object) object->SetActive(false);
}

void MUI_HideObjectsWhenVisible::OnDisable() {
  for (const Ref<SceneObject>& object : objects)
    if (object) object->SetActive(true);
}

}  // namespace game
