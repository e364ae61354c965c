/*
 * Paints the clouds once for each of two strengths and shows them on a box round the eye. On
 * start, SpaceSky takes the baked material for its strength, or has Bake render one: a temporary
 * camera inside a box of clouds fills a cube map, which a simpler material then shows. The boxes
 * and both materials are static and outlast the scene.
 */
#include "scenery/space/SpaceSky.h"

#include "graphics/Camera.h"
#include "graphics/MeshRenderer.h"

namespace game {
namespace {

using engine::MeshRenderer;
using engine::SceneObject;

constexpr int kPixels = 256;  // clouds are soft
constexpr float kFaintSky = 0.2f, kRichSky = 0.8f;
constexpr int kStudioLayer = 31;  // nothing else is on it

// A half box is open at the level of the eye.
engine::MeshPtr MakeBox(float bottom, float top) {
  auto box = std::make_shared<engine::Mesh>();
  // The bits of the number choose the sides: bit 0 is x, bit 1 the height, bit 2 is z. Corner 6 is
  // thus (-1, top, 1).
  for (int corner = 0; corner < 8; ++corner)
    box->positions.push_back({corner & 1 ? 1 : -1, corner & 2 ? top : bottom, corner & 4 ? 1 : -1});
  // The four walls are in each box; floor and lid follow below where the box has them.
  box->submeshes = {{0, 1, 3, 0, 3, 2, 4, 6, 7, 4, 7, 5, 0, 2, 6, 0, 6, 4, 1, 5, 7, 1, 7, 3}};
  std::vector<uint32_t>& corners = box->submeshes[0];
  if (bottom < 0) corners.insert(corners.end(), {0, 4, 5, 0, 5, 1});
  if (top > 0) corners.insert(corners.end(), {2, 3, 7, 2, 7, 6});
  return box;
}

void ShowBox(SceneObject& object, const engine::MaterialPtr& material) {
  auto& renderer = object.GetOrAdd<MeshRenderer>();
  renderer.mesh = SpaceSky::Box();
  renderer.margin = INFINITY;
  renderer.SetMaterial(material);
}

engine::MaterialPtr Bake(float strength) {
  const auto cube = std::make_shared<engine::CubeTexture>(kPixels);
  SceneObject& studio = SceneObject::Create("Studio");
  auto& camera = studio.Add<engine::Camera>();
  // Switched off, the camera takes no part in the normal drawing of the frame and works only
  // through RenderNow.
  camera.SetEnabled(false);
  // Camera and box share a layer of their own, which keeps the rest of the scene out of the cube
  // map.
  camera.layers = 1u << kStudioLayer;
  studio.SetLayer(kStudioLayer);
  const auto clouds = std::make_shared<engine::Material>("sky");
  clouds->SetVector("uP", engine::Vec4(0.3f, strength, 1.5f, 3.1f));
  clouds->SetVector("uBase", engine::Vec3(0.0008f, 0.0014f, 0.0032f));
  ShowBox(studio, clouds);
  camera.RenderNow(*cube);
  cube->Publish();
  // The studio goes at once and doesn't wait for the end of the frame; the material holds on to
  // the cube map.
  SceneObject::DestroyNow(&studio);
  auto material = std::make_shared<engine::Material>("sky_map");
  material->SetTexture("uSky", cube);
  return material;
}

}  // namespace

BEHAVIOUR_TABLE(SpaceSky) {
  table.Fields<&SpaceSky::rich>();
}

const engine::MeshPtr& SpaceSky::Box() {
  static const engine::MeshPtr box = MakeBox(-1, 1);
  return box;
}

const engine::MeshPtr& SpaceSky::UpperBox() {
  static const engine::MeshPtr box = MakeBox(0, 1);
  return box;
}

const engine::MeshPtr& SpaceSky::LowerBox() {
  static const engine::MeshPtr box = MakeBox(-1, 0);
  return box;
}

void SpaceSky::OnStart() {
  static std::array<engine::MaterialPtr, 2> baked;
  // The flag serves as the index, 0 for faint and 1 for rich. It is read here alone, so it must be
  // set before the start.
  if (!baked[rich]) baked[rich] = Bake(rich ? kRichSky : kFaintSky);
  ShowBox(Object(), baked[rich]);
}

}  // namespace game
