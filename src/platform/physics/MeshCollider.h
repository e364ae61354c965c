// The triangles of a mesh, all sub-meshes, hit from their drawn side only. Colliders of one mesh share one search tree,
// which is made at the first cast that comes near and again only when the mesh was changed.
#pragma once

#include "graphics/Mesh.h"
#include "physics/Collider.h"

namespace engine {

class MeshTree;

class MeshCollider : public Collider {
  COMPONENT(MeshCollider, Collider)
 public:
  const std::shared_ptr<Mesh>& GetMesh() const { return mesh_; }
  void SetMesh(std::shared_ptr<Mesh> mesh);
  static void PrepareAll();  // makes the trees of all that are switched on now, so that no cast has to

  Bounds WorldBounds() const override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class ColliderTree;
  void Follow() override;
  bool MeetsRay(const Ray& ray, RayHit& nearest) const override;
  void AddPieces(const Bounds& near, std::vector<Convex>& pieces) const override;
  const MeshTree& Tree() const;
  static void FollowChangedMeshes();

  std::shared_ptr<Mesh> mesh_;
  mutable std::shared_ptr<const MeshTree> tree_;
  uint32_t followedVersion_ = 0;
  Mat4 toWorld_{1}, fromWorld_{1};
  bool isMirrored_ = false;
};

}  // namespace engine
