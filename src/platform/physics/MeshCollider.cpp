/*
 * Places a mesh in the world for casts and overlap tests. Follow() stores the matrices between
 * mesh and world; rays and boxes are taken into the mesh's space with them, searched there in a
 * tree shared through MeshTree::Of, and the faces found are brought back into the world. Colliders
 * that are switched on stand in one list, through which trees are made ahead of time and changed
 * meshes are noticed.
 */
#include "physics/MeshCollider.h"

#include "physics/MeshTree.h"
#include "physics/Physics.h"
#include "scene/Transform.h"

namespace engine {
namespace {

std::vector<MeshCollider*>& SwitchedOn() {
  static std::vector<MeshCollider*> colliders;
  return colliders;
}

}  // namespace

COMPONENT_TABLE(MeshCollider) {
  table.Fields<&MeshCollider::mesh_>();
}

void MeshCollider::SetMesh(std::shared_ptr<Mesh> mesh) {
  mesh_ = std::move(mesh);
  // Tree() compares versions only, so the tree of the former mesh could pass for that of a new one
  // with an equal version.
  tree_ = nullptr;
  ShapeChanged();
}

Bounds MeshCollider::WorldBounds() const {
  const Bounds inMesh = mesh_ ? mesh_->GetBounds() : Bounds();
  return inMesh.IsEmpty() ? inMesh : inMesh.Transformed(Place().ToWorld());
}

void MeshCollider::OnEnable() {
  SwitchedOn().push_back(this);
  Collider::OnEnable();
}

void MeshCollider::OnDisable() {
  Collider::OnDisable();
  std::erase(SwitchedOn(), this);
}

void MeshCollider::PrepareAll() {
  for (const MeshCollider* collider : SwitchedOn())
    if (collider->mesh_) collider->Tree();
}

void MeshCollider::FollowChangedMeshes() {
  static uint32_t followed = 0;
  // Leaves at once while the count of changes to all meshes is what it was at the last call; only
  // then is each collider's version compared.
  if (followed == Mesh::Changes()) return;
  followed = Mesh::Changes();
  for (MeshCollider* collider : SwitchedOn())
    if (collider->mesh_ && collider->mesh_->Version() != collider->followedVersion_) collider->ShapeChanged();
}

void MeshCollider::Follow() {
  constexpr float kThinnest = 1e-3f;  // stands in for a scale of 0, which leads nowhere back
  toWorld_ = Place().ToWorld();
  for (int axis = 0; axis < 3; ++axis) {
    const Vec3 side(toWorld_[axis]);
    // An axis scaled to less than a thousandth gets that length along the object's turned axis,
    // since a flat matrix has no inverse.
    if (glm::dot(side, side) >= kThinnest * kThinnest) continue;
    Vec3 direction(0);
    direction[axis] = kThinnest;
    toWorld_[axis] = Vec4(Place().Turn() * direction, 0);
  }
  fromWorld_ = glm::inverse(toWorld_);
  // A negative determinant, as from scale (-1, 1, 1), turns the winding of the triangles round;
  // normals and pieces swap two corners to make up for it.
  isMirrored_ = glm::determinant(glm::mat3(toWorld_)) < 0;
  followedVersion_ = mesh_ ? mesh_->Version() : 0;
}

const MeshTree& MeshCollider::Tree() const {
  if (!tree_ || tree_->Version() != mesh_->Version()) tree_ = MeshTree::Of(*mesh_);
  return *tree_;
}

bool MeshCollider::MeetsRay(const Ray& ray, RayHit& nearest) const {
  if (!mesh_) return false;
  // The direction is not normalised again: a distance counted in it is then the same in the mesh
  // as in the world, whatever the scale.
  const Ray inMesh{Vec3(fromWorld_ * Vec4(ray.origin, 1)), Vec3(fromWorld_ * Vec4(ray.direction, 0))};
  const MeshTree::Face* face = Tree().MeetsRay(inMesh, nearest.distance);
  if (!face) return false;
  nearest.triangle = face->number;
  const glm::mat3 turn(toWorld_);
  const Vec3 ab = turn * face->toSecond, ac = turn * face->toThird;
  nearest.normal = Normalized(isMirrored_ ? glm::cross(ac, ab) : glm::cross(ab, ac));
  return true;
}

void MeshCollider::AddPieces(const Bounds& near, std::vector<Convex>& pieces) const {
  if (!mesh_) return;
  const glm::mat3 turn(toWorld_);
  Tree().ForEachIn(near.Transformed(fromWorld_), [&](const MeshTree::Face& face) {
    const Vec3 a(toWorld_ * Vec4(face.corner, 1)), b = a + turn * face.toSecond, c = a + turn * face.toThird;
    pieces.push_back(isMirrored_ ? Convex({a, c, b}, 0, face.number) : Convex({a, b, c}, 0, face.number));
  });
}

}  // namespace engine
