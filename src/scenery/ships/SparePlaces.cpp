/*
 * Collects the faces of a piece's mesh that qualify and takes them from largest to smallest. Each
 * one that keeps clear of the piece's child points and has nothing above it becomes a new child
 * with a ranked slot. Accepted places are children themselves, so they hold off the faces that
 * come later.
 */
#include "scenery/ships/SparePlaces.h"

#define GLM_ENABLE_EXPERIMENTAL
#include <glm/gtx/intersect.hpp>

#include "economy/stations/StationSlot.h"
#include "graphics/MeshRenderer.h"
#include "scenery/ships/BigShipSlot.h"

namespace game {
namespace {

using engine::Mesh;
using engine::SceneObject;
using engine::Vec3;

constexpr int kMostSpares = 12;
constexpr float kNarrowestFace = 3.5f, kTurretRadius = 3, kTurretsApart = 13;

struct Face {
  Vec3 middle, normal;
  float area;
};

// The largest first. A triangle is half a quad, whose middle is that of its longest edge.
std::vector<Face> PaintedFaces(const Mesh& mesh, SpareFaces faces) {
  constexpr float kLevel = 0.85f, kLastPaint = 1.5f / 255;
  std::vector<Face> found;
  const std::vector<uint32_t>& corners = mesh.submeshes[0];
  for (size_t i = 0; i + 2 < corners.size(); i += 3) {
    std::array at = {mesh.positions[corners[i]], mesh.positions[corners[i + 1]], mesh.positions[corners[i + 2]]};
    const Vec3 facing = glm::cross(at[1] - at[0], at[2] - at[0]), normal = engine::Normalized(facing);
    const float level = faces == SpareFaces::all ? 1 : faces == SpareFaces::top ? normal.y : std::abs(normal.y);
    // A level of 0.85 allows a tilt of almost 32 degrees. Only the first corner's red is read, so
    // a face needs one colour throughout.
    if (level < kLevel || mesh.colors[corners[i]].r > kLastPaint) continue;
    while (glm::distance(at[0], at[1]) < std::max(glm::distance(at[1], at[2]), glm::distance(at[2], at[0])))
      std::rotate(at.begin(), at.begin() + 1, at.end());
    // The cross product's length over the longest edge is the triangle's height: a face of 10 by 4
    // gives 40 / 10.8 = 3.7 and stays, 10 by 3 gives 2.9 and goes.
    if (glm::length(facing) < kNarrowestFace * glm::distance(at[0], at[1])) continue;
    // That length is also the whole quad's area. Rounding lets nearly equal faces tie, and the
    // stable sort keeps ties in the mesh's order.
    found.push_back({(at[0] + at[1]) / 2.0f, normal, std::round(glm::length(facing))});
  }
  std::ranges::stable_sort(found, std::greater(), &Face::area);
  return found;
}

bool IsCovered(const Mesh& mesh, Vec3 from, Vec3 up) {
  const std::vector<uint32_t>& corners = mesh.submeshes[0];
  for (size_t i = 0; i + 2 < corners.size(); i += 3) {
    engine::Vec2 onTriangle;
    float distance = 0;
    if (glm::intersectRayTriangle(from, up, mesh.positions[corners[i]], mesh.positions[corners[i + 1]],
                                  mesh.positions[corners[i + 2]], onTriangle, distance) &&
        distance > 0)
      return true;
  }
  return false;
}

bool HasFreeView(const Mesh& mesh, Vec3 place, const engine::Quat& turn) {
  return std::ranges::none_of(
      std::array<Vec3, 5>{{{0, 0, 0}, {1, 0, 0}, {-1, 0, 0}, {0, 0, 1}, {0, 0, -1}}}, [&](Vec3 aside) {
        // The rays start one unit off the face, so that the face itself does not stop them.
        return IsCovered(mesh, place + turn * (aside * kTurretRadius + engine::kUp), turn * engine::kUp);
      });
}

bool IsInTheWay(const SceneObject& point, Vec3 place) {
  const Vec3 away = place - point.Place().LocalPosition();
  const BigShipSlot* const addon = point.Get<BigShipSlot>();
  return addon ? addon->Room().Contains(away + engine::kUp) : glm::length(away) < kTurretsApart;
}

}  // namespace

void AddSparePlaces(SceneObject& piece, SpareFaces faces) {
  const auto* const renderer = piece.Get<engine::MeshRenderer>();
  if (!renderer) return;
  int rank = 0;
  for (const Face& face : PaintedFaces(*renderer->mesh, faces)) {
    // The second triangle of a quad has the same middle, so it drops out here once the first has
    // its place.
    if (std::ranges::any_of(piece.Children(),
                            [&](const SceneObject* point) { return IsInTheWay(*point, face.middle); }))
      continue;
    // Forward is flattened onto the face. Little of it would remain on a face that looks along z,
    // so up stands in there.
    const Vec3 ahead = std::abs(face.normal.z) < 0.9f ? engine::kForward : engine::kUp;
    const engine::Quat turn = engine::LookAlong(ahead - face.normal * glm::dot(ahead, face.normal), face.normal);
    if (!HasFreeView(*renderer->mesh, face.middle, turn)) continue;
    SceneObject& point = SceneObject::CreateInactive("Spare place", &piece);
    point.Place().SetLocalPosition(face.middle);
    point.Place().SetLocalTurn(turn);
    auto& slot = point.Add<StationSlot>();
    slot.slotType = StationSlot::eStationSlotType::slot;
    slot.slotSize = StationSlot::eStationSlotSize::cannon_small;
    // Faces passed over use up no rank, so the ranks run from 1 without gaps.
    slot.spareRank = ++rank;
    if (rank == kMostSpares) return;
  }
}

}  // namespace game
