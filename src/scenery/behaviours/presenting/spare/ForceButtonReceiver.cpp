/*
 * Compares the standing request with its own id once, and sends its object a click if they match.
 */
#include "scenery/behaviours/presenting/spare/ForceButtonReceiver.h"

#include "ui/services/UiMessage.h"

namespace game {

BEHAVIOUR_TABLE(ForceButtonReceiver) {
  table.Fields<&ForceButtonReceiver::myID>();
}

void ForceButtonReceiver::OnStart() {
  // Without the first test, a receiver left at none would match an empty request.
  if (ForceButton::id != eButtonID::none && ForceButton::id == myID) Object().Send(UiMessage::Click);
}

}  // namespace game
