// An aid for whoever builds a catalogue of projectiles: names the objects below it after their types.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class MissileManager_FillNames : public engine::Behaviour {
  BEHAVIOUR(MissileManager_FillNames, Behaviour)

 public:
  static void UpdateMissileNamesOnAllChildren(const engine::SceneObject& t0);
  void OnFrame() override;

  bool updateNames = false;
};

}  // namespace game
