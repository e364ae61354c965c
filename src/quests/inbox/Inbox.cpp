/*
 * Edits one static list of letters that outlives no scene, since the component empties it when
 * destroyed. Additions and successful removals end with `changed`, so that screens follow the
 * list.
 */
#include "quests/inbox/Inbox.h"

namespace game {

BEHAVIOUR_TABLE(Inbox) {}

// An empty list also answers true.
bool Inbox::IsEmptyExceptOfferWall() {
  return std::ranges::all_of(list, [](const InboxMessagePtr& m) { return m->type == InboxMessage::eType::offerWall; });
}

void Inbox::Add(InboxMessage m) {
  // The older letter goes first, or the new one would be erased with it.
  if (m.CanBeOnlyOne()) std::erase_if(list, [&m](const InboxMessagePtr& older) { return older->type == m.type; });
  list.push_back(std::make_shared<InboxMessage>(std::move(m)));
  changed();
}

void Inbox::Remove(const InboxMessagePtr& m) {
  if (std::erase(list, InboxMessagePtr(m)) > 0) changed();  // a copy: m may be the list's own
}

void Inbox::RemoveMessagesOfType(InboxMessage::eType kind) {
  if (std::erase_if(list, [kind](const InboxMessagePtr& m) { return m->type == kind; }) > 0) changed();
}

}  // namespace game
