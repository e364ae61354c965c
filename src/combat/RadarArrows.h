// The arrow at the edge of the flight screen: points at the nearest enemy, or open hangar, that is out of view.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class RadarArrows : public engine::Behaviour {
  BEHAVIOUR(RadarArrows, Behaviour)

 public:
  static void AddNearestHangar(engine::SceneObject& n) {
    if (instance) instance->AddHangar(n);
  }

  static inline engine::Ref<RadarArrows> instance;

 private:
  void AddHangar(engine::SceneObject& n);
};

}  // namespace game
