// Lights the frame of a text field while it is typed into.
#pragma once

#include "ui/Common.h"

namespace game {

class MUI_InputText;
class MUI_MultilineInputText;

class FieldLook : public Behaviour {
  BEHAVIOUR(FieldLook, Behaviour)

 public:
  void OnLateFrame() override;

 private:
  bool isLit = false;
};

}  // namespace game
