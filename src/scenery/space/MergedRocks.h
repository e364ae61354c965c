// What the far belt and the debris near the ship share: both are many copies of one rock in one mesh.
#pragma once

#include "graphics/MeshRenderer.h"
#include "scene/Behaviour.h"

namespace game {

class MergedRocks : public engine::Behaviour {
  BEHAVIOUR(MergedRocks, Behaviour)

 public:
  static constexpr size_t kLooks = 16;

  // The first is the rock, an object below this one whose material shows one cell of an atlas of 4 by 4. While the mesh
  // is built, the others are its copies with the other cells.
  std::array<engine::Ref<engine::SceneObject>, kLooks> prefabBig;

 protected:
  engine::MaterialPtr RockMaterial() const;  // none without a rock
  void MakeAtlasCopies(engine::SceneObject* parent);
  void ReleaseAtlasCopies();  // at the end of the frame, and the rock itself
  static engine::MeshPtr MergeChildren(engine::SceneObject& object, int count);
  static void ShowMerged(engine::SceneObject& object, engine::MeshPtr mesh, engine::MaterialPtr material);
};

}  // namespace game
