// Translates the text on its object through the game's adapter, for screens that know nothing else of the game.
#pragma once

#include "ui/common/Common.h"

namespace game {

class CloudSave_Translate : public Behaviour {
  BEHAVIOUR(CloudSave_Translate, Behaviour)

 public:
  void TranslateText();
  void TranslateFromStart();  // the text that is there now is the key
  bool IsTranslated() const { return translated; }
  void OnCreate() override { TranslateText(); }

 private:
  std::string oryginalText;
  bool translated = false;
};

}  // namespace game
