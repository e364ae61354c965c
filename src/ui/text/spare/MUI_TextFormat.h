// Turns a text into capitals, once.
#pragma once

#include "ui/common/Common.h"

namespace game {

class MUI_TextFormat : public Behaviour {
  BEHAVIOUR(MUI_TextFormat, Behaviour)

 public:
  void OnCreate() override;
  void OnStart() override;

  bool uppercase = false;

 private:
  Ref<Text3D> tm;
};

}  // namespace game
