// The letters of one stay at a station. They go with the scene that holds this component; nothing of them is saved.
#pragma once

#include <vector>

#include "base/Callbacks.h"
#include "quests/inbox/InboxMessage.h"
#include "scene/Behaviour.h"

namespace game {

class Inbox : public engine::Behaviour {
  BEHAVIOUR(Inbox, Behaviour)

 public:
  static const std::vector<InboxMessagePtr>& GetList() { return list; }
  static bool IsEmpty() { return list.empty(); }
  static bool IsEmptyExceptOfferWall();
  static void Add(InboxMessage m);  // in the place of an older one of its kind, if there can be only one
  static void Remove(const InboxMessagePtr& m);
  static void RemoveMessagesOfType(InboxMessage::eType kind);

  void OnDestroy() override { list.clear(); }

  static inline engine::Callbacks<> changed;  // for screens that show it

 private:
  static inline std::vector<InboxMessagePtr> list;
};

}  // namespace game
