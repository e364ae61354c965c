// The parts of a list's template item that a window fills in for each row.
#pragma once

#include "ui/common/Common.h"

namespace game {

class WindowItem : public Behaviour {
  BEHAVIOUR(WindowItem, Behaviour)

 public:
  std::vector<Ref<Text3D>> textMeshes;
  std::vector<Ref<Renderer>> renderers;
  std::vector<Ref<MeshRenderer>> meshFilters;
  std::vector<Ref<SceneObject>> objects;
};

}  // namespace game
