/*
 * Collects places for trees, plants those with fitting ground below them, and draws them as one of
 * four presorted meshes. AddTreePos and AddTreeTown gather the places, Generate turns them into
 * trees and meshes, and OnFrame picks the mesh for the camera's heading. The first chunk to run in
 * a frame works out that heading for all chunks, and the late step clears it again. Init has to
 * find the renderer first, as no mesh is handed on without it.
 */
#include "scenery/forest/ForestChunk.h"

#include "base/Numbers.h"
#include "base/Random.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/pilot/PlayerSquadron.h"
#include "flight/ship/Masks.h"
#include "flight/ship/PlaneBody.h"
#include "physics/Physics.h"
#include "scenery/forest/Lightmap.h"
#include "scenery/forest/TreeCollision.h"

namespace game {
namespace {

using engine::Vec2;
using engine::Vec3;

constexpr float kNearestNeighbour = 17;
constexpr size_t kKeptForTowns = 100;
constexpr float kSteepestForTrees = 0.82f;  // the upward part of the ground's normal

// Cells are as wide as trees are apart, so all that are too near stand in the nine round a place.
int CrowdCell(Vec3 position, int dx = 0, int dz = 0) {
  const auto index = [](float along) { return engine::ToInt(std::floor(along / kNearestNeighbour)); };
  // Packs both cell numbers into one int. Cells far apart may share a number, which costs only a
  // needless comparison, since IsCrowded measures the true distance. A place at x = 40, z = 20
  // lies in cell 2, 1 and gets 2 * 4096 + 1 = 8193.
  return (index(position.x) + dx) % 4096 * 4096 + index(position.z) + dz;
}

}  // namespace

BEHAVIOUR_TABLE(ForestChunk) {
  table.Fields<&ForestChunk::spriteNum, &ForestChunk::scaleMin, &ForestChunk::scaleMax, &ForestChunk::maxTrees>();
}

void ForestChunk::Init(int picturesInRow) {
  spriteNum = std::max(picturesInRow, 1);
  Object().SetName("Forest Chunk");
  r = Object().Get<engine::MeshRenderer>();
  // The corners stand on the trunk's line until the shader spreads them, so the mesh alone is
  // narrower than what is drawn.
  if (r) r->margin = scaleMax;
}

void ForestChunk::AddTreePos(Vec3 position) {
  // With maxTrees at 1600, such a place is taken only while fewer than 1500 are held. Adding on
  // the left, not subtracting on the right, keeps the unsigned numbers from wrapping when maxTrees
  // is below 100.
  if (posArr.size() + kKeptForTowns < maxTrees && !IsCrowded(position)) AddTreeTown(position);
}

void ForestChunk::AddTreeTown(Vec3 position) {
  if (posArr.size() >= maxTrees) return;
  posArr.push_back(position);
  placesByCell.emplace(CrowdCell(position), position);
  Lightmap::AddShadow(position);
  TreeCollision::Add(position);
}

std::vector<Vec3> ForestChunk::GiveUpPlaces() {
  placesByCell.clear();
  // Shadows and collisions of these places stay behind; the caller has to clear them, as
  // ForestGenerator::Fell does.
  return std::exchange(posArr, {});
}

bool ForestChunk::IsCrowded(Vec3 position) const {
  // The place's own cell comes first. The distance counts height, which the cells ignore, but
  // places nearer than 17 are also nearer than 17 along x and z, so none is missed.
  for (const int dx : {0, -1, 1})
    for (const int dz : {0, -1, 1})
      for (auto [other, end] = placesByCell.equal_range(CrowdCell(position, dx, dz)); other != end; ++other)
        if (glm::distance(other->second, position) < kNearestNeighbour) return true;
  return false;
}

int ForestChunk::Generate() {
  // A place from the middle of the list, not an average; UpdateQueue measures the camera's
  // distance from it. An empty chunk keeps its former centre.
  if (!posArr.empty()) center = posArr[posArr.size() / 2];
  std::vector<Tree> trees;
  for (const Vec3 position : posArr)
    if (const auto tree = CreateTree(position)) trees.push_back(*tree);
  GenerateMesh(trees);
  return int(trees.size());
}

std::optional<ForestChunk::Tree> ForestChunk::CreateTree(Vec3 position) const {
  static const engine::Name kRoad("Road");
  engine::RayHit hit;
  // The ray falls from height 1010 to 10, whatever height the place was given; with no ground
  // between these, no tree grows.
  if (!engine::Physics::Raycast({{position.x, 1010, position.z}, -engine::kUp}, 1000, Masks::groundLayerMask, hit))
    return std::nullopt;
  // A limit of 0.82 lets trees stand on slopes up to about 35 degrees.
  if (hit.object->Tag() == kRoad || hit.normal.y <= kSteepestForTrees) return std::nullopt;
  // Only the position is subtracted, so the chunk must be neither turned nor scaled;
  // ForestGenerator::Generate sees to that.
  return Tree{hit.point - Place().Position(), engine::Random::Float(scaleMin, scaleMax),
              engine::Random::Int(0, 2 * spriteNum)};
}

void ForestChunk::GenerateMesh(std::vector<Tree> trees) {
  for (size_t direction = 0; direction < meshes.size(); ++direction) {
    Sort(trees, int(direction));
    meshes[direction] = GenerateOneMesh(trees);
  }
  sortDirection = 0;
  UpdateMesh();
}

void ForestChunk::Sort(std::vector<Tree>& trees, int direction) {
  // The sort is ascending, so the key is smallest for the farthest tree. For direction 0, toward
  // +z, the key is -z, and a tree at z = 500 comes before one at z = 100; directions 2 and 3 flip
  // the sign.
  const int axis = direction % 2 ? 0 : 2;
  const float sign = direction < 2 ? -1 : 1;
  std::ranges::sort(trees, {}, [=](const Tree& tree) { return sign * tree.foot[axis]; });
}

engine::MeshPtr ForestChunk::GenerateOneMesh(const std::vector<Tree>& trees) const {
  auto mesh = std::make_shared<engine::Mesh>();
  std::vector<uint32_t>& triangles = mesh->submeshes.emplace_back();
  for (const Tree& tree : trees) {
    // Has to run before the four corners are added, while the number of positions is still the
    // index of the first. Corners 0 and 1 are at the foot, 2 and 3 at the top.
    for (const uint32_t corner : {0u, 3u, 1u, 0u, 2u, 3u})
      triangles.push_back(uint32_t(mesh->positions.size()) + corner);
    // With 3 pictures in a row, picture 4 is column 1 of row 1, and its uv runs from (1/3, 1/2) to
    // (2/3, 1).
    const Vec2 cell(tree.picture % spriteNum, tree.picture / spriteNum);
    for (const Vec2 corner : {Vec2(0, 0), Vec2(1, 0), Vec2(0, 1), Vec2(1, 1)}) {
      mesh->positions.push_back(tree.foot + engine::kUp * tree.height * corner.y);
      mesh->uv.push_back((cell + corner) / Vec2(spriteNum, 2));
      // Left and right corners share one position; alpha marks the side, 1 where u begins and 0
      // where it ends.
      mesh->colors.push_back({tree.height / float(5 * spriteNum), 1, 1, 1 - corner.x});
    }
  }
  mesh->RecalculateNormals();
  return mesh;
}

void ForestChunk::UpdateMesh() {
  if (!r) return;
  r->mesh = meshes[size_t(sortDirection)];
  r->SetEnabled(true);
}

void ForestChunk::OnFrame() {
  // Until Generate has run there is no mesh to choose from.
  if (!PlaneCamera::t || !meshes[0]) return;
  const engine::Transform& camera = PlaneCamera::t->Place();
  UpdateQueue(camera.Position());
  // Adding 45 degrees centres each quarter on its axis: a heading of 90 gives 1, and 350 gives 4,
  // which wraps to 0.
  if (newSortDirection < 0) newSortDirection = engine::ToInt((camera.Euler().y + 45.001f) / 90) % 4;
  if (std::exchange(sortDirection, newSortDirection) != newSortDirection) UpdateMesh();
}

// Trees that one flies low among are drawn after the far ones, and after the clouds.
void ForestChunk::UpdateQueue(Vec3 eye) {
  constexpr float kNear = 1500, kLow = 200;
  constexpr int kBetweenQueues = 3001;
  PlaneBody* const ship = PlayerSquadron::GetPlaneBody();
  if (!ship || !r || !r->GetMaterial()) return;
  const int queue = r->GetMaterial()->Queue();
  if (glm::distance(center, eye) < kNear && ship->GetH() < kLow) {
    // A chunk at queue 3000 goes to 3002 when near and low, and back to 3000 afterwards. A queue
    // already on the right side is left alone, so the material is touched only at a change.
    if (queue <= kBetweenQueues) r->OwnMaterial()->SetQueue(kBetweenQueues + 1);
  } else if (queue >= kBetweenQueues) {
    r->OwnMaterial()->SetQueue(kBetweenQueues - 1);
  }
}

}  // namespace game
