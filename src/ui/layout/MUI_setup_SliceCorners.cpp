/*
 * Cuts the object's frame into nine parts for its present scale. Calculate must be called again
 * after each change of scale; OnStart does it only if nobody has before.
 */
#include "ui/layout/MUI_setup_SliceCorners.h"

#include "base/Log.h"
#include "graphics/MeshRenderer.h"
#include "ui/layout/SlicedMesh.h"

namespace game {

BEHAVIOUR_TABLE(MUI_setup_SliceCorners) {
  table.Fields<&MUI_setup_SliceCorners::marginU, &MUI_setup_SliceCorners::marginV,
               &MUI_setup_SliceCorners::borderScale>();
  table.Operation<&MUI_setup_SliceCorners::Calculate>("Calculate");
}

void MUI_setup_SliceCorners::OnStart() {
  if (!calculated) Calculate();
}

void MUI_setup_SliceCorners::Calculate() {
  calculated = true;
  MeshRenderer* const holder = Object().Get<MeshRenderer>();
  if (!holder) {
    engine::Log::Error("MeshFilter not found!");
    return;
  }
  const Vec2 scale(std::abs(Place().LocalScale().x), Place().LocalScale().y);
  // A new mesh each time, so that others who share the old one keep theirs.
  holder->mesh = std::make_shared<engine::Mesh>();
  // With a margin of 0.2 and a width of 4, the border is 0.05 of the mesh, which is drawn 0.2
  // wide.
  SlicedMesh::Build(*holder->mesh, SlicedMesh::Cut(borderScale * marginU / scale.x, marginU),
                    SlicedMesh::Cut(borderScale * marginV / scale.y, marginV), scale);
}

}  // namespace game
