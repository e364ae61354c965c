// A row for one transport line: what goes from where to where, how it is doing, and its switch.
#pragma once

#include "economy/stations/TransportLines.h"
#include "ui/common/Common.h"

namespace game {

class CloudSave_Checkbox;

class TransportLineTag : public Behaviour {
  BEHAVIOUR(TransportLineTag, Behaviour)

 public:
  void Setup(TransportLinePtr tl);
  void Print();
  void Activate();  // or switches it off

  Ref<Text3D> description, button;
  Ref<CloudSave_Checkbox> toggle;

 private:
  std::string Route() const;

  TransportLinePtr transportLine;
};

}  // namespace game
