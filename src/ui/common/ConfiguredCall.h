// What buttons and other controls do when used: call an operation of a screen by its name.
#pragma once

#include "ui/common/Common.h"

namespace game {

class ConfiguredCall : public Behaviour {
  BEHAVIOUR(ConfiguredCall, Behaviour)

 public:
  void SetObjectToCall(SceneObject* obj) { objectToCall = obj; }
  void SetFunctionToCall(std::string fun) { functionToCall = std::move(fun); }

  Ref<SceneObject> objectToCall;
  std::string functionToCall;

 protected:
  // Nothing without a target; one that lacks a required operation is an error line.
  void SendCall(const Argument& argument = {}, Receiver receiver = Receiver::required);
};

}  // namespace game
