/*
 * Shows one page of the text, or a hint while it is empty, and turns a tap into a point measured
 * from its own text, which the sink makes into a cursor position.
 */
#include "editor/dialogue/MultilineInputColliderSinkSender.h"

#include "editor/dialogue/MultilineInputColliderSink.h"
#include "flight/pad/ControllerInput.h"
#include "graphics/Text3D.h"
#include "ui/common/MUI_Input.h"

namespace game {

BEHAVIOUR_TABLE(MultilineInputColliderSinkSender) {
  table.Operation<&MultilineInputColliderSinkSender::Click>("Click");
}

void MultilineInputColliderSinkSender::SetText(const std::string& text) {
  tm->text = text;
  emptyTm->Object().SetActive(text.empty());
}

// A pad points nowhere, and writes on at the end of the page.
void MultilineInputColliderSinkSender::Click() {
  constexpr float kIntoLastLine = 0.1f;
  const Bounds written = tm->WorldBounds();
  // Far to the right and just above the lower edge, the point falls behind the last line's end.
  const Vec2 end(written.max.x + 100, tm->text.empty() ? written.max.y : written.min.y + kIntoLastLine);
  const Vec2 point = ControllerInput::HaveUIInputFromJoystick() ? end : Vec2(MUI_Input::hitPointMUI);
  if (sink) sink->SenderClicked(*this, point - Vec2(tm->Place().Position()));
}

}  // namespace game
