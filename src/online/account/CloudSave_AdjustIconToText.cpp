/*
 * Waits until the next frame has ended, then moves its object sideways to stand left or right of
 * the text, or of text and caption together. Height and depth stay as they are.
 */
#include "online/account/CloudSave_AdjustIconToText.h"

#include "core/services/MUI_data.h"
#include "graphics/Text3D.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_AdjustIconToText) {
  table.Operation<&CloudSave_AdjustIconToText::AdjustToText>("AdjustToText");
}

Routine CloudSave_AdjustIconToText::AdjustToText() {
  co_await engine::NextFrame();  // the text has its final size by then
  co_await engine::FrameEnd();
  const SceneObject* const beside = textObject ? textObject.Get() : Object().Parent();
  Renderer* const text = beside ? beside->Get<Renderer>() : nullptr;
  Renderer* const icon = Object().GetBelow<Renderer>();
  if (!text || !icon) co_return;
  Bounds words = text->WorldBounds();
  if (caption) words.Add(caption->WorldBounds());
  // From centre to centre: words 10 wide, an icon 2 wide and a scaled margin of 1 give 7.
  const float distance = (words.Size().x + icon->WorldBounds().Size().x) / 2 + margin * MUI_data::scale;
  Vec3 position = Place().Position();
  position.x = words.Center().x + (toRight ? distance : -distance);
  Place().SetPosition(position);
}

}  // namespace game
