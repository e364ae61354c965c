/*
 * Turns one rock into sixteen looks and many rocks into one mesh. MakeAtlasCopies fills the other
 * fifteen places, MergeChildren joins what was placed below an object, and ShowMerged puts the
 * mesh on display with the rock's material. RockMaterial and MakeAtlasCopies need the rock itself,
 * so they come before ReleaseAtlasCopies.
 */
#include "scenery/space/MergedRocks.h"

#include "scenery/models/MergeMesh.h"

namespace game {

using engine::MeshRenderer;
using engine::SceneObject;

BEHAVIOUR_TABLE(MergedRocks) {
  table.Fields<&MergedRocks::prefabBig>();
}

engine::MaterialPtr MergedRocks::RockMaterial() const {
  const auto* const renderer = prefabBig[0] ? prefabBig[0]->Get<MeshRenderer>() : nullptr;
  return renderer ? renderer->GetMaterial() : nullptr;
}

void MergedRocks::MakeAtlasCopies(SceneObject* parent) {
  for (size_t k = 1; k < kLooks; ++k) {
    prefabBig[k] = SceneObject::Copy(*prefabBig[0], parent);
    // Row and column of the cell come from k: 6 gives column 2, row 1, an offset of (0.5, 0.25).
    prefabBig[k]->Get<MeshRenderer>()->OwnMaterial()->SetTextureOffset(engine::Vec2(k % 4, k / 4) * 0.25f);
  }
}

void MergedRocks::ReleaseAtlasCopies() {
  for (const auto& rock : prefabBig) SceneObject::Destroy(rock.Get());
}

engine::MeshPtr MergedRocks::MergeChildren(SceneObject& object, int count) {
  auto& merger = object.Add<MergeMesh>();
  merger.mergeToOneMaterial = merger.deleteChildren = true;
  // The count is of the placed rocks; the limit leaves room for the sixteen looks as well.
  merger.maxObjectsToMerge = count + int(kLooks);
  merger.MergeMeshNow();
  SceneObject::Destroy(&merger);
  const engine::MeshPtr mesh = object.Get<MeshRenderer>()->mesh;
  mesh->RecalculateTangents();
  return mesh;
}

void MergedRocks::ShowMerged(SceneObject& object, engine::MeshPtr mesh, engine::MaterialPtr material) {
  auto& renderer = object.GetOrAdd<MeshRenderer>();
  renderer.mesh = std::move(mesh);
  renderer.SetMaterial(std::move(material));
  // The rock's offset and scale select one cell and would otherwise apply to the whole merged
  // mesh.
  renderer.OwnMaterial()->SetTextureOffset(engine::Vec2(0));
  renderer.OwnMaterial()->SetTextureScale(engine::Vec2(1));
}

}  // namespace game
