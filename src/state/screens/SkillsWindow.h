// Shows the player's level, experience and free skill points.
#pragma once

#include "scene/Behaviour.h"

namespace engine {
class Text3D;
}

namespace game {

class SkillsWindow : public engine::Behaviour {
  BEHAVIOUR(SkillsWindow, Behaviour)

 public:
  void OnEnable() override { Print(); }
  void OnFrame() override;

  engine::Ref<engine::Text3D> level, experience, points;

 private:
  void Print();

  int skills = 0;  // levels of all skills when it was printed
};

}  // namespace game
