// One letter to read, in the place of the inbox's list.
#pragma once

#include "quests/inbox/InboxMessage.h"
#include "ui/builders/Build.h"

namespace game {

class InboxDetailsWindow : public Behaviour {
  BEHAVIOUR(InboxDetailsWindow, Behaviour)

 public:
  void Setup(const InboxMessagePtr& m);  // and shows it
  void Delete();
  void Back();

  Vec2 room{0};  // of the screen
  Ref<SceneObject> listWindow;

 private:
  InboxMessagePtr msg;
  Ref<SceneObject> window;
};

}  // namespace game
