// Lights the frame of a text field, or of one of its boxes, while it is typed into.
#pragma once

#include "ui/common/Common.h"

namespace game {

class TextField;

class FieldLook : public Behaviour {
  BEHAVIOUR(FieldLook, Behaviour)

 public:
  void OnStart() override;
  void OnLateFrame() override;

 private:
  Ref<TextField> field;
  Ref<Renderer> frame;
  bool isLit = false;
};

}  // namespace game
