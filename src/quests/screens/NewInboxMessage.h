// The badge on the envelope: how many letters wait. Once none does, it is gone for this stay.
#pragma once

#include "ui/common/Common.h"

namespace game {

class NewInboxMessage : public Behaviour {
  BEHAVIOUR(NewInboxMessage, Behaviour)

 public:
  void OnStart() override;

  Ref<Text3D> count;

 private:
  void Print();
};

}  // namespace game
