/*
 * Fits the picture of an assigned renderer into an area with the same shrinking as
 * MUI_setup_TextArea, but makes no first fit by itself.
 */
#include "ui/text/spare/MUI_setup_TextArea_nomono.h"

#include "graphics/Renderer.h"
#include "ui/scrolling/MUI_ClippedScroll.h"
#include "ui/text/MUI_setup_TextArea.h"

namespace game {

BEHAVIOUR_TABLE(MUI_setup_TextArea_nomono) {
  table.Fields<&MUI_setup_TextArea_nomono::W, &MUI_setup_TextArea_nomono::H, &MUI_setup_TextArea_nomono::r>();
  table.Operation<&MUI_setup_TextArea_nomono::Calculate>("Calculate");
  table.Operation<&MUI_setup_TextArea_nomono::TextChanged>(UiMessage::kTextChanged);
}

void MUI_setup_TextArea_nomono::Calculate() {
  // Recorded on the first call only, since a later call could read a scale that has already been
  // shrunk.
  if (!std::exchange(scaleInited, true)) scaleOrg = Place().LocalScale();
  if (r) MUI_setup_TextArea::Fit(*r, scaleOrg, {W, H});
}

void MUI_setup_TextArea_nomono::CalculateText(bool notifyChanged) {
  Calculate();
  if (!notifyChanged) return;
  if (MUI_ClippedScroll* const scroll = Object().GetUpwards<MUI_ClippedScroll>()) scroll->ContentsChanged();
}

}  // namespace game
