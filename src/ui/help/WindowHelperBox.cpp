/*
 * Fills and toggles one explanation. SetText works in a fixed order, since each step uses the
 * result before it: the text is broken into lines, the box is sized, then its border is cut.
 */
#include "ui/help/WindowHelperBox.h"

#include "graphics/Text3D.h"
#include "ui/layout/MUI_setup_SliceCorners.h"
#include "ui/text/MUI_TextSizedBox.h"
#include "ui/text/MUI_setup_LineBreak.h"

namespace game {

BEHAVIOUR_TABLE(WindowHelperBox) {
  table.Fields<&WindowHelperBox::text, &WindowHelperBox::lineBreak, &WindowHelperBox::box, &WindowHelperBox::slicer>();
}

void WindowHelperBox::SetText(const std::string& shown) {
  if (text) text->text = shown;
  if (lineBreak) lineBreak->BreakNow();
  if (box) box->Recalculate();
  if (slicer) slicer->Calculate();
}

void WindowHelperBox::Toggle(bool toggle) {
  Object().SetActive(toggle);
}

}  // namespace game
