// For designers: logs each object below its own that should show a mesh and has none.
#pragma once

#include "scene/Behaviour.h"

namespace game {

class FindMissingMeshes : public engine::Behaviour {
  BEHAVIOUR(FindMissingMeshes, Behaviour)

 public:
  static bool HasMissingMesh(const engine::SceneObject& t);
  void FindIn(const engine::SceneObject& t0) const;

  void OnFrame() override;

  bool findNow = false;

 private:
  void PrintName(const engine::SceneObject& t) const;
};

}  // namespace game
