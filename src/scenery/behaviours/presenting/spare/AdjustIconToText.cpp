/*
 * Moves the icon along x each time it is enabled, by the measured width of the text; y and z stay.
 */
#include "scenery/behaviours/presenting/spare/AdjustIconToText.h"

#include "core/services/MUI_data.h"
#include "graphics/Renderer.h"

namespace game {

using engine::Renderer;
using engine::Routine;
using engine::SceneObject;
using engine::Vec3;

BEHAVIOUR_TABLE(AdjustIconToText) {
  table.Fields<&AdjustIconToText::textObject, &AdjustIconToText::toLeft, &AdjustIconToText::margin>();
}

Routine AdjustIconToText::Adjust() {
  co_await engine::FrameEnd();
  const SceneObject* const owner = textObject ? textObject.Get() : Object().Parent();
  const Renderer* const icon = Object().Get<Renderer>();
  const Renderer* const text = owner ? owner->Get<Renderer>() : nullptr;
  // A text is found only with an owner, so owner needs no check further down.
  if (!icon || !text) co_return;
  const engine::Bounds box = text->WorldBounds();
  const float gap = margin * MUI_data::scale;
  Vec3 position = Place().Position();
  // To the left, a text at 5 that is 4 wide gives 2.5 with a gap of 0.5. To the right, a text
  // ending at 10 and an icon 2 wide give 12.5.
  position.x =
      toLeft ? owner->Place().Position().x - box.Size().x / 2 - gap : box.max.x + icon->WorldBounds().Size().x + gap;
  Place().SetPosition(position);
}

}  // namespace game
