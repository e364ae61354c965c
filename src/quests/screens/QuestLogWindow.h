// Shows the player's objectives.
#pragma once

#include "scene/Behaviour.h"

namespace engine {
class Text3D;
}

namespace game {

class QuestLogWindow : public engine::Behaviour {
  BEHAVIOUR(QuestLogWindow, Behaviour)

 public:
  void OnEnable() override;
  void OnDisable() override;

  engine::Ref<engine::Text3D> tm;

 private:
  void Write();
};

}  // namespace game
