// A gun that fires now and then for show, and hurts nobody.
#pragma once

#include <string>

#include "graphics/Animation.h"
#include "mission/effects/eFX.h"
#include "scene/Behaviour.h"

namespace game {

class Artillery : public engine::Behaviour {
  BEHAVIOUR(Artillery, Behaviour)

 public:
  void Shoot();

  void OnStart() override;
  void OnFrame() override;

  eFX shootFX{};
  engine::Ref<engine::SceneObject> shootPos;  // the muzzle
  engine::Ref<engine::Animation> anim;
  std::string shootAnimName;

 private:
  double time = 100000;  // of the next shot
};

}  // namespace game
