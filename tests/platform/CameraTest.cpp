/*
 * Checks camera projection, renderer bounds, ownership of materials and the collecting of draws on
 * scene objects built in each test, without opening a window. Positions are compared by distance
 * through one helper, and a square of side one serves as a mesh whose bounds can be worked out by
 * hand. The last test brings layers, bounds, activity and hierarchy together in one draw list.
 */
#include <gtest/gtest.h>

#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"
#include "graphics/RenderFrame.h"
#include "graphics/Screen.h"
#include "graphics/Text3D.h"
#include "scene/SceneObject.h"

namespace engine {
namespace {

void ExpectNear(Vec3 wanted, Vec3 is, float distance = 1e-3f) {
  EXPECT_LT(glm::length(wanted - is), distance) << is.x << ", " << is.y << ", " << is.z;
}

MeshPtr Square() {
  auto mesh = std::make_shared<Mesh>();
  mesh->positions = {{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}};
  mesh->submeshes = {{0, 1, 2, 0, 2, 3}};
  return mesh;
}

TEST(Camera, ScreenPointsGoToTheWorldAndBack) {
  Screen::SetHeadlessSize(1000, 500);
  SceneObject& object = SceneObject::Create("camera");
  object.Place().SetPlace({3, 2, -10}, FromEuler({10, 30, 0}));
  object.Place().SetLocalScale({5, 1, 2});  // the axes ignore scale
  Camera& camera = object.Add<Camera>();
  for (const bool orthographic : {true, false}) {
    camera.orthographic = orthographic;
    // The third number is the depth in front of the camera, so one screen point gives one world
    // point in both projections.
    const Vec3 point = camera.ScreenToWorld({700, 100, 20});
    ExpectNear({700, 100, 20}, camera.WorldToScreen(point), 0.01f);
    const Ray ray = camera.ScreenPointToRay({700, 100});
    // Holds only if the ray's direction has length one and the point lies on the ray, wherever the
    // ray begins.
    ExpectNear(point, ray.At(glm::length(point - ray.origin)));
  }
}

TEST(Camera, OrthographicHeightIsTwiceItsHalf) {
  Screen::SetHeadlessSize(1000, 500);
  Camera& camera = SceneObject::Create("camera").Add<Camera>();
  camera.orthographic = true;
  ExpectNear({-10, -5, 1}, camera.ScreenToWorld({0, 0, 1}));
  ExpectNear({10, 5, 1}, camera.ScreenToWorld({1000, 500, 1}));
  // The top right corner of the view must land on 1, 1 after the division by w. The depth is
  // compared with itself, as w is 1 in an orthographic projection.
  const Vec4 corner = camera.GetView().projection * camera.GetView().view * Vec4(10, 5, 1, 1);
  ExpectNear({1, 1, corner.z}, Vec3(corner) / corner.w);
}

TEST(Renderer, BoxIsRightAtOnceAndWhileHidden) {
  SceneObject& parent = SceneObject::CreateInactive("parent");
  SceneObject& object = SceneObject::Create("square", &parent);
  auto& square = object.Add<MeshRenderer>();
  ExpectNear(Vec3(0), square.WorldBounds().Size());
  square.mesh = Square();
  parent.Place().SetPosition({10, 0, 0});
  // The square reaches 0.5 to each side, so scale 4 by 2 around x = 10 gives 8 to 12 and -1 to 1.
  // The parent is inactive all along, so bounds can't wait for a frame to be drawn.
  object.Place().SetLocalScale({4, 2, 0});
  ExpectNear({8, -1, 0}, square.WorldBounds().min);
  ExpectNear({12, 1, 0}, square.WorldBounds().max);

  auto& text = SceneObject::Create("text", &parent).Add<Text3D>();
  ExpectNear({10, 0, 0}, text.WorldBounds().Center());
  text.text = "Abc";
  const float width = text.WorldBounds().Size().x;
  EXPECT_GT(width, 0);
  text.text = "AbcAbc";
  EXPECT_NEAR(width * 2, text.WorldBounds().Size().x, 1e-4f);
}

TEST(Renderer, OwnMaterialsAreApartFromSharedOnes) {
  const auto shared = std::make_shared<Material>("ui", "panel");
  SceneObject& object = SceneObject::Create("a");
  auto &a = object.Add<MeshRenderer>(), &b = SceneObject::Create("b").Add<MeshRenderer>();
  a.SetMaterial(shared);
  b.SetMaterial(shared);
  // The first write through a renderer gives it a material of its own, which keeps the name; the
  // shared one and the other renderer stay as they were.
  a.SetColor({1, 0, 0, 1});
  EXPECT_EQ(shared, b.GetMaterial());
  EXPECT_EQ(Color(), shared->GetColor());
  EXPECT_EQ("panel", a.GetMaterial()->name);

  // Given to another, the owner's later writes show there; the other's own writes do not come back.
  const MaterialPtr own = a.GetMaterial();
  b.SetMaterial(own);
  a.SetColor({0, 1, 0, 1});
  EXPECT_EQ((Color{0, 1, 0, 1}), b.GetMaterial()->GetColor());
  b.SetColor({0, 0, 1, 1});
  EXPECT_EQ((Color{0, 1, 0, 1}), a.GetMaterial()->GetColor());

  // Put back after another one was shown, it is still the renderer's own.
  a.SetMaterial(shared);
  a.SetMaterial(own);
  // Had the renderer forgotten that this material is its own, the write would make a new copy and
  // the pointers would differ.
  a.SetColor({1, 1, 0, 1});
  EXPECT_EQ(own, a.GetMaterial());

  // A copy of the object looks the same now, and is not changed later.
  auto& copy = *SceneObject::Copy(object).Get<MeshRenderer>();
  a.SetColor({0, 0, 0, 1});
  EXPECT_EQ((Color{1, 1, 0, 1}), copy.GetMaterial()->GetColor());
}

TEST(Renderer, ClipValuesOutliveAMaterial) {
  auto& renderer = SceneObject::Create("row").Add<MeshRenderer>();
  const auto material = std::make_shared<Material>("ui");
  renderer.SetMaterial(material);
  // A clip value is kept in the renderer and makes no copy of the material, which is why it is
  // still there after the material is taken away.
  renderer.SetFloat("_ClipMinX", -2);
  EXPECT_EQ(material, renderer.GetMaterial());
  renderer.SetMaterial(nullptr);
  EXPECT_EQ(-2, renderer.clip.minX);
  EXPECT_TRUE(material->Has("_ClipMinX"));
}

TEST(RenderFrame, CollectsWhatACameraSeesInHierarchyOrder) {
  Camera& camera = SceneObject::Create("camera").Add<Camera>();
  camera.orthographic = true;
  camera.layers = 1 << 11;
  const auto material = std::make_shared<Material>("ui");
  const auto add = [&](std::string_view name, SceneObject* parent, Vec3 place, int layer) -> MeshRenderer& {
    SceneObject& object = SceneObject::Create(name, parent);
    object.SetLayer(layer);
    object.Place().SetPosition(place);
    auto& renderer = object.Add<MeshRenderer>();
    // Each renderer gets a new mesh, so that the mesh pointer tells later which one was drawn.
    renderer.mesh = Square();
    renderer.SetMaterial(material);
    return renderer;
  };
  auto& first = add("first", nullptr, {0, 0, 5}, 11);
  auto& last = add("last", nullptr, {1, 0, 5}, 11);
  auto& child = add("child", &first.Object(), {2, 0, 5}, 11);
  auto& far = add("far", nullptr, {0, 0, 7}, 11);
  // From here on each object fails for one reason: its layer, its place above or behind the view,
  // an inactive object or a disabled renderer.
  add("other layer", nullptr, {0, 0, 5}, 10);
  add("outside", nullptr, {0, 8, 5}, 11);
  add("behind", nullptr, {0, 0, -5}, 11);
  add("hidden", nullptr, {0, 0, 5}, 11).Object().SetActive(false);
  add("switched off", nullptr, {0, 0, 5}, 11).SetEnabled(false);
  auto& wide = add("drawn wider", nullptr, {0, 8, 3}, 11);
  // The square spans y from 7.5 to 8.5, above the view's edge at 5; a margin of 4 brings it down
  // to 3.5 and so into view.
  wide.margin = 4;

  DrawList list;
  RenderFrame::Collect(camera, camera.GetView(), list);
  std::vector<const Mesh*> drawn;
  for (size_t i = 0; i < list.Size(); ++i) drawn.push_back(list[i].mesh);
  // Farther ones come first: depth 7, then 5, then 3. At equal depth the hierarchy decides, so the
  // child follows its parent and precedes the last one, though it was created later.
  EXPECT_EQ(
      (std::vector<const Mesh*>{far.mesh.get(), first.mesh.get(), child.mesh.get(), last.mesh.get(), wide.mesh.get()}),
      drawn);
}

}  // namespace
}  // namespace engine
