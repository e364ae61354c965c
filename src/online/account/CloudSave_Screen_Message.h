// Tells the player something about the account, or asks.
#pragma once

#include "online/account/CloudSave_Screen.h"

namespace game {

// One screen serves for notices and questions alike; Init decides which by the buttons it shows.
class CloudSave_Screen_Message : public CloudSave_Screen {
  BEHAVIOUR(CloudSave_Screen_Message, CloudSave_Screen)

 public:
  void Init(const std::string& text, bool okcancel, bool warning, CloudSave_Screen* backTo, Callback<bool> onResult);
  void OnClickOK() { Close(true); }
  // A notice leaves nothing to refuse, so closing it counts as true, and only Cancel answers
  // false.
  void OnClickClose() { Close(true); }
  void OnClickCancel() { Close(false); }

  Ref<Text3D> messageText;
  Ref<SceneObject> textWarning, buttonOK, buttonCancel, buttonClose;

 private:
  void Close(bool result);

  // Set by Init and read by Close.
  Ref<CloudSave_Screen> backToScreen;
  Callback<bool> resultCallback;
};

}  // namespace game
