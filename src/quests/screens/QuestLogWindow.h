// Shows all that the player has to do: the campaign's objectives, the running job, and convoys in danger.
#pragma once

#include "ui/builders/Build.h"

namespace game {

class QuestLogWindow : public Behaviour {
  BEHAVIOUR(QuestLogWindow, Behaviour)

 public:
  static constexpr float kLineHeight = 0.4f;

  static void Create(const Area& place);

  void OnEnable() override;
  void OnDisable() override;

 private:
  void Rebuild();

  Ref<SceneObject> lines;
  Vec2 size{0};
};

}  // namespace game
