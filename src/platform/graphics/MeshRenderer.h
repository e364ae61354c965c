// Shows a mesh, which many renderers may share, with one material for each of its parts.
#pragma once

#include "graphics/Mesh.h"
#include "graphics/Renderer.h"

namespace engine {

class MeshRenderer : public Renderer {
  COMPONENT(MeshRenderer, Renderer)
 public:
  MeshPtr mesh;

  void AddTo(DrawList& list, const View& view, const Bounds& worldBounds) const override;

 protected:
  Bounds LocalBounds() const override { return mesh ? mesh->GetBounds() : Bounds(); }
};

}  // namespace engine
