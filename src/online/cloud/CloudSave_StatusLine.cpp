#include "online/cloud/CloudSave_StatusLine.h"

#include "core/services/InARow.h"
#include "core/services/Trl.h"
#include "graphics/Text3D.h"
#include "online/cloud/CloudSave_CoroutineCallback.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_StatusLine) {}

void CloudSave_StatusLine::Say(std::string first, std::string second) {
  message = std::move(first);
  addition = std::move(second);
  OnEnable();
}

void CloudSave_StatusLine::OnEnable() {
  const std::string prefix = message.find("Error") == message.npos ? "" : Trl::Get("tCloudMainMenuMessagePrefix");
  const std::string text =
      CloudSave_CoroutineCallback::TranslateTextWithErrorParse(Trl::Has(message) ? Trl::Get(message) : message);
  Write(Object().Get<Text3D>(), InARow(InARow(prefix, text), addition));
}

}  // namespace game
