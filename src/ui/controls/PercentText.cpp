/*
 * Polls the slider late in the frame and rewrites the text only when the rounded percentage
 * changes: 0.426 gives 43%.
 */
#include "ui/controls/PercentText.h"

#include "graphics/Text3D.h"
#include "ui/controls/MUI_Slider.h"

namespace game {

BEHAVIOUR_TABLE(PercentText) {
  table.Fields<&PercentText::slider>();
}

void PercentText::OnLateFrame() {
  const int percent = slider ? int(std::lround(slider->GetVal() * 100)) : shown;
  if (percent == shown) return;
  shown = percent;
  Object().Get<Text3D>()->text = fmt::format("{}%", percent);
}

}  // namespace game
