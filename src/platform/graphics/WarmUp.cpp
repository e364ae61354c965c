/*
 * Gathers mesh parts with their materials and draws them once for each active camera whose layers
 * include them. Add needs no card, as it only fills the list. Draw leaves the list as it is and
 * ends with the screen as target.
 */
#include "graphics/WarmUp.h"

#include "graphics/Camera.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/MeshRenderer.h"
#include "scene/SceneObject.h"

namespace engine {

void WarmUp::Add(const SceneObject& tree) {
  for (const Renderer* renderer : tree.GetAllBelow<Renderer>(Search::all)) {
    const auto* model = dynamic_cast<const MeshRenderer*>(renderer);
    // Other renderers pass no mesh, and DrawFor then uses a quad.
    Add(model ? model->mesh : nullptr, renderer->Materials(), renderer->Object().Layer());
  }
}

void WarmUp::Add(const MeshPtr& mesh, const std::vector<MaterialPtr>& materials, int layer) {
  for (uint32_t part = 0; part < materials.size(); ++part) {
    // A gap is skipped, but part still counts on, so later materials keep their submesh.
    if (materials[part] && materials[part]->GetShader()) pieces_.push_back({mesh, materials[part], part, layer});
  }
}

void WarmUp::Draw() const {
  if (!GraphicsDevice::IsOpen()) return;
  for (const Camera* camera : Camera::Active()) DrawFor(*camera);
  GraphicsDevice::UseScreenAsTarget();
}

void WarmUp::DrawFor(const Camera& camera) const {
  DrawList list;
  for (const Piece& piece : pieces_) {
    // Layers 5, binary 101, shows layers 0 and 2.
    if (!(camera.layers >> piece.layer & 1)) continue;
    const DrawItem item{
        .mesh = piece.mesh.get(), .material = piece.material.get(), .matrix = Mat4(0), .submesh = piece.submesh};
    if (piece.mesh) {
      list.Add(item);
    } else {
      list.AddQuads(item, 1)[0].corners.fill(Vec3(0));
    }
  }
  camera.target ? camera.target->BindForDrawing() : GraphicsDevice::UseScreenAsTarget();
  const View view = camera.GetView();
  list.Sort(view);
  list.Draw(view);
}

}  // namespace engine
