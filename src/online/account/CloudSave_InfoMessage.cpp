/*
 * Sets the colour and the icon by whether the message is a warning. An empty message never counts
 * as one, and switches the whole object off.
 */
#include "online/account/CloudSave_InfoMessage.h"

#include "graphics/Text3D.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_InfoMessage) {}

void CloudSave_InfoMessage::ShowText(const std::string& message, bool warning) {
  shown = message;
  isWarning = warning && !shown.empty();
  Object().SetActive(!shown.empty());
  if (text) text->SetColor(isWarning ? textColorWarning : textColorInfo);
  Write(text, shown);
  Show(warningIcon, isWarning);
  Show(infoIcon, !isWarning);
}

}  // namespace game
