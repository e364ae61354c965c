// A label whose text in the scene is the key of a format with one parameter.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace game {

class TranslateFormat : public engine::Behaviour {
  BEHAVIOUR(TranslateFormat, Behaviour)

 public:
  void OnStart() override { Translate(); }
  void Translate();
  void TranslateFromStart();

  std::string param;
  std::string oryginalText;
};

}  // namespace game
