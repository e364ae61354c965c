/*
 * Keeps one mesh for the object's lifetime: Init builds it, and later calls of Calculate only move
 * its corners to suit the current scale. Whichever of OnCreate and Calculate comes first makes the
 * mesh.
 */
#include "ui/layout/MUI_update_SliceCornersNoAlloc.h"

#include "graphics/MeshRenderer.h"
#include "ui/layout/SlicedMesh.h"

namespace game {

BEHAVIOUR_TABLE(MUI_update_SliceCornersNoAlloc) {
  table.Fields<&MUI_update_SliceCornersNoAlloc::marginU, &MUI_update_SliceCornersNoAlloc::marginV,
               &MUI_update_SliceCornersNoAlloc::borderScale>();
  table.Operation<&MUI_update_SliceCornersNoAlloc::Calculate>("Calculate");
}

void MUI_update_SliceCornersNoAlloc::OnCreate() {
  if (!mesh) Init();
}

void MUI_update_SliceCornersNoAlloc::Init() {
  mesh = std::make_shared<engine::Mesh>();
  // The renderer gets the mesh only here; Calculate then changes it in place.
  if (MeshRenderer* const holder = Object().Get<MeshRenderer>()) holder->mesh = mesh;
  const Vec2 scale(Place().LocalScale());
  SlicedMesh::Build(*mesh, Columns(scale), Rows(scale), scale);
}

void MUI_update_SliceCornersNoAlloc::Calculate() {
  if (!mesh) return Init();
  const Vec2 scale(Place().LocalScale());
  // Works without resizing because Cut returns four lines each time, so the 16 corners from Init
  // still fit.
  SlicedMesh::Place(*mesh, Columns(scale), Rows(scale), scale);
}

SlicedMesh::Lines MUI_update_SliceCornersNoAlloc::Columns(Vec2 scale) const {
  // Dividing by the scale cancels the stretching: at a width of 2, a margin of 0.2 becomes 0.1 of
  // the mesh.
  return SlicedMesh::Cut(borderScale * marginU / scale.x, marginU);
}

SlicedMesh::Lines MUI_update_SliceCornersNoAlloc::Rows(Vec2 scale) const {
  return SlicedMesh::Cut(borderScale * marginV / scale.y, marginV);
}

}  // namespace game
