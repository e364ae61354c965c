// Shows a piece of a big ship or a station by how large it looks: whole, then as its far mesh, and not at all once it
// would cover two pixels. Each piece decides for itself, so the bow of a ship is detailed while its stern is not.
//
// Its last material is that of the far mesh, so whatever repaints all materials of a renderer repaints both.
#pragma once

#include "graphics/MeshRenderer.h"

namespace game {

struct Model;

class PieceRenderer : public engine::MeshRenderer {
  COMPONENT(PieceRenderer, engine::MeshRenderer)

 public:
  // In the player's paints. Both meshes are the model's.
  static PieceRenderer& Create(engine::SceneObject& object, const Model& model, engine::MeshPtr near,
                               engine::MeshPtr far);

  void AddTo(engine::DrawList& list, const engine::View& view, const engine::Bounds& worldBounds) const override;

  engine::MeshPtr farMesh;
};

}  // namespace game
