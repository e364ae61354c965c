// Makes one mesh of all meshes below its object, with a part for each material: a town or a station in a few draw
// calls.
//
// The sources stay where they are, with their renderers switched off. Inactive objects and those with a NoMergeMesh are
// left out with all below them. Materials are told apart by their names. Meshes of game models need `useUV2`.
#pragma once

#include <string>
#include <vector>

#include "graphics/MeshRenderer.h"
#include "scene/Behaviour.h"

namespace game {

class MergeMesh : public engine::Behaviour {
  BEHAVIOUR(MergeMesh, Behaviour)

 public:
  void MergeMeshNow();
  void DeleteChildren();
  engine::MeshRenderer& CreateRenderer() { return Object().GetOrAdd<engine::MeshRenderer>(); }

  void OnStart() override;

  bool mergeOnStart = false;
  bool mergeToOneMaterial = false;  // the first one met; the tiling of each source goes into its picture places
  bool useUV2 = false;
  bool vertexColors = true;
  int maxObjectsToMerge = 1024;  // room is made for so many at once; more are merged as well
  // Later mergers with this id take the same mesh and leave their sources as they are, so use it with deleteChildren.
  std::string cacheID;
  bool deleteChildren = false;

 private:
  void AddTR(engine::SceneObject& t);
  void AddMaterial(const engine::MaterialPtr& m);
  size_t GetMaterialIndex(const engine::MaterialPtr& m) const;
  size_t PartsOf(const engine::MeshRenderer& source) const;
  void CountData(engine::Mesh& merged) const;
  void BuildMesh(const engine::MeshRenderer& source, engine::Mesh& merged) const;
  void AddCorners(const engine::MeshRenderer& source, const engine::Mat4& place, engine::Mesh& merged) const;
  void UpdateMesh(engine::MeshPtr merged);

  // Of the merge that is under way.
  std::vector<engine::MeshRenderer*> sources;
  std::vector<engine::MaterialPtr> materials;
};

}  // namespace game
