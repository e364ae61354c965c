/*
 * On request, walks down the tree below its object and logs a path for each find.
 */
#include "scenery/ships/spare/FindMissingMeshes.h"

#include "base/Log.h"
#include "graphics/MeshRenderer.h"

namespace game {

using engine::MeshRenderer;
using engine::SceneObject;

BEHAVIOUR_TABLE(FindMissingMeshes) {
  table.Fields<&FindMissingMeshes::findNow>();
}

void FindMissingMeshes::OnFrame() {
  if (std::exchange(findNow, false)) FindIn(Object());
}

bool FindMissingMeshes::HasMissingMesh(const SceneObject& t) {
  const MeshRenderer* const renderer = t.Get<MeshRenderer>();
  // An object without a renderer has nothing to show and does not count.
  return renderer && !renderer->mesh;
}

void FindMissingMeshes::FindIn(const SceneObject& t0) const {
  for (const SceneObject* child : t0.Children()) {
    if (HasMissingMesh(*child)) PrintName(*child);
    FindIn(*child);
  }
}

void FindMissingMeshes::PrintName(const SceneObject& t) const {
  std::string path = t.GetName();
  // The path leaves out the object that searches: a find below its child Wing reads Wing/Gun.
  for (const SceneObject* above = t.Parent(); above && above != &Object(); above = above->Parent())
    path = above->GetName() + "/" + path;
  engine::Log::Warning("Missing mesh in: " + path);
}

}  // namespace game
