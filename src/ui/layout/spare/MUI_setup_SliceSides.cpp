/*
 * Builds a mesh whose left and right parts keep their shape while the middle stretches with the
 * object. Calculate turns the margin, a part of the texture, into a part of the object's width,
 * and has SlicedMesh build from both. FindHolder and Proportions are shared with the vertical
 * variant; FindHolder must come first, as Proportions uses the material unchecked.
 */
#include "ui/layout/spare/MUI_setup_SliceSides.h"

#include "base/Log.h"
#include "graphics/MeshRenderer.h"
#include "ui/layout/SlicedMesh.h"

namespace game {

BEHAVIOUR_TABLE(MUI_setup_SliceSides) {
  table.Fields<&MUI_setup_SliceSides::margin>();
  table.Operation<&MUI_setup_SliceSides::Calculate>("Calculate");
}

void MUI_setup_SliceSides::Calculate() {
  if (MeshRenderer* const holder = FindHolder(Object())) {
    const Vec2 scale(Place().Scale());
    // With margin 0.2, a texture twice as wide as high and a scale of 4 by 1, the cap is 0.2 * 2 *
    // 1 / 4 = 0.1 of the width.
    const float cap = margin * Proportions(*holder) * scale.y / scale.x;
    // A new mesh, so that others still holding the old one keep their shape.
    holder->mesh = std::make_shared<engine::Mesh>();
    SlicedMesh::Build(*holder->mesh, SlicedMesh::Cut(cap, margin), SlicedMesh::kWhole, scale);
  }
}

MeshRenderer* MUI_setup_SliceSides::FindHolder(SceneObject& object) {
  const Renderer* const renderer = object.Get<Renderer>();
  if (!renderer || !renderer->GetMaterial()) {
    engine::Log::Info("Missing material on obj: " + object.GetName());
    return nullptr;
  }
  MeshRenderer* const holder = object.Get<MeshRenderer>();
  if (!holder) engine::Log::Error("MeshFilter not found!");
  return holder;
}

float MUI_setup_SliceSides::Proportions(const MeshRenderer& holder) {
  const MaterialPtr material = holder.GetMaterial();
  const engine::TexturePtr texture = material->GetTexture();
  const Vec2 tiling = material->GetTextureScale();
  return texture ? tiling.x / tiling.y * float(texture->Width()) / float(texture->Height()) : 1;
}

}  // namespace game
