/*
 * Target and name are read at each call, so a change by the setters counts from the next use.
 */
#include "ui/common/ConfiguredCall.h"

namespace game {

BEHAVIOUR_TABLE(ConfiguredCall) {
  table.Fields<&ConfiguredCall::objectToCall, &ConfiguredCall::functionToCall>();
}

void ConfiguredCall::SendCall(const Argument& argument, Receiver receiver) {
  if (objectToCall) objectToCall->Send(functionToCall, argument, receiver);
}

}  // namespace game
