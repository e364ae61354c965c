// The inbox's letters, a row each, in a window that grows with them.
#pragma once

#include "ui/builders/Build.h"

namespace game {

class InboxDetailsWindow;

class InboxListWindow : public Behaviour {
  BEHAVIOUR(InboxListWindow, Behaviour)

 public:
  static constexpr float kWidth = 6.5f;

  void Rebuild();
  void Close();

  void OnEnable() override;
  void OnDisable() override;

  Vec2 room{0};             // of the screen
  Ref<SceneObject> screen;  // holds this window and that of the details
  Ref<InboxDetailsWindow> detailsWindow;
  Ref<SceneObject> questsWindow;

 private:
  Ref<SceneObject> tags;
};

}  // namespace game
