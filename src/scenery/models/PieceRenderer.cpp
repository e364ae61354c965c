/*
 * Chooses how to draw a piece by its distance, measured in diagonals of its box, so that large
 * pieces keep their detail longer than small ones. Create puts the far mesh's material behind
 * those of the near mesh, and AddTo relies on that order when it takes the last one.
 */
#include "scenery/models/PieceRenderer.h"

#include "graphics/DrawList.h"
#include "graphics/Quality.h"
#include "scene/SceneObject.h"
#include "scenery/models/ModelMaterials.h"

namespace game {

COMPONENT_TABLE(PieceRenderer) {
  table.Fields<&PieceRenderer::farMesh>();
}

PieceRenderer& PieceRenderer::Create(engine::SceneObject& object, const Model& model, engine::MeshPtr near,
                                     engine::MeshPtr far) {
  std::vector<engine::MaterialPtr> materials = ModelMaterials::Get().For(model, "player");
  // One slot for each submesh, so that the far material lands right behind them. This has to come
  // before near is moved away.
  materials.resize(near->submeshes.size());
  materials.push_back(ModelMaterials::Get().Far(model, "player"));
  auto& renderer = object.Add<PieceRenderer>();
  renderer.mesh = std::move(near);
  renderer.farMesh = std::move(far);
  renderer.SetMaterials(std::move(materials));
  return renderer;
}

void PieceRenderer::AddTo(engine::DrawList& list, const engine::View& view, const engine::Bounds& worldBounds) const {
  constexpr float kFarFrom = 8, kGoneFrom = 250;  // distances in diagonals of its box: 70 and 2 pixels of 720
  constexpr float kFarFromWhenSimple = 2;
  const bool isSimple = engine::Quality::ShaderDetail() < engine::Quality::kFullShaders;
  // With a diagonal of 10 at zoom 1, the piece is whole below 80 (20 with simple shaders), then
  // its far mesh up to 2500.
  const float diagonal = glm::length(worldBounds.Size()) * view.Zoom();
  const float distance = glm::distance(worldBounds.Center(), view.eye);
  if (distance < (isSimple ? kFarFromWhenSimple : kFarFrom) * diagonal || !farMesh)
    return MeshRenderer::AddTo(list, view, worldBounds);
  if (distance > kGoneFrom * diagonal || Materials().empty() || !Materials().back()) return;
  engine::DrawItem item = MakeItem(worldBounds);
  item.mesh = farMesh.get();
  item.material = Materials().back().get();
  if (item.opacity > 0 && item.material->GetShader()) list.Add(item);
}

}  // namespace game
