#include "editor/dialogue/MultilineInputColliderSinkSender.h"

#include "editor/dialogue/MultilineInputColliderSink.h"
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

void MultilineInputColliderSinkSender::Click() {
  if (sink) sink->SenderClicked(*this, Vec2(MUI_Input::hitPointMUI - tm->Place().Position()));
}

}  // namespace game
