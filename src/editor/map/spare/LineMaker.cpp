/*
 * Draws a line between two points of the map as a flat quad, rebuilt as a new mesh at each call
 * and given to the object's own renderer.
 */
#include "editor/map/spare/LineMaker.h"

#include "graphics/MeshRenderer.h"

namespace game {

BEHAVIOUR_TABLE(LineMaker) {
  table.Fields<&LineMaker::width>();
}

void LineMaker::OnCreate() {
  renderer = Object().GetOrAdd<MeshRenderer>();
  Draw(Vec3(0), Vec3(0));
}

void LineMaker::Draw(Vec3 p, Vec3 q) {
  if (!renderer) return;
  const Vec3 from(p.x, p.z, 0), to(q.x, q.z, 0);
  const Vec3 along = engine::Normalized(from - to);
  // Square to the line, so the strip is twice the width across. From (0, 0) to (4, 0) with width
  // 1, side is (0, -1, 0) and repeats is 4.
  const Vec3 side = Vec3(-along.y, along.x, 0) * width;
  const float repeats = width != 0 ? glm::distance(from, to) / width : 0;
  const auto mesh = std::make_shared<engine::Mesh>();
  mesh->positions = {from + side, from - side, to - side, to + side};
  mesh->uv = {{0, 0}, {0, 1}, {repeats, 1}, {repeats, 0}};
  mesh->normals.assign(4, {0, 0, -1});
  mesh->submeshes = {{0, 1, 2, 2, 3, 0}};
  renderer->mesh = mesh;
}

void LineMaker::ToggleVisible(bool toggle) {
  if (renderer) renderer->SetEnabled(toggle);
}

}  // namespace game
