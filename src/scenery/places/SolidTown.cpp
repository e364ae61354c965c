/*
 * Gives the merged mesh of a town a collider on the hull layer and adds its shadow to the lightmap
 * at the town's own height; without a merged mesh it does nothing.
 */
#include "scenery/places/SolidTown.h"

#include "graphics/MeshRenderer.h"
#include "physics/Layers.h"
#include "physics/MeshCollider.h"
#include "scenery/forest/Lightmap.h"

namespace game {

BEHAVIOUR_TABLE(SolidTown) {
  table.Operation<&SolidTown::MergeMeshNow>("MergeMeshNow");
}

void SolidTown::MergeMeshNow() {
  const auto* const merged = Object().Get<engine::MeshRenderer>();
  if (!merged || !merged->mesh) return;
  Object().SetLayer(engine::Layers::kHull);
  Object().GetOrAdd<engine::MeshCollider>().SetMesh(merged->mesh);
  Lightmap::AddShadowMesh(*merged->mesh, Place(), Place().Position().y);
  Lightmap::Apply();
}

}  // namespace game
