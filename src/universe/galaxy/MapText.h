// Shows the day and hour, or the score, on the star map.
#pragma once

#include <string>

#include "scene/Behaviour.h"

namespace engine {
class Text3D;
}

namespace game {

class MapText : public engine::Behaviour {
  BEHAVIOUR(MapText, Behaviour)

 public:
  static std::string GetDayTimeText(int time);
  void OnEnable() override;

  engine::Ref<engine::Text3D> text;
  bool score = false;
};

}  // namespace game
