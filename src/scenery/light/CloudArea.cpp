/*
 * Scatters clouds round the origin, builds one mesh with four vertices for each, and from then on
 * changes only the order of the indices. Create works on the last instance that came to be.
 * OnFrame starts UpdateClouds, which waits for Sort and rewrites the indices if the order changed.
 * Sort spreads over several frames, and the sorting flag keeps a second one from starting
 * meanwhile.
 */
#include "scenery/light/CloudArea.h"

#include "base/Log.h"
#include "base/Random.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/ship/Masks.h"
#include "graphics/MeshRenderer.h"
#include "physics/Physics.h"
#include "scene/Time.h"
#include "scenery/light/Cloud.h"
#include "scenery/light/GraphicQuality.h"

namespace game {

using engine::Vec2;
using engine::Vec3;

BEHAVIOUR_TABLE(CloudArea) {
  table.Fields<&CloudArea::spread>();
}

void CloudArea::CloudSegment::Init(uint32_t t, Vec3 position) {
  triangle = t;
  offset = position;
  // Whole division picks the column and the remainder the row: picture 6 gives (1, 2), so uv
  // (0.25, 0.5). The counter is shared, so later clouds go on where the last ones stopped.
  uv = Vec2(uvIndex / 4, uvIndex % 4) * 0.25f;
  uvIndex = (uvIndex + 1) % 16;
  CheckH();
}

void CloudArea::CloudSegment::CheckH() {
  constexpr float kRadius = 300, kClearance = 350;
  engine::RayHit hit;
  const engine::Ray down{offset + Vec3(0, 500, 0), -engine::kUp};
  // Only lifts: over ground at 50 a cloud at 100 rises to 400, and one at 450 stays.
  if (engine::Physics::SphereCast(down, kRadius, 2000, Masks::groundLayerMask, hit, engine::Physics::AtStart::reported))
    offset.y = std::max(offset.y, hit.point.y + kClearance);
}

void CloudArea::OnCreate() {
  instance = this;
  time = engine::Time::Now() + 1;
}

void CloudArea::Create(int num) {
  if (num < 1) return Hide();
  if (instance) instance->CreateInt(std::max(5, num));
}

void CloudArea::Hide() {
  if (instance) instance->Object().SetActive(false);
}

void CloudArea::CreateInt(int num) {
  Object().SetActive(true);
  Place().SetPlace(Vec3(0), engine::kNoTurn);
  segments.assign(size_t(3 * std::max(num, 0)), {});
  for (uint32_t i = 0; i < segments.size(); ++i) {
    const Vec3 position{engine::Random::Float(100, spread), engine::Random::Int(0, 400),
                        engine::Random::Float(100, spread)};
    // Four clouds in a row take the four quarters of the map. As the distances begin at 100, a
    // cross along both axes stays free of cloud centres.
    segments[i].Init(i, position * Vec3(i % 2 ? 1 : -1, 1, i % 4 < 2 ? -1 : 1));
  }
  if (sorting) {
    // Lets OnFrame sort the new clouds as soon as the running sort has ended.
    time = 0;
  } else {
    // May start before the mesh is built, as Sort waits a frame before it swaps anything.
    Run(UpdateClouds());
  }
  GenerateMesh();
  GraphicQuality::clouds = Object();
}

void CloudArea::GenerateMesh() {
  mesh = std::make_shared<engine::Mesh>();
  for (const CloudSegment& segment : segments) {
    // Every second cloud has its picture mirrored about the diagonal.
    const Vec2 third = segment.triangle % 2 ? Vec2(0.25f, 0) : Vec2(0, 0.25f);
    for (const Vec2 corner : {Vec2(0.25f), Vec2(0), third, 0.25f - third}) {
      // All four vertices share the centre; their colours tell the corners apart. They must be
      // laid down by triangle number, as UpdateMesh looks for them there.
      mesh->positions.push_back(segment.offset);
      mesh->uv.push_back(segment.uv + corner);
    }
    mesh->colors.insert(mesh->colors.end(), Cloud::kCornerColors.begin(), Cloud::kCornerColors.end());
  }
  mesh->submeshes.resize(1);
  UpdateMesh();
  Object().GetOrAdd<engine::MeshRenderer>().mesh = mesh;
}

void CloudArea::UpdateMesh() {
  std::vector<uint32_t>& triangles = mesh->submeshes[0];
  triangles.clear();
  for (const CloudSegment& segment : segments)
    for (const uint32_t corner : {0u, 3u, 2u, 1u, 2u, 3u}) triangles.push_back(4 * segment.triangle + corner);
  mesh->Changed();
}

void CloudArea::OnFrame() {
  constexpr double kSecondsBetweenSorts = 2.31;
  if (engine::Time::Now() < time || sorting) return;
  time = engine::Time::Now() + kSecondsBetweenSorts;
  Run(UpdateClouds());
}

engine::Routine CloudArea::UpdateClouds() {
  co_await engine::Ended(Run(Sort()));
  if (lastSortSuccesful) UpdateMesh();
}

engine::Routine CloudArea::Sort() {
  constexpr int kComparisonsInFrame = 200;
  if (segments.empty() || sorting) co_return;
  lastSortSuccesful = false;
  sorting = true;
  if (!PlaneCamera::t) engine::Log::Error("PlaneCamera.t==null");
  const Vec3 eye = PlaneCamera::t ? PlaneCamera::t->Place().Position() : Vec3(0);
  // Only compared, so the square will do. It is measured once, so that the order stays consistent
  // while the camera moves on.
  for (CloudSegment& segment : segments) segment.dist = glm::dot(segment.offset - eye, segment.offset - eye) / 1000;
  co_await engine::NextFrame();
  int comparisons = 0;
  for (size_t j = 0; j + 1 < segments.size(); ++j) {
    for (size_t i = j + 1; i < segments.size(); ++i, ++comparisons) {
      if (segments[j].dist >= segments[i].dist) continue;
      std::swap(segments[j], segments[i]);
      lastSortSuccesful = true;
    }
    // Looked at only after a whole pass, so a frame can exceed 200. Fifteen clouds need 105
    // comparisons and never pause here, while with 300 the first pass alone takes 299.
    if (comparisons <= kComparisonsInFrame) continue;
    comparisons = 0;
    co_await engine::NextFrame();
  }
  sorting = false;
}

}  // namespace game
