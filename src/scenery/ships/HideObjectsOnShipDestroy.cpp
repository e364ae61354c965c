/*
 * Hides the parts of one name below an object, on the end of its hull or on a direct call of
 * HideAll.
 */
#include "scenery/ships/HideObjectsOnShipDestroy.h"

#include "combat/hulls/Hull.h"

namespace game {

using engine::SceneObject;

BEHAVIOUR_TABLE(HideObjectsOnShipDestroy) {
  table.Fields<&HideObjectsOnShipDestroy::objectName>();
}

void HideObjectsOnShipDestroy::OnCreate() {
  if (Hull* hull = Hull::Get(&Object())) hull->SetDestroyCallback({this, &HideObjectsOnShipDestroy::Destroy});
}

void HideObjectsOnShipDestroy::HideAll(const SceneObject& t0, std::string_view name) {
  for (SceneObject* child : t0.Children()) {
    // The object passed in is not compared itself, and nothing below a match is searched.
    if (child->GetName() == name) {
      child->SetActive(false);
    } else {
      HideAll(*child, name);
    }
  }
}

}  // namespace game
