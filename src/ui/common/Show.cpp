/*
 * Sets texts and visibility. Write stores the text before it sends TextChanged, so receivers find
 * the new value.
 */
#include "ui/common/Show.h"

#include "graphics/Text3D.h"

namespace game {

void Write(const Ref<Text3D>& text, std::string value) {
  if (!text) return;
  text->text = std::move(value);
  text->Object().Send(UiMessage::TextChanged);
}

void Show(const Ref<SceneObject>& object, bool isShown) {
  if (object) object->SetActive(isShown);
}

}  // namespace game
