/*
 * Builds the ring in two stages. Allocate makes the corners and triangles once, and Init sets the
 * positions, as often as the radii change. A derived class adds its own data through PlaceSegment,
 * which runs within Init. The collider isn't touched by Init, so UpdateMeshCollider has to follow
 * it where the ring can be hit.
 */
#include "scenery/space/RingsCreator.h"

#include "base/Log.h"
#include "graphics/MeshRenderer.h"
#include "physics/MeshCollider.h"

namespace game {

BEHAVIOUR_TABLE(RingsCreator) {
  table.Fields<&RingsCreator::innerRadius, &RingsCreator::outerRadius, &RingsCreator::segments, &RingsCreator::gap,
               &RingsCreator::buildNow>();
}

void RingsCreator::Allocate() {
  // The number of segments is fixed by the first build. A later change is logged and refused, and
  // Init goes on with the old number.
  if (allocatedSegments == segments) return;
  if (allocatedSegments > 0) {
    engine::Log::Error(fmt::format("Cannot allocate new segments {}, current is {}", segments, allocatedSegments));
    return;
  }
  allocatedSegments = segments;
  const auto corners = uint32_t(segments) * 2;
  mesh = std::make_shared<engine::Mesh>();
  mesh->name = "ring";
  mesh->positions.resize(corners);
  mesh->normals.assign(corners, engine::kUp);
  for (uint32_t i = 0; i < corners; ++i) mesh->uv.push_back({0, i % 2 == 0 ? 1 : 0});
  std::vector<uint32_t>& triangles = mesh->submeshes.emplace_back();
  const int quads = gap > 0 ? segments - 2 : segments;
  // Even corners are inner, odd ones outer. The remainder closes the ring: with 256 segments and
  // no gap the last quad starts at 510, and its corners 512 and 513 become 0 and 1.
  for (uint32_t i = 0; i < uint32_t(quads) * 2; i += 2)
    for (const uint32_t corner : {i, i + 1, i + 2, i + 2, i + 1, i + 3}) triangles.push_back(corner % corners);
  auto* renderer = Object().Get<engine::MeshRenderer>();
  if (!renderer) {
    engine::Log::Error("MeshFilter not found!");
  } else {
    renderer->mesh = mesh;
  }
}

void RingsCreator::Init() {
  Allocate();
  // The inner radius must not be 0, as the outer corners are scaled from the inner ones.
  const float ratio = outerRadius / innerRadius;
  for (size_t i = 0; i < size_t(allocatedSegments); ++i) {
    // The gap takes its share of the circle: 90 segments and a gap of 10 give steps of 3.6
    // degrees.
    const float angle = float(i) * 2 * engine::kPi / float(allocatedSegments + gap);
    const engine::Vec3 inner = engine::Vec3(std::sin(angle), 0, std::cos(angle)) * innerRadius;
    mesh->positions[2 * i] = inner;
    mesh->positions[2 * i + 1] = inner * ratio;
    PlaceSegment(i, angle);
  }
  // Comes after the loop, so that what PlaceSegment wrote is announced along with the positions.
  mesh->Changed();
}

void RingsCreator::Init(int a, int b) {
  innerRadius = float(a) * 0.1f;
  outerRadius = float(b) * 0.1f;
  Init();
}

void RingsCreator::ToggleVisible(bool on) {
  if (auto* renderer = Object().Get<engine::MeshRenderer>()) renderer->SetEnabled(on);
  if (auto* collider = Object().Get<engine::MeshCollider>()) collider->SetEnabled(on);
}

void RingsCreator::UpdateMeshCollider() {
  if (auto* collider = Object().Get<engine::MeshCollider>()) collider->SetMesh(mesh);
}

void RingsCreator::OnFrame() {
  if (!buildNow) return;
  buildNow = false;
  Init();
}

}  // namespace game
