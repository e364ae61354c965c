// One letter in the inbox's list: who writes, and about what. A tap opens it.
#pragma once

#include "quests/inbox/InboxMessage.h"
#include "ui/builders/Build.h"

namespace game {

class InboxListWindow;

class InboxTag : public Behaviour {
  BEHAVIOUR(InboxTag, Behaviour)

 public:
  static constexpr float height = 1.14f;

  static InboxTag& Create(const Area& place, const InboxMessagePtr& m);

  void Click();

  Ref<InboxListWindow> parentWindow;

 private:
  const char* GetLabel() const;  // its icon

  InboxMessagePtr msg;
};

}  // namespace game
