/*
 * Fills the message screen and passes on its outcome. Init stores the callback and the screen to
 * return to, and Close hands both to the controller with the answer, so Init has to come before
 * the first press.
 */
#include "online/account/CloudSave_Screen_Message.h"

#include "graphics/Text3D.h"
#include "online/cloud/CloudSave_Controller.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(CloudSave_Screen_Message) {}

void CloudSave_Screen_Message::Init(const std::string& text, bool okcancel, bool warning, CloudSave_Screen* backTo,
                                    Callback<bool> onResult) {
  Write(messageText, text);
  Show(buttonOK, okcancel);
  Show(buttonCancel, okcancel);
  Show(buttonClose, !okcancel);
  Show(textWarning, warning);
  backToScreen = backTo;
  resultCallback = std::move(onResult);
}

void CloudSave_Screen_Message::Close(bool result) {
  Controller().On_MessageScreen_Closed(backToScreen.Get(), resultCallback, result);
}

}  // namespace game
