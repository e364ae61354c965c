// What pictures cost: a screen full of controls, and a battle's worth of models, each beside the same picture made of
// ready merged meshes. The pictures are tiny and the models plain, or the software renderer would hide the layer's
// work.
#include "Comparison.h"
#include "graphics/Camera.h"
#include "graphics/GraphicsDevice.h"
#include "graphics/MeshRenderer.h"
#include "graphics/RenderFrame.h"
#include "graphics/Text3D.h"
#include "scene/SceneObject.h"

namespace engine {
namespace {

// A screen full of rows, each a plate with a text: 500 of both.
void FillInterface() {
  Camera& camera = SceneObject::Create("interface").Add<Camera>();
  camera.orthographic = true;
  // One mesh and one material serve all 500 plates.
  const auto plate = std::make_shared<Mesh>();
  plate->positions = {{-0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}, {0.5f, -0.5f, 0}};
  plate->uv = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
  plate->submeshes = {{0, 1, 2, 0, 2, 3}};
  const auto material = std::make_shared<Material>("ui");
  for (int i = 0; i < 500; ++i) {
    // Everything hangs under the camera, because Merge later replaces the camera's children.
    SceneObject& row = SceneObject::Create("row", &camera.Object());
    // Ten columns and fifty rows. For i = 123 that is column 3 and row 12, so x = 5.1 - 7.6 = -2.5
    // and y = 2.28 - 4.8 = -2.52.
    row.Place().SetLocalPosition({float(i % 10) * 1.7f - 7.6f, float(i / 10) * 0.19f - 4.8f, 5});
    row.Place().SetLocalScale({1.6f, 0.17f, 1});
    auto& renderer = row.Add<MeshRenderer>();
    renderer.mesh = plate;
    renderer.SetMaterial(material);
    // A child of the camera and not of the row, whose uneven scale of 1.6 by 0.17 would squash the
    // letters.
    auto& text = SceneObject::Create("text", &camera.Object()).Add<Text3D>();
    // A little nearer to the camera than the plate, so that the text lies in front of it.
    text.Place().SetPosition(row.Place().Position() + Vec3(0, 0, -0.1f));
    text.text = fmt::format("Ore <color=#FFD33B>{}</color> units", i);
    text.format.characterSize = 0.04f;
    text.format.anchor = TextAnchor::middleCenter;
  }
}

// 300 models of 12 triangles in 10 materials.
void FillSpace() {
  Camera& camera = SceneObject::Create("space").Add<Camera>();
  const auto ball = std::make_shared<Mesh>();
  ball->submeshes.resize(1);
  constexpr uint32_t kRings = 2, kSides = 3;
  // Three rings of three points, with two bands of six triangles between them, make the 12. The
  // points of the first and last ring fall together at the poles, so half of the triangles have no
  // area.
  for (uint32_t ring = 0; ring <= kRings; ++ring) {
    for (uint32_t side = 0; side < kSides; ++side) {
      const float up = kPi * float(ring) / kRings, round = 2 * kPi * float(side) / kSides;
      ball->positions.emplace_back(std::sin(up) * std::cos(round), std::cos(up), std::sin(up) * std::sin(round));
      // The last ring has points but no band below it.
      if (ring == kRings) continue;
      // The remainder closes the ring: for ring 1 and side 2, a is 5 and b is 3, and the triangles
      // are 5, 3, 8 and 3, 6, 8.
      const uint32_t a = ring * kSides + side, b = ring * kSides + (side + 1) % kSides;
      for (const uint32_t corner : {a, b, a + kSides, b, b + kSides, a + kSides}) ball->submeshes[0].push_back(corner);
    }
  }
  // On a ball of radius 1 around the origin each position is its own normal.
  ball->normals = ball->positions;
  std::vector<MaterialPtr> materials;
  for (int i = 0; i < 10; ++i) {
    materials.push_back(std::make_shared<Material>("hull_far"));
    materials.back()->SetColor("_Color1", {0.1f * float(i), 0.5f, 0.5f, 1});
  }
  for (int i = 0; i < 300; ++i) {
    SceneObject& object = SceneObject::Create("ball", &camera.Object());
    // Twenty columns and fifteen rows, 3 apart: with a radius of 1 the balls do not touch.
    object.Place().SetPosition({float(i % 20) * 3 - 28.5f, float(i / 20) * 3 - 21, 50});
    auto& renderer = object.Add<MeshRenderer>();
    renderer.mesh = ball;
    // Neighbours in a row differ in material, so the order of creation is a poor one for drawing.
    renderer.SetMaterial(materials[size_t(i % 10)]);
  }
}

// Puts all that the camera sees into one mesh for each material.
void Merge() {
  Camera& camera = *SceneObject::FindFirst<Camera>();
  DrawList list;
  RenderFrame::Collect(camera, camera.GetView(), list);
  std::vector<std::pair<MaterialPtr, MeshPtr>> merged;
  for (size_t i = 0; i < list.Size(); ++i) {
    const DrawItem& item = list[i];
    // Materials are compared by their look and not by their address, so equal ones held by
    // different objects still share a mesh.
    auto known = std::ranges::find_if(merged, [&](const auto& one) { return one.first->LooksLike(*item.material); });
    if (known == merged.end()) {
      merged.emplace_back(std::make_shared<Material>(*item.material), std::make_shared<Mesh>());
      known = merged.end() - 1;
    }
    Mesh& mesh = *known->second;
    // Has to be read before the positions are added, as it shifts the corners of this item. The
    // third ball of a material starts at 18, so its corner 5 becomes 23.
    const uint32_t first = uint32_t(mesh.positions.size());
    // The matrix goes into the positions, so the merged object needs no place of its own. The
    // normals are copied as they are, which holds only while no object is turned.
    for (const Vec3& position : item.mesh->positions) mesh.positions.emplace_back(item.matrix * Vec4(position, 1));
    mesh.normals.insert(mesh.normals.end(), item.mesh->normals.begin(), item.mesh->normals.end());
    mesh.uv.insert(mesh.uv.end(), item.mesh->uv.begin(), item.mesh->uv.end());
    mesh.uv2.insert(mesh.uv2.end(), item.mesh->uv2.begin(), item.mesh->uv2.end());
    mesh.colors.insert(mesh.colors.end(), item.mesh->colors.begin(), item.mesh->colors.end());
    mesh.submeshes.resize(1);
    for (const uint32_t corner : item.mesh->submeshes[0]) mesh.submeshes[0].push_back(first + corner);
  }
  // The children are copied first, so that destroying one cannot disturb the list being walked. By
  // now the merged meshes hold their own copies of all that is needed.
  for (SceneObject* child : std::vector(camera.Object().Children().begin(), camera.Object().Children().end())) {
    SceneObject::DestroyNow(child);
  }
  for (const auto& [material, mesh] : merged) {
    auto& renderer = SceneObject::Create("merged", &camera.Object()).Add<MeshRenderer>();
    renderer.mesh = mesh;
    renderer.SetMaterial(material);
  }
}

// Both sides of a comparison start from the same Fill, so they differ only in whether the objects
// were merged.
template <void (*Fill)(), bool IsMerged>
void Draw(benchmark::State& state) {
  if (!GraphicsDevice::IsOpen()) return state.SkipWithError("no graphics driver");
  Fill();
  if (IsMerged) Merge();
  SceneObject::FindFirst<Camera>()->target = std::make_shared<RenderTexture>(16, 9);
  for (int i = 0; i < 5; ++i) RenderFrame::Draw();  // shaders are compiled, meshes sent
  for (auto _ : state) RenderFrame::Draw();
  // Nothing may stay behind, since the next benchmark takes the first camera it finds.
  for (SceneObject* object : SceneObject::TopObjects()) SceneObject::DestroyNow(object);
}

const bench::Comparison interface("drawing 1,000 interface objects with 500 texts", 4, Draw<FillInterface, false>,
                                  Draw<FillInterface, true>);
// With a call for each of them it would be more than 3.
const bench::Comparison meshes("drawing 300 meshes", 2.6, Draw<FillSpace, false>, Draw<FillSpace, true>);

// The layer's own part in it: finding what is seen, and its order. The yardstick moves as many boxes.
template <void (*Fill)()>
void Collect(benchmark::State& state) {
  Fill();
  Camera& camera = *SceneObject::FindFirst<Camera>();
  DrawList list;
  // The first pass lets the list grow to its size outside the watch, so that this growth is not
  // counted in the loop.
  RenderFrame::Collect(camera, camera.GetView(), list);
  {
    // The inner block ends the watch before the objects are destroyed.
    const bench::AllocationWatch watch(state);
    for (auto _ : state) RenderFrame::Collect(camera, camera.GetView(), list);
  }
  for (SceneObject* object : SceneObject::TopObjects()) SceneObject::DestroyNow(object);
}

template <int Count>
void MoveBoxes(benchmark::State& state) {
  const std::vector<Mat4> places(Count, Mat4(2));
  const std::vector<Bounds> boxes(Count, Bounds::Around(Vec3(1), Vec3(2)));
  for (auto _ : state) {
    Bounds sum;
    for (size_t i = 0; i < Count; ++i) sum.Add(boxes[i].Transformed(places[i]));
    // Without a use of the sum the compiler could drop the whole loop.
    benchmark::DoNotOptimize(sum);
  }
}

// 500 plates and 500 texts are 1,000 objects, and the yardstick moves one box for each.
const bench::Comparison findInterface("finding and ordering 1,000 interface objects", 6, Collect<FillInterface>,
                                      MoveBoxes<1000>);
const bench::Comparison findMeshes("finding and ordering 300 meshes", 6, Collect<FillSpace>, MoveBoxes<300>);

}  // namespace
}  // namespace engine
