/*
 * One button class for two jobs, told apart by decal: from 0 up it hands a decal to its
 * PaintDecalList, below 0 it hands over a colour. SetOwner must come first, since a click without
 * an owner does nothing. A visible padlock blocks the click as well.
 */
#include "economy/paint/ColorButton.h"

#include "economy/paint/ColorTypePick.h"
#include "economy/paint/DecalsManager.h"
#include "economy/paint/PaintDecalList.h"
#include "graphics/Renderer.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(ColorButton) {
  table.Fields<&ColorButton::closeOnClick, &ColorButton::colorR, &ColorButton::decalR, &ColorButton::padlock>();
  table.Operation<&ColorButton::Click>("Click");
}

void ColorButton::SetOwner(PaintDecalList& l) {
  owner = l;
}

void ColorButton::SetPaintColor(Color colour) {
  currColor = colour;
  colorR->SetEnabled(true);
  colorR->SetColor(colour);
}

void ColorButton::SetDecal(int d) {
  decal = d;
  decalR->SetEnabled(true);
  decalR->SetTexture(DecalsManager::GetTexture(d));
}

void ColorButton::Locked(bool b) {
  Show(padlock, b);
}

void ColorButton::Click() {
  if (!owner || (padlock && padlock->IsActive())) return;
  if (decal >= 0) return owner->SetDecal(decal);
  // Before PaintColor, which ends by marking the choice and needs to know which of several equal
  // colours was tapped.
  owner->PickButton(*this);
  owner->PaintColor(currColor);
  ColorTypePick::SetColor(currColor);
  if (isCustomColor) owner->OnClickCustomColor(*this);
  Show(closeOnClick, false);
}

}  // namespace game
