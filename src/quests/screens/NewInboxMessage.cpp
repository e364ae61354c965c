/*
 * Prints the number of waiting letters at the start and at each change of the inbox, and switches
 * itself off once only the offer wall is left.
 */
#include "quests/screens/NewInboxMessage.h"

#include "graphics/Text3D.h"
#include "quests/inbox/Inbox.h"
#include "ui/common/Show.h"

namespace game {

BEHAVIOUR_TABLE(NewInboxMessage) {
  table.Fields<&NewInboxMessage::count>();
}

void NewInboxMessage::OnStart() {
  Inbox::changed.Add(this, &NewInboxMessage::Print);
  Print();
}

void NewInboxMessage::Print() {
  Write(count, std::to_string(Inbox::GetList().size()));
  if (Inbox::IsEmptyExceptOfferWall()) Object().SetActive(false);
}

}  // namespace game
