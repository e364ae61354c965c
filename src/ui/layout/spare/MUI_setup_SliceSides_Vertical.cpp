/*
 * Builds a mesh whose top and bottom parts keep their shape while the middle stretches in height.
 */
#include "ui/layout/spare/MUI_setup_SliceSides_Vertical.h"

#include "graphics/MeshRenderer.h"
#include "ui/layout/SlicedMesh.h"
#include "ui/layout/spare/MUI_setup_SliceSides.h"

namespace game {

BEHAVIOUR_TABLE(MUI_setup_SliceSides_Vertical) {
  table.Fields<&MUI_setup_SliceSides_Vertical::margin>();
  table.Operation<&MUI_setup_SliceSides_Vertical::Calculate>("Calculate");
}

void MUI_setup_SliceSides_Vertical::Calculate() {
  if (MeshRenderer* const holder = MUI_setup_SliceSides::FindHolder(Object())) {
    const Vec2 scale(Place().Scale());
    // Margin 0.2, a texture half as wide as high and a scale of 1 by 4 give 0.2 / 0.5 * 1 / 4 =
    // 0.1 of the height.
    const float cap = margin / MUI_setup_SliceSides::Proportions(*holder) * scale.x / scale.y;
    holder->mesh = std::make_shared<engine::Mesh>();
    SlicedMesh::Build(*holder->mesh, SlicedMesh::kWhole, SlicedMesh::Cut(cap, margin), scale);
  }
}

}  // namespace game
