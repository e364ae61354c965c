// Lets an airship smoke and slowly burn once its hull is dead.
#pragma once

#include "combat/hulls/Hull.h"
#include "graphics/Renderer.h"
#include "scene/Behaviour.h"

namespace game {

class ZeppelinDestroyed : public engine::Behaviour {
  BEHAVIOUR(ZeppelinDestroyed, Behaviour)

 public:
  void OnStart() override { hull = Object().Get<Hull>(); }
  void OnFrame() override;

  engine::MaterialPtr mat;  // of the wreck
  engine::Ref<engine::Renderer> rend;
  engine::Ref<engine::SceneObject> smoke;

 private:
  void Burn();

  engine::Ref<Hull> hull;
  bool work = false;  // it is a wreck
  float fire = 0;     // the alpha of its "_Color1"
};

}  // namespace game
