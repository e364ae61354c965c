// The ribbon of light that an engine or a rocket leaves behind. It starts anew whenever its object is switched on.
#pragma once

#include "graphics/Ribbon.h"
#include "scene/Behaviour.h"

namespace game {

class EngineTrail : public engine::Behaviour {
  BEHAVIOUR(EngineTrail, Behaviour)

 public:
  // A new object below `parent`; without a colour, that of "engine_trail" in assets/art/effects.json.
  static EngineTrail& Create(engine::SceneObject& parent, engine::Vec3 at, float radius,
                             std::optional<engine::Color> color = {});

  void OnEnable() override;
  void OnLateFrame() override;

  float life = 1;  // seconds of flight that it shows
  engine::Ref<engine::Ribbon> ribbon;
};

}  // namespace game
