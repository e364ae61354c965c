/*
 * Draws a lens flare as a single mesh of squares and steers it through global shader values.
 * OnStart builds the mesh, which stays unchanged; what a shape needs in the shader travels in its
 * vertex colours and texture coordinates. In each frame OnFrame works out where the sun stands for
 * the camera, fades the strength by whether something blocks the view, and moves the object to the
 * sun's side of the eye.
 */
#include "mission/effects/LensFlare2.h"

#include "base/Log.h"
#include "flight/pilot/PlaneCamera.h"
#include "flight/ship/Masks.h"
#include "graphics/MeshRenderer.h"
#include "physics/Physics.h"
#include "scene/Time.h"
#include "scenery/light/Weather.h"

namespace game {
namespace {

constexpr float kFlareDistance = 4, kSunRay = 6000;  // from the eye
constexpr float kFlareFade = 2;                      // share of what is left, in a second

struct FlareElement {
  engine::Color color;  // its alpha is the place on the line: 0 at the sun, 1 opposite
  int uvIndex;          // of its shape in a sheet of two by two
  engine::Vec2 size;
};

// The first is a streak at the sun, 16 wide and 1.12 high; the others are square.
constexpr FlareElement kFlareElements[] = {{{0, 0.125f, 0.25f, 0.01f}, 0, {16, 16 * 0.07f}},
                                           {{0.24f, 0.24f, 0.24f, 0.05f}, 2, {4.5f, 4.5f}},
                                           {{0.1f, 0.03f, 0, 0.4f}, 1, {2, 2}},
                                           {{0.15f, 0.15f, 0.225f, 1}, 3, {1.2f, 1.2f}},
                                           {{0, 0.1f, 0.7f, 0.8f}, 0, {0.4f, 0.4f}},
                                           {{0.1f, 0.2f, 0.3f, 0.25f}, 3, {0.3f, 0.3f}}};

engine::MeshPtr MakeFlareMesh() {
  using engine::Vec2;
  auto mesh = std::make_shared<engine::Mesh>();
  std::vector<uint32_t>& triangles = mesh->submeshes.emplace_back();
  for (const FlareElement& element : kFlareElements) {
    // The triangles come before the corners because the size of the positions is still the index
    // of this shape's first corner. The second shape gets 4, 5, 6 and 4, 6, 7.
    for (const uint32_t corner : {0u, 1u, 2u, 0u, 2u, 3u})
      triangles.push_back(uint32_t(mesh->positions.size()) + corner);
    for (const Vec2 corner : {Vec2(0, 0), Vec2(0, 1), Vec2(1, 1), Vec2(1, 0)}) {
      // The shapes all lie round the origin, so their places along the line cannot come from the
      // positions, only from the alpha of the colour.
      mesh->positions.emplace_back((corner - 0.5f) * element.size, 0);
      mesh->colors.push_back(element.color);
      // Index 2 is column 0 and row 1, so it covers 0 to 0.5 across and 0.5 to 1 down the
      // coordinates.
      mesh->uv.push_back((Vec2(element.uvIndex % 2, element.uvIndex / 2) + corner) * 0.5f);
    }
  }
  return mesh;
}

}  // namespace

BEHAVIOUR_TABLE(LensFlare2) {}

LensFlare2& LensFlare2::Create(engine::SceneObject& sky) {
  engine::SceneObject& flare = engine::SceneObject::Create("Lens flare", &sky);
  flare.Add<engine::MeshRenderer>().SetMaterial(std::make_shared<engine::Material>("lens_flare"));
  return flare.Add<LensFlare2>();
}

void LensFlare2::OnStart() {
  auto* renderer = Object().Get<engine::MeshRenderer>();
  if (!renderer) return engine::Log::Error("MeshFilter not found!");
  renderer->mesh = MakeFlareMesh();
}

void LensFlare2::OnFrame() {
  static const engine::Name kDirection("_FlareDir"), kStrength("_FlareMul");
  // Leaves the shader values and the place as they were in the last frame.
  if (!PlaneCamera::t || !Weather::sun || !Object().Parent()) return;
  const engine::Vec3 light = Weather::sun->Place().Forward();
  const engine::Vec3 seen = PlaneCamera::t->Place().DirectionFromWorld(light);
  // The eye is the place of the parent, while the direction above comes from the camera, so the
  // parent has to move along with the camera.
  const engine::Vec3 eye = Object().Parent()->Place().Position();
  engine::RayHit hit;
  // The sun's forward axis is the way its light travels, so the ray towards it goes against that.
  const bool isHidden = engine::Physics::Raycast({eye, -light}, kSunRay, Masks::hullGroundLayerMask, hit);
  // Nears its goal without a jump: with 0.02 seconds a frame, a flare at 1 whose sun is covered
  // drops to 0.96, then to about 0.92.
  mul = engine::Lerp(mul, isHidden ? 0.0f : 1.0f, kFlareFade * engine::Time::Delta());
  engine::Material::SetGlobalVector(kDirection, engine::Vec4(seen.x, seen.y, 0, 0));
  // The square weakens the flare as the sun leaves the middle of the view: 60 degrees off the axis
  // leaves a quarter. It also drops the sign, so the strength is the same for light from ahead and
  // from behind.
  engine::Material::SetGlobalFloat(kStrength, seen.z * seen.z * mul * mul2);
  Place().SetPosition(eye - light * kFlareDistance);
}

}  // namespace game
