// Whoever runs cloud requests, and hears how they go.
#pragma once

#include "ui/common/Common.h"

namespace game {

class CloudSave_ServerCoroutine;

class CloudSave_CoroutineCallback : public Behaviour {
  BEHAVIOUR(CloudSave_CoroutineCallback, Behaviour)

 public:
  virtual void OnStartCoroutine(CloudSave_ServerCoroutine&) {}
  virtual void OnEndCoroutine(CloudSave_ServerCoroutine&) {}  // its results are final

  // Each text is the key of one, or a reply with an error tag. Two of them stand in one line.
  void InfoMessage(const std::string& strMsg, bool warning) { InfoMessage(strMsg, "", warning); }
  void InfoMessage(const std::string& strMsg1, const std::string& strMsg2, bool warning) {
    OnInfoMessage(strMsg1, strMsg2, warning);
  }

  // What a player reads of such texts.
  static std::string TranslateTextWithErrorParse(const std::string& text, const std::string& second = "");
  static std::string TranslateText(const std::string& text);

 protected:
  virtual void OnInfoMessage(const std::string& first, const std::string& second, bool warning) = 0;
};

}  // namespace game
