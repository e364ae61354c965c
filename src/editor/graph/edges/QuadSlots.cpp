/*
 * Keeps the vertex lists and the triangle list of one mesh in step while quads are added,
 * rewritten and taken out. AddSlot grows all lists and returns the number that the setters need;
 * they do not check it. The renderer and the collider of the object are given this same mesh.
 * Apart from Clear, the methods here change the lists without calling Changed, so many edits can
 * share one call.
 */
#include "editor/graph/edges/QuadSlots.h"

#include "graphics/MeshRenderer.h"
#include "physics/MeshCollider.h"

namespace game {

BEHAVIOUR_TABLE(QuadSlots) {
  table.Fields<&QuadSlots::width>();
}

QuadSlots::QuadSlots() {
  mesh->positions.reserve(4 * capacity);
  mesh->uv.reserve(4 * capacity);
  mesh->uv2.reserve(4 * capacity);
  mesh->colors.reserve(4 * capacity);
  mesh->submeshes.emplace_back().reserve(6 * capacity);
}

void QuadSlots::OnCreate() {
  if (auto* const renderer = Object().Get<MeshRenderer>()) renderer->mesh = mesh;
  if (auto* const collider = Object().Get<engine::MeshCollider>()) collider->SetMesh(mesh);
}

void QuadSlots::Clear() {
  mesh->positions.clear();
  mesh->uv.clear();
  mesh->uv2.clear();
  mesh->colors.clear();
  // The submesh is emptied but stays, because AddSlot writes to submeshes[0].
  mesh->submeshes[0].clear();
  mesh->Changed();
}

void QuadSlots::ToggleCollider(bool toggle) {
  if (auto* const collider = Object().Get<engine::MeshCollider>()) collider->SetEnabled(toggle);
}

int QuadSlots::AddSlot() {
  const auto first = uint32_t(mesh->positions.size());
  mesh->positions.resize(first + 4, Vec3(0));
  mesh->uv.resize(first + 4, Vec2(0));
  mesh->uv2.resize(first + 4, Vec4(0));
  mesh->colors.resize(first + 4);
  // Two triangles share the diagonal from corner 0 to corner 2. Slot 2 starts at vertex 8 and gets
  // 8, 9, 10 and 10, 11, 8.
  for (const uint32_t corner : {0u, 1u, 2u, 2u, 3u, 0u}) mesh->submeshes[0].push_back(first + corner);
  return int(first / 4);
}

void QuadSlots::RemoveSlot(int idx) {
  if (idx < 0 || Count() == 0) return;
  const int first = 4 * std::min(idx, Count() - 1);
  const auto erase = [first](auto& list) { list.erase(list.begin() + first, list.begin() + first + 4); };
  erase(mesh->positions);
  erase(mesh->uv);
  erase(mesh->uv2);
  erase(mesh->colors);
  // Cutting the end is enough: removing slot 0 of three leaves 8 vertices and the first 12
  // indices, which fit the two slots that moved down.
  mesh->submeshes[0].resize(size_t(Count()) * 6);  // a slot's triangles depend on its number alone
}

void QuadSlots::SetSlot(int idx, const std::array<Vec2, 4>& corners, float farU) {
  // Texture u runs from the edge between corners 0 and 1 to the opposite one, so the order of the
  // corners sets its direction.
  const std::array<Vec2, 4> uvs = {Vec2(0, 0), Vec2(0, 1), Vec2(farU, 1), Vec2(farU, 0)};
  for (size_t k = 0; k < 4; ++k) {
    mesh->positions[size_t(idx) * 4 + k] = Vec3(corners[k], 0);
    mesh->uv[size_t(idx) * 4 + k] = uvs[k];
  }
}

void QuadSlots::SetSlotValues(int idx, Vec4 values) {
  std::fill_n(mesh->uv2.begin() + 4 * idx, 4, values);
}

void QuadSlots::SetSlotColor(int idx, Color color) {
  std::fill_n(mesh->colors.begin() + 4 * idx, 4, color);
}

}  // namespace game
