// The streaks that rush past the chase camera while the player boosts.
#pragma once

#include "graphics/MeshRenderer.h"
#include "scene/Behaviour.h"

namespace game {

class Speed : public engine::Behaviour {
  BEHAVIOUR(Speed, Behaviour)

 public:
  static Speed& Create(engine::SceneObject* parent = nullptr);

  void OnCreate() override { renderer = Object().Get<engine::MeshRenderer>(); }
  void OnStart() override;
  void OnLateFrame() override;

  int dropsCount = 50;

 private:
  float offset = 0;  // how far the streaks have run, 0..2
  engine::Ref<engine::MeshRenderer> renderer;
};

}  // namespace game
