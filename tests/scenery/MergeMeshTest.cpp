// Many small meshes become one.
#include "base/Log.h"
#include "scene/SceneLoop.h"
#include "scenery/models/MergeMesh.h"
#include "scenery/models/NoMergeMesh.h"
#include "scenery/models/Tangent.h"

namespace game {
namespace {

using engine::MeshRenderer;
using engine::SceneObject;
using engine::Vec2;
using engine::Vec3;
using testing::ElementsAre;

// One triangle that faces +x, as a part for each material.
MeshRenderer& AddTriangle(SceneObject& parent, std::initializer_list<const char*> materials = {"stone"}) {
  // The corners run from the origin of the triangle along +y and +z, and the cross product of
  // these two is +x.
  auto& renderer = SceneObject::Create("Triangle", &parent).Add<MeshRenderer>();
  renderer.mesh = std::make_shared<engine::Mesh>();
  renderer.mesh->positions = {{1, 0, 0}, {1, 1, 0}, {1, 0, 1}};
  renderer.mesh->uv = {{0.25f, 0.25f}, {0, 1}, {1, 0}};
  for (const char* name : materials) {
    // The number of parts is read before the new part is added, so material and part get the same
    // index. Each call makes new materials, so two called "stone" have just their name in common.
    renderer.SetMaterial(std::make_shared<engine::Material>("unlit", name), renderer.mesh->submeshes.size());
    renderer.mesh->submeshes.push_back({0, 1, 2});
  }
  renderer.mesh->RecalculateNormals();
  return renderer;
}

const engine::Mesh& Merged(MergeMesh& merger) {
  // The merge is started by a message, and its result lies in the renderer on the same object. The
  // reference is good as long as that renderer keeps its mesh.
  merger.Object().Send("MergeMeshNow");
  return *merger.Object().Get<MeshRenderer>()->mesh;
}

TEST(MergeMeshTest, GathersWhatIsActiveAndUnmarkedByMaterialName) {
  SceneObject& top = SceneObject::Create("Top");
  // The top is moved and turned so that a merge into world space would show. The merged corners
  // must be in the top's own space.
  top.Place().SetPlace({50, 0, 0}, engine::FromEuler({0, 90, 0}));
  auto& merger = top.Add<MergeMesh>();
  merger.useUV2 = true;
  merger.maxObjectsToMerge = 1;
  MeshRenderer& first = AddTriangle(top, {"stone", "glass"});
  AddTriangle(first.Object()).Place().SetLocalPosition({0, 7, 0});
  AddTriangle(top).Object().SetActive(false);
  MeshRenderer& marked = AddTriangle(top);
  marked.Object().Add<NoMergeMesh>();
  AddTriangle(marked.Object());
  SceneObject::Create("Empty", &top).Add<MeshRenderer>();

  for (int time = 0; time < 2; ++time) {
    const engine::Mesh& mesh = Merged(merger);
    // Two triangles remain for stone, the first one and its child, and one for glass. The inactive
    // one is left out, and so is the marked one together with its child. Glass uses corners 0 to 2
    // again, so no corners are added for it.
    EXPECT_THAT(mesh.submeshes, ElementsAre(ElementsAre(0, 1, 2, 3, 4, 5), ElementsAre(0, 1, 2)));
    // Corner 3 is the first of the child: 1, 0, 0 raised by 7. The second round must give the
    // same, although the first has switched off the renderers it gathered.
    EXPECT_LT(glm::distance(mesh.positions[3], Vec3(1, 7, 0)), 1e-4f);
    EXPECT_EQ(mesh.colors[5], engine::Color());
    EXPECT_EQ(Vec2(mesh.uv2[5]), Vec2(1, 0));
  }
  EXPECT_FALSE(first.IsEnabled());
  EXPECT_TRUE(marked.IsEnabled());
  EXPECT_TRUE(engine::Log::Contains("No mesh in : Empty"));
}

TEST(MergeMeshTest, KeepsFacesOutwardWhateverTheScale) {
  // A mirrored axis reverses the order of the corners, so the merge has to turn it back. With -1
  // in y the face still looks to +x and just the order is at stake. The scale of 0 in x has no
  // inverse, yet the normal must survive it.
  for (const auto& [scale, normal] :
       {std::pair(Vec3(-1, 1, 1), -1.0f), {{2, 3, 1}, 1.0f}, {{1, -1, 1}, 1.0f}, {{0, 1, 1}, 1.0f}}) {
    SceneObject& top = SceneObject::Create("Top");
    AddTriangle(top).Place().SetLocalScale(scale);
    // A copy, since the normals are worked out anew below. That second look goes by the order of
    // the corners and so finds a face that has a good normal but is wound backward.
    engine::Mesh mesh = Merged(top.Add<MergeMesh>());
    EXPECT_EQ(mesh.normals[0], Vec3(normal, 0, 0));
    mesh.RecalculateNormals();
    EXPECT_EQ(mesh.normals[0], Vec3(normal, 0, 0)) << "by the order of its corners";
  }
}

TEST(MergeMeshTest, BakesTheTilingIntoOneMaterial) {
  SceneObject& top = SceneObject::Create("Top");
  const engine::MaterialPtr tiled = AddTriangle(top, {"stone", "glass"}).GetMaterial();
  tiled->SetTextureScale({2, 2});
  tiled->SetTextureOffset({0.5f, 0});
  auto& merger = top.Add<MergeMesh>();
  merger.mergeToOneMaterial = true;
  const engine::Mesh& mesh = Merged(merger);
  EXPECT_EQ(mesh.TriangleCount(), 1);
  // The first corner has uv 0.25, 0.25. Times 2 and moved by 0.5 in u, that is 1, 0.5.
  EXPECT_EQ(mesh.uv[0], Vec2(1, 0.5f));
  // With the tiling now in the uv, the merged material must have a scale of 1, or it would count
  // twice. The source material keeps its own for others that use it.
  EXPECT_EQ(top.Get<MeshRenderer>()->GetMaterial()->GetTextureScale(), Vec2(1));
  EXPECT_EQ(tiled->GetTextureScale(), Vec2(2));
}

TEST(MergeMeshTest, SharesTheMeshOfOneId) {
  std::vector<const engine::Mesh*> meshes;
  for (int copy = 0; copy < 2; ++copy) {
    SceneObject& top = SceneObject::Create("Top");
    AddTriangle(top);
    auto& merger = top.Add<MergeMesh>();
    merger.cacheID = "block";
    merger.deleteChildren = true;
    meshes.push_back(&Merged(merger));
    // Removed children go when the scene is cleaned, so they are counted after that.
    engine::SceneLoop::Clean();
    EXPECT_EQ(top.ChildCount(), 0);
  }
  // The first top is still there and holds its mesh, so equal addresses do mean one shared mesh.
  EXPECT_EQ(meshes[0], meshes[1]);
}

TEST(MergeMeshTest, TangentsLieInTheFaceEvenWithoutAPicture) {
  SceneObject& top = SceneObject::Create("Top");
  top.Add<Tangent>();
  const engine::MeshPtr mesh = AddTriangle(top).mesh;
  mesh->uv = {{0, 0}, {0, 1}, {1, 0}};
  top.Send("CreateTangent", mesh);
  // Here u grows along +z, which is the tangent, and v along +y. The normal +x crossed with +z
  // gives -y, so the last number must be -1 to turn it round to +y.
  EXPECT_EQ(mesh->tangents[0], engine::Vec4(0, 0, 1, -1));
  mesh->uv.assign(3, Vec2(0));
  top.Send("CreateTangent", mesh);
  // With all uv equal there is no direction to follow. Any tangent will do that has length 1 and
  // is at right angles to the normal.
  EXPECT_EQ(mesh->tangents[0].x, 0);
  EXPECT_FLOAT_EQ(glm::length(Vec3(mesh->tangents[0])), 1);
}

}  // namespace
}  // namespace game
