// A label whose text in the scene is a key: shows it in the language in force, and again after a switch.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class Translate : public engine::Behaviour {
  BEHAVIOUR(Translate, Behaviour)

 public:
  void OnStart() override { TranslateText(); }
  void TranslateText();
  void TranslateFromStart();  // after a new key was put into the text
  void TranslateTextIfNotTranslated();

  std::string oryginalText;  // the key; taken from the text at the first translation
};

}  // namespace game
