/*
 * Maps each kind to the first child control of that kind, then switches their parent off.
 */
#include "ui/elements/spare/UIElements.h"

namespace game::UI {

BEHAVIOUR_TABLE(UIElements) {}

void UIElements::OnCreate() {
  elements.clear();
  for (const SceneObject* child : Object().Children())
    if (UIElement* const element = child->Get<UIElement>()) elements.emplace(&element->GetKind(), element);
  Object().SetActive(false);
}

}  // namespace game::UI
