/*
 * Makes one paint or decal place the target of the paint screen and keeps its swatch like the
 * ship. A click moves the selection frame, tells PaintDecalList the new id and has its list
 * rebuilt for it.
 */
#include "economy/paint/ColorTypePick.h"

#include "economy/paint/DecalsManager.h"
#include "economy/paint/PaintDecalList.h"
#include "graphics/Renderer.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(ColorTypePick) {
  table.Operation<&ColorTypePick::Click>("Click");
}

Routine ColorTypePick::FollowShip() {
  SetColor();
  co_await engine::NextFrame();  // a model that is new has found its record by then
  SetColor();
}

void ColorTypePick::Click() {
  // Hidden first and shown after, so a second click on the same target leaves its frame visible.
  if (instance) Show(instance->selection, false);
  instance = this;
  Show(selection, true);
  PaintDecalList::SetID(int(type));
  PaintDecalList::RefreshAfterSetColorType();
}

void ColorTypePick::SetColor() {
  // Ids from decal1 on are decal places, counted from there: decal1 itself is place 0.
  if (type >= eColorSetup::decal1)
    return color->SetTexture(
        DecalsManager::GetTexture(PaintDecalList::ShownDecal(int(type) - int(eColorSetup::decal1))));
  if (const std::optional<Color> paint = PaintDecalList::ShownColor(int(type))) color->SetColor(*paint);
}

void ColorTypePick::SetColor(Color colour) {
  // A colour must not tint the picture of a decal place, so it is dropped when one of those is
  // picked.
  if (instance && instance->type < eColorSetup::decal1) instance->color->SetColor(colour);
}

}  // namespace game
