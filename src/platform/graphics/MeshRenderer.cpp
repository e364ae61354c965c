/*
 * Adds a draw item to the list for each submesh that has a material with a shader, unless the
 * whole is invisible.
 */
#include "graphics/MeshRenderer.h"

#include "graphics/DrawList.h"

namespace engine {

COMPONENT_TABLE(MeshRenderer) {
  table.Fields<&MeshRenderer::mesh>();
}

void MeshRenderer::AddTo(DrawList& list, const View&, const Bounds& worldBounds) const {
  if (!mesh) return;
  DrawItem item = MakeItem(worldBounds);
  if (item.opacity <= 0) return;
  item.mesh = mesh.get();
  // Submeshes beyond the last material are not drawn: three with two materials give two items.
  const size_t parts = std::min(mesh->submeshes.size(), Materials().size());
  for (size_t part = 0; part < parts; ++part) {
    item.material = Materials()[part].get();
    item.submesh = uint32_t(part);
    if (item.material && item.material->GetShader()) list.Add(item);
  }
}

}  // namespace engine
