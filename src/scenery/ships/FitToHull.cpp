/*
 * Adapts a ship to the hull found below it. OnCreate first moves the parts of the bow by as much
 * as the front section stands off its expected place, then merges the meshes of sections and
 * add-ons into one shape, which becomes the collider and gives the shield its bounds. Merged
 * shapes are shared through a table keyed by the names of the parts.
 */
#include "scenery/ships/FitToHull.h"

#include "economy/stations/StationSlot.h"
#include "graphics/MeshRenderer.h"
#include "physics/MeshCollider.h"
#include "scenery/ships/ModelPieces.h"
#include "scenery/ships/Sections.h"
#include "universe/ships/templates/ShipDefences.h"

namespace game {
namespace {

using engine::Mat4;
using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec3;
using engine::Vec4;

// Sections and add-ons, without what stands on them and can be shot off.
void CollectSolidParts(const SceneObject& parent, std::vector<const MeshRenderer*>& parts) {
  for (const SceneObject* child : parent.Children()) {
    const MeshRenderer* const part = child->Get<MeshRenderer>();
    // What stands below a skipped child is skipped with it, since the walk goes on only from parts
    // that were added.
    if (!part || child->Get<StationSlot>() || child->GetName() == ModelPieces::kLamps) continue;
    parts.push_back(part);
    CollectSolidParts(*child, parts);
  }
}

void AddTriangles(engine::Mesh& to, const engine::Mesh& from, const Mat4& place) {
  // The new triangles count their corners from here: if 24 are there already, corner 5 of the part
  // becomes 29.
  const auto first = uint32_t(to.positions.size());
  for (const Vec3 corner : from.positions) to.positions.emplace_back(place * Vec4(corner, 1));
  std::vector<uint32_t>& corners = to.submeshes[0];
  for (const uint32_t corner : from.submeshes[0]) corners.push_back(first + corner);
  // A mirrored part would show its triangles inside out. Reversing the whole added run turns each
  // of them round: 0 1 2, 3 4 5 becomes 5 4 3, 2 1 0.
  if (glm::determinant(place) < 0) std::reverse(corners.end() - std::ssize(from.submeshes[0]), corners.end());
}

// Ships of the same parts share one mesh, and so its search tree.
engine::MeshPtr SolidShape(const SceneObject& hull) {
  std::vector<const MeshRenderer*> parts;
  CollectSolidParts(hull, parts);
  std::string id = Sections::kHull;
  // The names in order stand for the whole shape, so parts of equal names have to have equal
  // meshes and places.
  for (const MeshRenderer* part : parts) id.append(" ").append(part->Object().GetName());
  static std::map<std::string, std::weak_ptr<engine::Mesh>> inUse;  // there are too many combinations to keep them
  // Dead entries go first, so that lock() below finds a living mesh.
  std::erase_if(inUse, [](const auto& entry) { return entry.second.expired(); });
  if (const auto known = inUse.find(id); known != inUse.end()) return known->second.lock();

  auto shape = std::make_shared<engine::Mesh>();
  shape->submeshes.emplace_back();
  // Corners are brought into the hull's space, which makes the shape independent of where the ship
  // is.
  for (const MeshRenderer* part : parts)
    AddTriangles(*shape, *part->mesh, hull.Place().FromWorld() * part->Place().ToWorld());
  // The table holds no share of the mesh, which lives as long as something else, such as a
  // collider, does.
  inUse[id] = shape;
  return shape;
}

}  // namespace

BEHAVIOUR_TABLE(FitToHull) {
  table.Fields<&FitToHull::onBow, &FitToHull::bowInCatalogue>();
}

void FitToHull::OnCreate() {
  const SceneObject* const hull = Object().Child(Sections::kHull);
  if (!hull || hull->ChildCount() == 0) return;
  // Sections stand back first, so the last one is the bow.
  const Vec3 bow = hull->Children().back()->Place().LocalPosition();
  // If the bow was expected at z = 20 and stands at 35, the parts move by 15. The new place is
  // kept, so another run on the same hull moves them by 0.
  const Vec3 shift = bow - std::exchange(bowInCatalogue, bow);
  for (const auto& part : onBow)
    if (part) part->Place().SetLocalPosition(part->Place().LocalPosition() + shift);
  const engine::MeshPtr shape = SolidShape(*hull);
  Object().GetOrAdd<engine::MeshCollider>().SetMesh(shape);
  FitShield(Object(), shape->GetBounds());
}

}  // namespace game
